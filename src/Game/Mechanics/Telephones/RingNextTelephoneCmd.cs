namespace Tolmira;

/// <summary>The telephone that rings falls silent, and the next one begins.</summary>
public class RingNextTelephoneCmd : BaseCommand
{
    const float PassTime = 0.4f;

    readonly Grid? grid = Engine.Instance.currGridView.Living;
    readonly GridModel gridModel = Engine.Instance.grid;
    float waitTime;

    ElementTelephone? Ringing => grid.Living?.GetElement(gridModel.telephoneCurrent?.Value).Living as ElementTelephone;

    public override void Start()
    {
        base.Start();
        waitTime = PassTime;
        Ringing?.RingOff();
        gridModel.NextTelephone();
        Ringing?.BeginRing();
    }

    public override void Update(float deltaTime)
    {
        waitTime -= deltaTime;
        if (waitTime <= 0)
            Done();
    }
}
