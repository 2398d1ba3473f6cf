namespace Tolmira;

/// <summary>The view of a laid table: every hit costs a plate, the last one the table.</summary>
public partial class ElementTable : Element, IEveryFrame
{
    public enum State { None, Still, Shake, Click, Click2, Affect, Died }

    const int PLATE_COUNT = 8;
    const float CONFIG_SHAKING_DELAY_TOTAL = 0.4f, CONFIG_MAX_SHAKING_DELAY_TIME_SINGLE = 0.08f, CONFIG_PLATE_CLICK_GAP = 0.2f;
    const float SoundOfLastHit = 0.12f, HopHeight = 0.02f, HopGrowth = 1.02f;

    /// <summary>How many seconds each state of the table lasts, and which state follows.</summary>
    static readonly Dictionary<State, (float Time, State Next)> Courses = new()
    {
        [State.Shake] = (1.1f, State.Still),
        [State.Click] = (CONFIG_PLATE_CLICK_GAP, State.Click2),
        [State.Click2] = (0.6f, State.Still),
        [State.Affect] = (0.733f, State.Still),
        [State.Died] = (0.7f, State.None),
    };

    readonly Plate[] _plates;
    float stateTime;
    bool hops;

    ElementTable(Figure[] plates) => _plates = [.. plates.Select((plate, index) => new Plate(this, plate, index))];

    public State state { get; private set; }

    internal IReadOnlyList<Plate> plates => _plates;

    /// <summary>Lays the table, whose figure is there already.</summary>
    public static void AddTo(SceneObject table)
    {
        Figure[] plates = [.. Enumerable.Range(0, PLATE_COUNT).Select(static _ => BoardItems.Kinds[Table.Plate].Make("Plate").Get<Figure>()!)];
        foreach (var plate in plates)
            table.Add(plate.Object);
        table.Add(new ElementTable(plates));
    }

    public override void InitView()
    {
        base.InitView();
        hops = false;
        SetState(State.Still);
        foreach (var plate in _plates)
            plate.SetState(plate.Index < model.hp ? PlateState.Still : PlateState.InVisible);
    }

    /// <summary>Does nothing: the table's state decides what it shows.</summary>
    public override void ShowStillAnim() { }

    public override void OnHPChange()
    {
        if (model.hp < 0 || model.hp == model.lastHp || state == State.Died)
            return;
        SetState(model.isDead ? State.Died : State.Shake);
        if (model.isDead)
            EffectController.Current?.PlayElimElementEffect(this);
        SoundManager.Instance?.PlayTableSound(
            model.isDead ? SoundManager.TableSoundType.Collected : SoundManager.TableSoundType.Match, model.isDead ? SoundOfLastHit : 0);
    }

    /// <summary>Hides the table, whose copy flies off; its last plates go on falling.</summary>
    public override void GiveWay()
    {
        if (anim is { } table)
            table.Tint = table.Tint with { A = 0 };
    }

    public override void PlayAffectedAni()
    {
        if (state == State.Affect)
            SetState(State.Still);
        if (state == State.Still)
            SetState(State.Affect);
    }

    public override void ShowClickAnim()
    {
        if (state is State.Click or State.Click2)
            SetState(State.Still);
        if (state != State.Died)
            SetState(State.Click);
    }

    public override void ShowJump(bool toLeft, float heightScale)
    {
        if (!hops)
        {
            hops = true;
            this.RunActions([.. Hop(HopHeight, HopGrowth), new TolmiraCallFunc(() => hops = false)]);
        }
        PlayAffectedAni();
    }

    public void SetState(State next)
    {
        (state, stateTime) = (next, 0);
        switch (next)
        {
            case State.Still:
                ShowAnim("still");
                PlayOnPlates("still", static _ => true);
                break;
            case State.Shake:
                ShowAnim("strike_1_7");
                DropPlates();
                break;
            case State.Click:
                ShowAnim("click");
                PlayOnPlates("click", static index => index % 2 == 0);
                break;
            case State.Click2:
                PlayOnPlates("click", static index => index % 2 == 1);
                break;
            case State.Affect:
                ShowAnim("affected", setUpPose: false);
                PlayOnPlates("click", static _ => true);
                break;
            case State.Died:
                ShowAnim("strike_8");
                foreach (var plate in _plates)
                    if (plate.Stands)
                        plate.SetState(PlateState.Droping);
                break;
        }
    }

    void IEveryFrame.EveryFrame()
    {
        foreach (var plate in _plates)
            plate.Update(Clock.Delta);
        stateTime += Clock.Delta;
        if (!Courses.TryGetValue(state, out var course) || stateTime < course.Time)
            return;
        SetState(course.Next);
        if (state == State.None)
            DestroySelf();
    }

    void PlayOnPlates(string motion, Func<int, bool> which)
    {
        foreach (var plate in _plates)
            if (plate.Index < model.hp && which(plate.Index))
                plate.ShowAnim(motion, false);
    }

    /// <summary>Lets the lost plates fall one after another, the last one first; plates that wait already keep their turn.</summary>
    void DropPlates()
    {
        var lost = _plates.Count(plate => plate.Index >= model.hp && plate.State is PlateState.Still or PlateState.ShakingAlive);
        var gap = MathF.Min(CONFIG_SHAKING_DELAY_TOTAL / Math.Max(lost, 1), CONFIG_MAX_SHAKING_DELAY_TIME_SINGLE);
        var wait = 0f;
        foreach (var plate in _plates.Reverse())
        {
            if (!plate.Stands)
                continue;
            if (plate.Index < model.hp)
            {
                plate.SetState(PlateState.ShakingAlive);
                continue;
            }
            var waits = plate.State == PlateState.WaitingToDrop;
            wait = wait == 0 && waits ? plate.WaitTimeToDie : wait + gap;
            plate.WaitTimeToDie = wait;
            if (!waits)
                plate.SetState(PlateState.WaitingToDrop);
        }
    }
}
