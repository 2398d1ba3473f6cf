using System.Numerics;

namespace Tolmira;

/// <summary>
/// Flies collected things to their target's place in the top bar. The target counts each as arrived when the flight's time is over, whatever becomes
/// of the flight.
/// </summary>
public partial class EffectController
{
    /// <param name="destroyDelay">Seconds for which the item stays at its target.</param>
    /// <param name="inform">Whether the target counts the item.</param>
    /// <param name="poolDestroy">False destroys the item in the end, instead of giving it back to its pool.</param>
    public void ItemFlyToTargetByAnimCurve(
        SceneObject item, TargetModel target, string curve = FlightCurves.Plain,
        float destroyDelay = 0, Action? callBack = null, bool inform = true, bool poolDestroy = true)
    {
        var source = item.Position;
        var duration = ItemFlyByAnimCurve(item, AimOf(target, source), curve, destroyDelay, callBack, poolDestroy);
        if (inform)
            Inform(target, source, duration);
    }

    /// <summary>
    /// Flies an item to its target after it has shown itself for some seconds. With <paramref name="growsOut"/> it grows from nothing first; without,
    /// it takes the place of a piece that has just gone.
    /// </summary>
    public void ShowAndFlyToTarget(SceneObject item, TargetModel target, string curve, float seconds, bool growsOut)
    {
        const float Grows = 0.15f;
        if (growsOut)
        {
            var size = item.LocalScale;
            item.LocalScale = Vector3.Zero;
            item.RunAction(new TolmiraScaleTo(Grows, size));
            seconds = Math.Max(seconds, Grows);
        }
        item.RunActions(new TolmiraDelayTime(seconds), new TolmiraCallFunc(() => ItemFlyToTargetByAnimCurve(item, target, curve)));
    }

    /// <summary>Flies a piece that grants moves to the counter of moves.</summary>
    public void ItemFlyToMoves(SceneObject item, Action arrived)
    {
        var aim = LevelTopBar.Current?.GetMovesPanelPos() ?? item.Position;
        ItemFlyByAnimCurve(item, OnPlane(aim), "CollectionFlyCurve", callBack: arrived);
    }

    /// <summary>Flies a piece that has reached its exit to its target, together with its sparks.</summary>
    public void ExitElementFlyToTargetByCurve(SceneObject item, SceneObject? sparks, TargetModel target)
    {
        const string Curve = "ChandelierFlyCurve";
        const float SparksFade = 0.5f;
        var source = item.Position;
        if (sparks is not null)
            ItemFlyByAnimCurve(sparks, AimOf(target, source), Curve, SparksFade);
        Inform(target, source, ItemFlyByAnimCurve(item, AimOf(target, source), Curve));
    }

    /// <summary>Flies a find that was hidden under the board to its target.</summary>
    /// <param name="onPropChanged">Whether the target counts the find.</param>
    /// <param name="scale">Whether the find shrinks on its way; else it arrives as large as a piece of the board.</param>
    /// <param name="delayTime">Seconds for which the find stays at its target.</param>
    /// <param name="poolDestroy">False destroys the find in the end, instead of giving it back to its pool.</param>
    public void CollectionFlyToTargetByAnimCurve(
        SceneObject obj, TargetModel target, CollectionType colType,
        bool onPropChanged = true, bool scale = true, float delayTime = 0, bool poolDestroy = true)
    {
        var arrives = scale ? 0.3f : 1;
        var source = obj.Position;
        var way = AimOf(target, source) - OnPlane(source);
        obj.GetBelow<Figure>()?.Layer = GridDisplayData.AboveGrid_SortingLayer;
        TakeOver(obj);
        var duration = FlightTime(1, way);
        var size = OnPlane(obj.LocalScale);
        var start = (new Vector2(arrives) - FlightCurves.ShrinksTo * size) / (1 - FlightCurves.ShrinksTo);
        var flight = new AnimCurveInfo(obj, way.X, way.Y, size.X - start.X, size.Y - start.Y, duration) { startScale = start };
        flight.endCallBack = () => flight.GiveBack(delayTime, poolDestroy);
        AnimCurveManager.Current?.CurveFlyTo(flight, colType == CollectionType.ToyUnicorn ? "CollectionFlyCurve1" : "CollectionFlyCurve");
        if (onPropChanged)
            Inform(target, source, duration);
    }

    /// <summary>Flies something light, such as a bubble, to its target: on a new arc each time, growing and then settling.</summary>
    /// <param name="parent">Holds the item on its way; null lets it fly above the interface.</param>
    public void ItemFlyToTarget(SceneObject item, TargetModel target, float scaleRate, SceneObject? parent = null)
    {
        const float seconds = GameConfig.ITEM_FLY_TO_TARGET;
        parent ??= uiEffectsHolder;
        var source = item.Position;
        var arc = EffectUtil.CreateBesizeAction(parent, source, new(AimOf(target, source), 0), seconds, new(30, 50, -0.3f, -0.2f), new(30, 40, 0.4f, 0.5f));
        item.GetBelow<Figure>()?.Layer = GridDisplayData.AboveGrid_SortingLayer;
        parent.Add(item, keepWorld: true);
        TransformUtil.SetPositionZ(item, 0);
        item.RunActions(
            new TolmiraSpawn(
                arc, new TolmiraSequence(new TolmiraScaleTo(seconds / 2, 1.4f * scaleRate), new TolmiraScaleTo(seconds / 2, 1.1f * scaleRate))),
            new TolmiraDestroy(0));
        CallAfter(seconds, target.Arrive);
    }

    /// <summary>Flies an item to a place along a named curve. Returns the seconds that it flies, also when there is no way to show it.</summary>
    /// <param name="poolDestroy">False destroys the item when it has arrived, instead of giving it back to its pool.</param>
    public float ItemFlyByAnimCurve(
        SceneObject item, Vector2 targetPos, string curveName, float destroyDelay = 0, Action? callBack = null, bool poolDestroy = true)
    {
        TakeOver(item);
        var way = targetPos - OnPlane(item.Position);
        var duration = FlightTime(FlightCurves.SecondsOf(curveName), way);
        var flight = new AnimCurveInfo(item, way.X, way.Y, item.LocalScale.X, item.LocalScale.Y, duration);
        flight.endCallBack = () =>
        {
            flight.GiveBack(destroyDelay, poolDestroy);
            callBack?.Invoke();
        };
        AnimCurveManager.Current?.CurveFlyTo(flight, curveName);
        return duration;
    }

    /// <summary>How many seconds a flight takes: half a second more from far away than from nearby.</summary>
    static float FlightTime(float shortest, Vector2 way) => shortest + 0.5f * Ramp(25, 250, way.LengthSquared());

    static float Ramp(float from, float to, float value) => Math.Clamp((value - from) / (to - from), 0, 1);

    static Vector2 OnPlane(Vector3 place) => new(place.X, place.Y);

    /// <summary>The point where flights to a target end: the target's place in the top bar or, without a top bar, where they begin.</summary>
    static Vector2 AimOf(TargetModel target, Vector3 source) => OnPlane(LevelTopBar.Current?.GetRequireTargetPos(target) ?? source);

    /// <summary>Shows a puff of cloud where a target has been met.</summary>
    public void RequireFlyDisposeElim(Vector3 targetPos, float scaleTo = 1) => ShowOverInterface("Effects/Particle/cloud/cloud", targetPos, 5, scaleTo);

    /// <summary>Sends a sparkle from a collected thing to the flower that grows with the targets.</summary>
    public void ProgressIconCurveFly(Vector2 end, Vector2 start, Action<int> callback, int progress)
    {
        const float unitsPerSecond = 5, below = 0.5f;
        if (AssetUtility.InstantiatePrefab("Effects/Particle/progressUI/progress_flying_hua") is not { } sparkle)
        {
            callback(progress);
            return;
        }
        uiEffectsHolder.Add(sparkle);
        sparkle.Position = new(start, 0);
        BeginInPlace(sparkle);
        var way = OnPlane(uiEffectsHolder.ToLocal(new(end, 0)) - sparkle.LocalPosition) - new Vector2(0, below);
        var flight = new AnimCurveInfo(sparkle, way.X, way.Y, 0, 0, way.Length() / unitsPerSecond) { startScale = OnPlane(sparkle.LocalScale) };
        flight.endCallBack = () =>
        {
            flight.GiveBack(0.5f);
            callback(progress);
        };
        AnimCurveManager.Current?.CurveFlyTo(flight, "Plus5FlyCurve");
    }

    /// <summary>Moves an item above the interface without changing its place on the screen.</summary>
    public void TakeOver(SceneObject item)
    {
        uiEffectsHolder.Add(item, keepWorld: true);
        TransformUtil.SetPositionZ(item, 0);
        uiEffectsHolder.Get<SortingLayerHelper>()?.Refresh();
    }

    void Inform(TargetModel target, Vector3 source, float duration)
    {
        ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelTargetsInstantly), new TargetModelInstantChangeInfo(OnPlane(source)), 0);
        CallAfter(duration, target.Arrive);
    }
}
