using System.Numerics;

namespace Tolmira;

/// <summary>A piece that counts for a level target flies there: as a copy, which shows itself first and then sets out.</summary>
public partial class Element
{
    const float MarkedJellyForward = -0.1f;
    const float CarriageInterval = 0.3f;

    static readonly Vector3 OutOfSight = new(-9999, -9999, 0);

    static readonly Dictionary<ElementType, Collecting> Collectings = new()
    {
        [ElementType.Button] = new(0.4f, 0.967f, 0, false, "show", "flying"),
        [ElementType.Climber] = new(0, 0.967f, 2, true, "Balloon_show", "Balloon_flying"),
        [ElementType.EndlessWell] = new(0, 0.933f, 2, false, "show", "flying"),
        [ElementType.Alternater] = new(0, 0.833f, 1, true, "safe_show"),
        [ElementType.Clock] = new(0, 0.84f, 1, true, "show"),
        [ElementType.TrainCarriage] = new(0, 0.3f, 1, true),
    };

    public override bool ShowCollectAnim(int index)
    {
        if (!base.ShowCollectAnim(index) || element is not { } piece || LevelController.Current.Living is not { } level || EffectController.Current.Living is not { } effects)
            return false;
        if (MakeFlyer(piece, level.level.targets[index]) is not { } flyer)
            return false;
        (flyer.Get<Element>() as ElementLawnmower)?.FullProgress();

        var collecting = CollectingOf(piece.type);
        var start = Object.Position;
        if (piece.isMarkedJelly)
            start.Z += MarkedJellyForward;
        var (wait, shows) = (0f, 0f);
        if (flyer.GetBelow<Figure>(inactive: true) is { } figure)
        {
            (wait, shows) = (collecting.Wait, collecting.Shows);
            if (piece.isButton)
                figure.Play("still_0");
            figure.Layer = GridDisplayData.AboveGrid_SortingLayer;
        }
        if (piece.type == ElementType.TrainCarriage)
            wait = TrainWait();
        ShowCollectEffect();
        flyer.RunActions(
            new TolmiraDelayTime(wait),
            new TolmiraCallFunc(() =>
            {
                flyer.Position = start;
                if (piece.Kind is { Counts: Counted.LastHit } && !IsReleased)
                    GiveWay();
                ShowCollectSpineAnim(piece.type, flyer.GetBelow<Figure>(inactive: true));
            }),
            new TolmiraDelayTime(shows),
            new TolmiraCallFunc(() => effects.ItemFlyToTargetByAnimCurve(flyer, index, false, 0, collecting.Curve, null, true, false)));
        return true;
    }

    /// <summary>Its copy takes its place.</summary>
    protected virtual void GiveWay() => FinishHit();

    public void ShowCollectEffect()
    {
        if (element is not { } piece)
            return;
        if (CollectingOf(piece.type).Sparks)
            ShowEffect("Effects/Particle/target/target_flying", 2);
        else if (piece.type == ElementType.EndlessWell)
            ShowEffect("Effects/Particle/music/Music_target_flying", 2);
    }

    public static void ShowCollectSpineAnim(ElementType type, Figure? figure)
    {
        if (!figure.Exists || CollectingOf(type) is not { Motion: { } motion } collecting)
            return;
        figure.Play(motion, collecting.Loops);
        if (collecting.Then is { } then)
            figure.Queue(then, true);
    }

    static Collecting CollectingOf(ElementType type) => ItemKinds.Of(type)?.Collected ?? Collectings.GetValueOrDefault(type, Collecting.Plain);

    /// <summary>A clock flies itself, and the board forgets it; everything else sends a copy.</summary>
    SceneObject? MakeFlyer(ElementModel piece, TargetModel target)
    {
        if (piece.type != ElementType.Clock)
        {
            var copy = AssetUtility.CreateFlyingTargetByTargetModel(target, piece);
            copy?.Position = OutOfSight;
            return copy;
        }
        ClockNumber?.Hide(0);
        OnRecycled();
        Board.Living?.RemoveFromMap(this);
        return Object;
    }

    /// <summary>The carriages of a train that has arrived leave one after the other.</summary>
    float TrainWait()
    {
        var train = Board.Living?.model.trainModel;
        var wait = train is { win: true } ? CarriageInterval * train.trainCarriages.Count : 0;
        SoundManager.Instance?.PlaySoundToyTrain(SoundManager.ToyTrainSoundType.Collect, wait);
        return wait;
    }
}
