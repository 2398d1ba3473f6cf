namespace Tolmira;

/// <summary>
/// The fairy on her road. She is glad of each cell that gets cleared, dances now and then, worries when moves run out, and
/// fades with her lollipop and her house where the board ends.
/// </summary>
public class ElementFairy : Element, IEveryFrame
{
    /// <summary>What the fairy is doing. In the last state she cheers at her house; the two about check points are never set.</summary>
    public enum State { None, Still, Idle, Worried, HappyRoadCleaned, Walk, ExitintCheckPointTail, EnteringCheckPointHead, DisapearDestination }

    const int WORRIED_COUNT = 5, ROUND_COUNT_PLAY_IDLE = 4;
    const double IdleShare = 0.4;
    const float ShortestHappiness = 0.2f;

    /// <summary>The motion of each state, and whether it repeats while the state lasts.</summary>
    static readonly Dictionary<State, (string motion, bool loop)> Acts = new()
    {
        [State.Idle] = ("idle", false),
        [State.Worried] = ("worried", true),
        [State.HappyRoadCleaned] = ("happy", false),
        [State.ExitintCheckPointTail] = ("portal", false),
        [State.EnteringCheckPointHead] = ("enter", false),
        [State.DisapearDestination] = ("cheer", false),
    };

    static readonly Dictionary<RoadNodeModel.NextRoadNodeDirection, string> Walks = new()
    {
        [RoadNodeModel.NextRoadNodeDirection.Up] = "walk_U",
        [RoadNodeModel.NextRoadNodeDirection.Down] = "walk_D",
        [RoadNodeModel.NextRoadNodeDirection.Left] = "walk_L",
        [RoadNodeModel.NextRoadNodeDirection.Right] = "walk_R",
    };

    int remainingRoundCountPlayIdle = ROUND_COUNT_PLAY_IDLE;
    float lastShowAniTimeRoadCleaned = float.NegativeInfinity;
    RoadNodeModel.NextRoadNodeDirection moveDir;
    List<Element>? fading;
    GridBorder? gridBorder;

    public State state { get; private set; }

    public static bool IsWorried() => LevelController.Current is { level.moves: <= WORRIED_COUNT };

    public bool TestStates(params ReadOnlySpan<State> states) => states.Contains(state);

    public void ResetRemainingRoundCount() => remainingRoundCountPlayIdle = ROUND_COUNT_PLAY_IDLE;

    public override void ShowStillAnim() => SetState(State.Still);

    public void Walk(RoadNodeModel.NextRoadNodeDirection direction)
    {
        moveDir = direction;
        SetState(State.Walk);
    }

    public void SetState(State next)
    {
        state = next;
        if (next == State.HappyRoadCleaned)
            SoundManager.Instance?.GirlFly();
        if (next == State.Still)
            Rest();
        else if (next == State.Walk && Walks.TryGetValue(moveDir, out var walk))
            Show(walk, true);
        else if (Acts.TryGetValue(next, out var shown))
            Show(shown.motion, shown.loop);
    }

    /// <summary>Called when a swap and all that came of it are over: now and then the fairy dances.</summary>
    public void OnRoundEnded()
    {
        CountMoves();
        if (--remainingRoundCountPlayIdle > 0 || TolmiraFastRandom.Looks.NextDouble() >= IdleShare)
            return;
        ResetRemainingRoundCount();
        SetState(State.Idle);
    }

    /// <summary>Lets the fairy worry for as long as few moves are left.</summary>
    public void CountMoves()
    {
        if (TestStates(State.Still, State.Worried) && IsWorried() != (state == State.Worried))
            SetState(State.Still);
    }

    /// <summary>Lets the fairy jump for joy: once, however many cells are cleared together.</summary>
    public void OnRoadCleaned()
    {
        if (Clock.RealNow - lastShowAniTimeRoadCleaned < ShortestHappiness)
            return;
        lastShowAniTimeRoadCleaned = Clock.RealNow;
        SetState(State.HappyRoadCleaned);
    }

    public override void OnAnimCompleteDelegate(Track track)
    {
        if (TestStates(State.HappyRoadCleaned, State.Idle))
            SetState(State.Still);
    }

    void IEveryFrame.EveryFrame()
    {
        if (!gridBorder.Exists)
            gridBorder = Scenes.Find<GridBorder>();
        if (!gridBorder.Exists || Board.Living is not { } board || LevelController.Current is not { } play)
            return;
        fading ??=
        [
            this,
            .. board.items.Values.OfType<Element>().Where(static view => view.element is { type: ElementType.FairyDestination or ElementType.Lollipop }),
        ];
        foreach (var view in fading)
            if (view.Exists && view.anim is { } figure && gridBorder.AlphaAt(view.Object.Position, play.boardScale) is var alpha && figure.Tint.A != alpha)
                figure.Tint = figure.Tint with { A = alpha };
    }

    void Rest()
    {
        if (IsWorried())
            SetState(State.Worried);
        else
            Show("still", true);
    }

    /// <summary>Plays a motion, and shows its first pose at once.</summary>
    void Show(string motion, bool loop)
    {
        ShowAnim(motion, loop: loop);
        anim?.Refresh();
    }
}
