using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The little house beside the board, with the moves left and the targets; at the end it counts the coins of the bonus.
/// Numbers follow what arrives there, not what has just been collected.
/// </summary>
public partial class LevelTopBar : Component
{
    public const string LEVEL_MOVES_VIEW_UPDATE_INSTANT = "Level_Moves_View_Update_Instantly", MOVES_START_UPDATE = "Level_Moves_Start_Update";

    /// <summary>Seconds from the last arrival at a target until it is ticked.</summary>
    public const float TickedAfter = 0.25f;

    const float MovesBurst = 1.2f, GoldBurst = 1;
    const float FlightOfFive = 0.8f;
    const float LastArrivals = 3, TickSeen = 0.5f, GivesWay = 0.2f;

    static readonly StageLocal<LevelTopBar?> current = new();

    public TopBarMovesPanel? movesPanel;

    /// <summary>The slots of the targets; the first child of each is the place where flights end.</summary>
    public SceneObject[] requires = [];

    /// <summary>The flower that grows with the targets.</summary>
    public Image progressIcon = null!;

    public SceneObject CoinGO = null!;
    public Text LabelCoinCount = null!;

    bool isShowingArrivedMove, isShowingGoldArrived;

    public static LevelTopBar? Current { get => current.Value.Living; protected set => current.Value = value; }

    /// <summary>The coins' picture on the counter.</summary>
    public Image? CoinGraphic { get; set; }

    /// <summary>Coins counted during the bonus at the end.</summary>
    public int CoinReward { get; private set; }

    static LevelModel? Level => LevelController.Current?.level;

    /// <summary>Builds the house with its targets, its moves and its flower.</summary>
    public static SceneObject Layout(out Text level)
    {
        var bar = new LevelTopBar();
        bar.requires = [.. Enumerable.Range(0, Require.Most).Select(static _ => Require.Slot())];
        var house = Picture("level/house", 320, 780,
            Box("Targets", 0, 0, bar.requires).At(-3, -116),
            Picture("ui/target-slot", 192, 108,
                Picture("ui/coin", 76).At(-41, 0).Take(out Image coins),
                Words("", 50, White, Night).At(38, 0).Take(out bar.LabelCoinCount)).At(-3, -116).Take(out bar.CoinGO).Hidden(),
            MovesPanel(bar).At(-3, 144),
            Words("", 32, White, Berry).At(-3, -350).Take(out level)).Named("House").With(bar);
        bar.CoinGraphic = coins;
        house.Add(Picture("level/flower-0", 130, 330).Take(out bar.progressIcon).At(156, -370));
        bar.progressIcon.Object.Get<LayoutRect>()!.Pivot = Bottom;
        return house;
    }

    static SceneObject MovesPanel(LevelTopBar bar)
    {
        var moves = Picture("ui/moves-badge", 186, 186, Words("", 90).At(0, 2).Take(out Text number)).Named("Moves");
        return moves.With(bar.movesPanel = new TopBarMovesPanel { moveTxt = number });
    }

    protected override void WhenCreated() => Current = this;

    protected override void WhenStarted()
    {
        if (Level is not { } level)
            return;
        movesPanel?.SetMoves(level.moves);
        SetStar(LevelController.Current!.conf?.starScores ?? []);
        CoinGO.Active = false;
        ShowFlower(0);
        ModelBinder.BindProp(nameof(ModelPropKey.LevelTargetsInstantly), OnTargetsInstantly);
        ModelBinder.BindProp(nameof(ModelPropKey.LevelTargets), OnTargetsChanged);
        EventManager.RegisterEvent<int>(LEVEL_MOVES_VIEW_UPDATE_INSTANT, OnMovesViewUpdated);
        EventManager.RegisterEvent<int>(MOVES_START_UPDATE, OnMovesViewStartUpdated);
    }

    protected override void WhenDestroyed()
    {
        if (current.Value == this)
            Current = null;
        if (ModelBinder.IsInstantiated)
        {
            ModelBinder.UnbindProp(nameof(ModelPropKey.LevelTargets), OnTargetsChanged);
            ModelBinder.UnbindProp(nameof(ModelPropKey.LevelTargetsInstantly), OnTargetsInstantly);
        }
        EventManager.UnregisterEvent<int>(LEVEL_MOVES_VIEW_UPDATE_INSTANT, OnMovesViewUpdated);
        EventManager.UnregisterEvent<int>(MOVES_START_UPDATE, OnMovesViewStartUpdated);
    }

    /// <summary>Puts the slots of the targets in the middle of the house: one alone is larger, four are smaller.</summary>
    public void ArrangeSlots(int count)
    {
        const float step = 112;
        var scale = count switch { 1 => 1.05f, <= 3 => 1, _ => 0.76f };
        for (var i = 0; i < requires.Length; i++)
        {
            requires[i].At(0, ((Math.Min(count, requires.Length) - 1) / 2f - i) * step * scale);
            requires[i].LocalScale = new(scale, scale, 1);
        }
    }

    public SceneObject? GetMovesPanel() => movesPanel?.Object;
    public SceneObject GetRequireObj(int index) => requires[index];

    /// <summary>The slot of the level's target with this index; null where the bar has none.</summary>
    public SceneObject? GetTargetSubObj(int idx) => requires.ElementAtOrDefault(idx);

    /// <summary>The object that holds the slots of the targets; null without slots.</summary>
    public SceneObject? GetTargetObj() => requires is [var first, ..] ? first.Parent : null;

    public Vector3 GetMovesPanelPos() => movesPanel?.Object.Position ?? default;

    /// <summary>Where flights to the target end: in the world or, with <paramref name="relativeTo"/>, among that object's parts.</summary>
    public Vector3 GetRequireTargetPos(TargetModel target, SceneObject? relativeTo = null)
    {
        var end = SlotOf(target) is { } slot ? slot.Child(0).Position + slot.Get<Require>()!.GetCollectFlyTargetOffset() : default;
        return relativeTo?.ToLocal(end) ?? end;
    }

    SceneObject? SlotOf(TargetModel target) => GetTargetSubObj(Level?.targets.IndexOf(target) ?? -1);

    /// <summary>Begins to count the coins of the bonus, which take the place of the targets once the last of those has been ticked.</summary>
    public void ShowCashReward(int basegold)
    {
        Count(basegold);
        StartRoutine(WaitForTicks());
    }

    /// <summary>Counts coins of the bonus that have arrived.</summary>
    public void AddCash(int cash)
    {
        SoundManager.Instance?.GainCoins();
        ShowCoins();
        Count(CoinReward + cash);
        if (UserConfig.Instance is { UnpaidAward: > 0 } user)
            user.UnpaidAward = Math.Max(user.UnpaidAward, CoinReward);          // whoever leaves the bonus keeps what was counted
        if (isShowingGoldArrived || CoinGraphic is null)
            return;
        isShowingGoldArrived = true;
        EffectController.Current?.ShowOverInterface("Effects/Particle/Gold/Gold_arrived", CoinGraphic.Object.Position, GoldBurst);
        this.RunActions(new TolmiraDelayTime(GoldBurst), new TolmiraCallFunc(() => isShowingGoldArrived = false));
    }

    /// <summary>Lets five more moves fly in from a place.</summary>
    public void PlayAdd5Animation(Vector3 position) => StartRoutine(FlyFive(position));

    IEnumerator<Wait> WaitForTicks()
    {
        var latest = Clock.Now + LastArrivals;
        yield return Wait.Until(() =>
            Clock.Now >= latest || Array.TrueForAll(requires, static slot => !slot.Active || slot.Get<Require>() is { Completed: true }));
        yield return Wait.Seconds(TickSeen);
        ShowCoins();
    }

    /// <summary>Lets the targets shrink away, then the coins grow in their place.</summary>
    void ShowCoins()
    {
        if (CoinGO.Active)
            return;
        foreach (var slot in requires)
            slot.ScaleTo(Vector3.Zero, GivesWay).Then(() => slot.Active = false);
        CoinGO.Active = true;
        CoinGO.LocalScale = Vector3.Zero;
        CoinGO.ScaleTo(Vector3.One, GivesWay).After(GivesWay).With(Ease.OutBack);
    }

    void Count(int coins)
    {
        CoinReward = coins;
        LabelCoinCount.Value = $"{coins}";
    }
}
