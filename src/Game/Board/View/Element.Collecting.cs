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
        [ElementType.TrainCarriage] = new(0, 0.3f, 1, true),
    };

    public override bool ShowCollectAnim(int index)
    {
        if (!base.ShowCollectAnim(index) || element is not { } piece || LevelController.Current.Living is not { } level || EffectController.Current.Living is not { } effects)
            return false;
        if (MakeFlyer(level.level.targets[index]) is not { } flyer)
            return false;

        var collecting = CollectingOf(piece.type);
        var start = Object.Position;
        if (piece.isMarkedJelly)
            start.Z += MarkedJellyForward;
        var (wait, shows) = (0f, 0f);
        if (flyer.GetBelow<Figure>(inactive: true) is { } figure)
        {
            (wait, shows) = (collecting.Wait, collecting.Shows);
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

    public virtual void ShowCollectEffect()
    {
        if (element is { } piece && CollectingOf(piece.type).Sparks)
            ShowEffect("Effects/Particle/target/target_flying", 2);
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

    /// <summary>What flies to the target: a copy, out of sight until it sets out.</summary>
    protected virtual SceneObject? MakeFlyer(TargetModel target)
    {
        var copy = AssetUtility.CreateFlyingTargetByTargetModel(target, element);
        copy?.Position = OutOfSight;
        return copy;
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
