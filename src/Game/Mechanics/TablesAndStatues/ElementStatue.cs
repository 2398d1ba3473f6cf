namespace Tolmira;

/// <summary>The view of a statue, which loses a part with every hit.</summary>
public class ElementStatue : Element
{
    public enum State { None, Still, Breaking, Died }

    public State state { get; private set; }

    public override void InitView()
    {
        base.InitView();
        SetState(State.Still);
    }

    /// <summary>Does nothing, because a refresh would cut off the part that breaks.</summary>
    public override void ShowStillAnim() { }

    public override void OnHPChange()
    {
        base.OnHPChange();
        if (model.hp < model.lastHp)
            SetState(model.isDead ? State.Died : State.Breaking);
    }

    public override void OnAnimCompleteDelegate(Track track)
    {
        if (state == State.Breaking)
            SetState(State.Still);
    }

    public void SetState(State next)
    {
        state = next;
        switch (next)
        {
            case State.Still:
                ShowAnim($"still_{model.hp}");
                break;
            case State.Breaking:
                SoundManager.Instance?.PlaySoundStatue(SoundManager.StatueSoundType.Decrease);
                ShowAnim($"strike_{model.lastHp}_{model.hp}");
                break;
            case State.Died:
                SoundManager.Instance?.PlaySoundStatue(SoundManager.StatueSoundType.Clear);
                ShowAnim("strike_1_0");
                break;
        }
    }
}
