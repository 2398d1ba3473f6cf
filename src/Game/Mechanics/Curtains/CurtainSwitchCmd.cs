namespace Tolmira;

/// <summary>All curtains of the board are drawn the other way. Play goes on while the last of the cloth still moves.</summary>
public class CurtainSwitchCmd(IReadOnlyList<CurtainModel> curtains) : BaseCommand
{
    const float Length = 1;

    float _passedTime;

    public override void Start()
    {
        var board = Engine.Instance.currGridView.Living;
        foreach (var curtain in curtains)
        {
            curtain.isOpen = !curtain.isOpen;
            board?.GetCurtain(curtain)?.ShowSwitch();
        }
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        _passedTime += deltaTime;
        if (_passedTime > Length)
            Done();
    }
}
