using System.Numerics;

namespace Tolmira;

/// <summary>A piece that counts for a level target flies there: as a copy, which shows itself first and then sets out.</summary>
public partial class Element
{
    const float MarkedJellyForward = -0.1f;
    const float BirthIsSeen = 0.24f, BetweenParts = 0.05f, PartSize = 0.6f;

    protected static readonly Vector3 OutOfSight = new(-9999, -9999, 0);

    (CellModel Newborn, int Order)? _birth;

    /// <summary>Where it sets out for its target, after how long, and how large.</summary>
    protected (Vector3 Start, float Wait, float Size) Departure => _birth is not var (newborn, order)
        ? (Object.Position, 0, 1)
        : (Object.Parent!.ToWorld(new(newborn.col, newborn.row, Object.LocalPosition.Z)), BirthIsSeen + BetweenParts * order, PartSize);

    public override bool ShowCollectAnim(TargetModel? target)
    {
        if (target is null || element is not { } piece || EffectController.Current is not { } effects || MakeFlyer(target) is not { } flyer)
            return false;
        if (flyer != Object)
            flyer.Position = OutOfSight;

        var collecting = piece.Kind.Collected;
        var (start, wait, size) = Departure;
        if (piece.isMarkedJelly)
            start.Z += MarkedJellyForward;
        var shows = 0f;
        if (flyer.GetBelow<Figure>(inactive: true) is { } figure)
        {
            wait += collecting.Wait;
            shows = collecting.Shows;
            figure.Layer = GridDisplayData.AboveGrid_SortingLayer;
        }
        wait += WaitForOthers();
        ShowCollectEffect();
        flyer.RunActions(
            new TolmiraDelayTime(wait),
            new TolmiraCallFunc(() =>
            {
                flyer.Position = start;
                flyer.LocalScale *= size;
                if (piece.Kind is { Counts: Counted.LastHit } && !IsReleased)
                    GiveWay();
                ShowCollectSpineAnim(piece.type, flyer.GetBelow<Figure>(inactive: true));
            }),
            new TolmiraDelayTime(shows),
            new TolmiraCallFunc(() => effects.ItemFlyToTargetByAnimCurve(flyer, target, collecting.Curve)));
        return true;
    }

    /// <summary>A special piece is born out of this one and others: their copies rise from there, one after the other.</summary>
    public void BecomePartOf(CellModel newborn, int order) => _birth = (newborn, order);

    /// <summary>Its copy takes its place.</summary>
    protected virtual void GiveWay() => FinishHit();

    public virtual void ShowCollectEffect()
    {
        if (element is { Kind.Collected.Sparks: true })
            ShowEffect("target/target_flying", 2);
    }

    public static void ShowCollectSpineAnim(ElementType type, Figure? figure)
    {
        if (!figure.Exists || ItemKinds.Of(type).Collected is not { Motion: { } motion } collecting)
            return;
        figure.Play(motion, collecting.Loops);
        if (collecting.Then is { } then)
            figure.Queue(then, true);
    }

    /// <summary>What flies to the target: a copy, which stays out of sight until it sets out, or the piece itself.</summary>
    protected virtual SceneObject? MakeFlyer(TargetModel target) => AssetUtility.CreateFlyingTargetByTargetModel(target, element);

    /// <summary>Until those before it have set out.</summary>
    protected virtual float WaitForOthers() => 0;
}
