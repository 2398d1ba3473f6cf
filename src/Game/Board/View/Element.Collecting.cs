using System.Numerics;

namespace Tolmira;

/// <summary>A piece that counts for a level target flies there: as a copy, which shows itself first and then sets out.</summary>
public partial class Element
{
    const float MarkedJellyForward = -0.1f;
    const float BirthIsSeen = 0.24f, BetweenParts = 0.05f, PartSize = 0.6f;

    static readonly Vector3 OutOfSight = new(-9999, -9999, 0);

    (CellModel Newborn, int Order)? birth;

    /// <summary>Where the copy for the target sets out, after how many seconds, and how large.</summary>
    (Vector3 Start, float Wait, float Size) Departure => birth is not var (newborn, order)
        ? (Object.Position, 0, 1)
        : (Object.Parent!.ToWorld(new(newborn.col, newborn.row, Object.LocalPosition.Z)), BirthIsSeen + BetweenParts * order, PartSize);

    public override bool ShowCollectAnim(TargetModel? target)
    {
        if (target is null || element is not { } piece || EffectController.Current is null || MakeFlyer(target) is not { } flyer)
            return false;
        SendOff(flyer, target, piece.Kind.Collected);
        return true;
    }

    /// <summary>
    /// Sends the copy to its target. It takes the place of a piece that is gone, in the same frame; else it grows out of the piece's place.
    /// </summary>
    protected void SendOff(SceneObject flyer, TargetModel target, Collecting collecting)
    {
        if (flyer != Object)
            flyer.Position = OutOfSight;
        foreach (var figure in flyer.GetAllBelow<Figure>(inactive: true))
            figure.Layer = GridDisplayData.AboveGrid_SortingLayer;
        var (start, later, size) = Departure;
        if (element!.isMarkedJelly)
            start.Z += MarkedJellyForward;
        later += WaitForOthers();
        ShowCollectEffect();
        flyer.RunActions(new TolmiraDelayTime(later + collecting.Wait), new TolmiraCallFunc(() =>
        {
            flyer.Position = later > 0 ? start : start + Displacement;
            flyer.LocalScale *= size;
            var growsOut = later > 0 || !(model.isDead || IsReleased);
            if (flyer != Object)
                GiveWay();
            ShowCollectSpineAnim(collecting, flyer.GetBelow<Figure>(inactive: true));
            EffectController.Current?.ShowAndFlyToTarget(flyer, target, collecting.Curve, collecting.Shows, growsOut);
        }));
    }

    /// <summary>Notes that the piece melts into the special piece born on a cell: its copy then rises from there, in the given order.</summary>
    public void BecomePartOf(CellModel newborn, int order) => birth = (newborn, order);

    /// <summary>Takes a dead piece off at once, so that its copy takes its place. Parts of a special piece stay: they melt into that.</summary>
    public virtual void GiveWay()
    {
        if (model.isDead && !IsReleased && birth is null)
            FinishHit();
    }

    public virtual void ShowCollectEffect()
    {
        if (element is { Kind.Collected.Sparks: true })
            ShowEffect("target/target_flying", 2);
    }

    static void ShowCollectSpineAnim(Collecting collecting, Figure? figure)
    {
        if (!figure.Exists || collecting.Motion is not { } motion)
            return;
        figure.Play(motion, collecting.Loops);
        if (collecting.Then is { } then)
            figure.Queue(then, true);
    }

    /// <summary>What flies to the target: a copy, which stays out of sight until it sets out, or the piece itself.</summary>
    protected virtual SceneObject? MakeFlyer(TargetModel target) => AssetUtility.CreateFlyingTargetByTargetModel(target, element);

    /// <summary>Seconds until the pieces before this one have set out for the target.</summary>
    protected virtual float WaitForOthers() => 0;
}
