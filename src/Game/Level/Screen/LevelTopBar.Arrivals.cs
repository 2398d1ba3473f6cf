using System.Numerics;

namespace Tolmira;

/// <summary>What happens when things arrive at the bar, and the score that runs along unseen.</summary>
public partial class LevelTopBar
{
    const float FlowerSeen = 2.2f;
    const float RoomAbove = 1.2f;

    static readonly string[] flowers = ["gold", "pink", "violet"];

    readonly HashSet<TargetModel> completing = [];

    /// <summary>The number of steps in which the flower beside the house grows.</summary>
    public int progressMax = 4;

    int curProgress;
    int[] stars = new int[3];

    public int Score { get; private set; }

    /// <summary>The end of the scale for scores: a fifth above the last star.</summary>
    public int ScoreUpperBound { get; private set; }

    public void AddScore(int addNum) => Score += addNum;

    /// <summary>Takes the scores that bring the stars; a missing one, 0, becomes 1, 2 or 3 points.</summary>
    public void SetStar(IReadOnlyList<int> thresholds)
    {
        ScoreUpperBound = thresholds is [.., var highest] ? (int)(highest * RoomAbove) : 0;
        stars = [.. thresholds.Select(static (score, index) => score == 0 ? index + 1 : score)];
    }

    /// <summary>The score that brings the star with this index; 0 without such a star.</summary>
    public int GetStarScore(int index) => stars.ElementAtOrDefault(index);

    public int getStar() => stars.Take(3).Count(threshold => Score >= threshold);

    /// <summary>How far the level has come, in steps.</summary>
    public int GetProgress()
    {
        var targets = Level?.targets ?? [];
        var required = targets.Sum(target => target.numReq);
        return required > 0 ? progressMax * targets.Sum(target => target.numReq - target.GetRemainNum()) / required : 0;
    }

    /// <summary>Called when something sets out for its target: if that brings the level a step further, a sparkle flies to the flower.</summary>
    void OnTargetsInstantly(object? value)
    {
        if (Object.ActiveInScene && value is TargetModelInstantChangeInfo change && HasGrown() && EffectController.Current is { } effects)
            effects.ProgressIconCurveFly(new(progressIcon.Object.Position.X, progressIcon.Object.Position.Y), change.flySource, OnFlyArrived, curProgress);
    }

    bool HasGrown()
    {
        var before = curProgress;
        curProgress = Math.Max(before, GetProgress());
        return curProgress > before;
    }

    /// <summary>Lets the flower beside the house grow to a step.</summary>
    public void OnFlyArrived(int progress)
    {
        if (!Object.ActiveInScene)
            return;
        EffectController.Current?.ShowOverInterface("Effects/Particle/progressUI/progress_hua", progressIcon.Object.Position, FlowerSeen);
        ShowFlower(progress);
        progressIcon.Object.RunActions(
            new TolmiraScaleTo(0.01f, 0.85f, 0.7f, 1), new TolmiraScaleTo(0.15f, 0.94f, 1.12f, 1),
            new TolmiraScaleTo(0.12f, 1.04f, 0.96f, 1), new TolmiraScaleTo(0.1f, 1, 1, 1));
    }

    /// <summary>Shows the flower at one of its steps; its colour is seen only when the bud opens.</summary>
    void ShowFlower(int progress)
    {
        const int firstColoured = 3;
        var kind = flowers[LevelSupplyConfig.Current.GetProgressID(Level?.id ?? 1) % flowers.Length];
        progressIcon.Sprite = Assets.Sprite(progress < firstColoured ? $"level/flower-{progress}" : $"level/flower-{kind}-{progress}");
    }

    void OnTargetsChanged(object? value)
    {
        if (!Object.ActiveInScene || value is not TargetModelChangeInfo change)
            return;
        if (HasGrown())                     // what is counted without a flight has sent no sparkle
            OnFlyArrived(curProgress);
        var target = change.targetModel;
        if (SlotOf(target)?.Get<Require>() is not { } widget || widget.Completed && target.isComplete)
            return;

        if (widget.Completed)
            widget.Reopen();            // a late jar has splashed honey once more
        widget.num = target.numShown;
        if (change.showAnim)
            widget.ShowCollectAnimAndPlaySound();
        if (target.type == ItemType.Collection)
            widget.ShowParticleEffect("Effects/Particle/target/arrived_target", 3);
        if (target.numShown == 0 && completing.Add(target))
            StartRoutine(Complete(target, widget));
    }

    IEnumerator<Wait> Complete(TargetModel target, Require widget)
    {
        yield return Wait.Seconds(TickedAfter);
        completing.Remove(target);
        if (target.numShown > 0)
            yield break;
        widget.ShowCompleteAnim(target);
        SoundManager.Instance?.TargetCompleted();
    }

    /// <summary>Shows moves that were taken; new ones show only when they have flown to the house.</summary>
    void OnMovesViewUpdated(int leftMoves) => movesPanel?.SetMoves(leftMoves);

    void OnMovesViewStartUpdated(int moves)
    {
        movesPanel?.SetMoves(moves);
        if (isShowingArrivedMove)
            return;
        isShowingArrivedMove = true;
        EffectController.Current?.ShowOverInterface("Effects/Particle/number/arrived_number", GetMovesPanelPos(), MovesBurst);
        this.RunActions(new TolmiraDelayTime(MovesBurst), new TolmiraCallFunc(() => isShowingArrivedMove = false));
    }

    IEnumerator<Wait> FlyFive(Vector3 position)
    {
        var five = EffectController.Current?.ShowOverInterface("Effects/Particle/number/fly_number", position, 1.4f);
        if (five is not null)
        {
            var way = GetMovesPanelPos() - position;
            AnimCurveManager.Current?.CurveFlyTo(new(five, way.X, way.Y, 1, 1, FlightOfFive), "Plus5FlyCurve");
        }
        yield return Wait.Seconds(FlightOfFive);
        foreach (var trail in five.Living?.GetAllBelow<Particles>() ?? [])
            trail.Stop();                                       // new sparkles would lie over the number
        if (Level is { } level)
            OnMovesViewStartUpdated(level.moves);
    }
}

/// <summary>The moves left, in large figures.</summary>
public class TopBarMovesPanel : Component
{
    public required Text moveTxt;

    public int currentMoves { get; private set; }

    public void SetMoves(int moves)
    {
        if (moves < 0)
            return;
        currentMoves = moves;
        moveTxt.Value = $"{moves}";
    }
}
