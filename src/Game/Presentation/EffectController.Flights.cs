using System.Numerics;

namespace Tolmira;

/// <summary>
/// Collected things fly to their place in the top bar. The level hears of each twice: that it sets out, and, when the flight's time is
/// over, that it counts; both are sent on the way, so that a flight that is cut short counts all the same.
/// </summary>
public partial class EffectController
{
    public const int CURVE_ITEM_FLY = 0, CURVE_COLLECTION = 1, CURVE_MUSIC_BALLOON = 2, CURVE_UMBRELLA_FLY = 3, CURVE_TABLE_FLY = 4, CURVE_DOOR_FLY = 5,
        CURVE_LAMP_FLY = 6, CURVE_STATUE = 7, CURVE_TELEPHONE = 8;

    const float BezierTime = 0.8f;

    /// <summary>In the order of the numbers above.</summary>
    static readonly string[] commonCurves =
    [
        "ItemFlyCurve1", "CollectionFlyCurve", "MusicBalloonFlyCurve", "UmbrellaFlyCurve", "TableFlyCurve", "DoorFlyCurve", "LampFlyCurve", "StatueFlyCurve",
        "TelephoneFlyCurve", "TicketFlyToTrainCurve",
    ];

    /// <summary>To its target, or to the moves that are left. Whoever does not inform the level has done so already.</summary>
    public void ItemFlyToTargetByAnimCurve(SceneObject item, int targetIndex, bool moves, float destroyDelay, int curveIndex, Action? callBack, bool inform, bool poolDestory)
    {
        var source = item.Position;
        var aim = moves ? LevelTopBar.Current.Living?.GetMovesPanelPos() : LevelTopBar.Current.Living?.GetRequireTargetPos(targetIndex);
        var duration = ItemFlyByAnimCurve(item, OnPlane(aim ?? source), commonCurves[curveIndex], destroyDelay, callBack, poolDestory);
        if (inform)
            Inform(targetIndex, source, duration);
    }

    /// <summary>What has reached its exit.</summary>
    public void ExitElementFlyToTargetByCurve(SceneObject item, int targetIndex, float destroyDelay, bool inform)
    {
        var source = item.Position;
        var duration = ItemFlyByAnimCurve(item, AimOf(targetIndex, source), "ChandelierFlyCurve", destroyDelay, null, false);
        if (inform)
            Inform(targetIndex, source, duration);
    }

    public void CollectionFlyToTargetByAnimCurve(SceneObject obj, int targetIndex, bool onPropChanged, bool scale, float delayTime, CollectionType colType, bool poolDestroy)
    {
        const float Small = 0.3f;
        var source = obj.Position;
        var way = AimOf(targetIndex, source) - OnPlane(source);
        obj.GetBelow<Figure>()?.Layer = GridDisplayData.AboveGrid_SortingLayer;
        TakeOver(obj);
        var duration = FlightTime(1, way);
        var least = scale ? Small : 1;
        var flight = new AnimCurveInfo(obj, way.X, way.Y, obj.LocalScale.X - least, obj.LocalScale.Y - least, duration)
        {
            startScale = new(least),
        };
        flight.endCallBack = () => flight.GiveBack(delayTime);
        AnimCurveManager.Current?.CurveFlyTo(flight, colType == CollectionType.ToyUnicorn ? "CollectionFlyCurve1" : "CollectionFlyCurve");
        if (onPropChanged)
            Inform(targetIndex, source, duration);
    }

    /// <summary>On an arc of its own each time, growing and settling. The level only hears that it counts.</summary>
    public void ItemFlyToTarget(SceneObject item, int targetIndex, SceneObject parent, float scaleRate)
    {
        var source = item.Position;
        var arc = EffectUtil.CreateBesizeAction(parent, source, new(AimOf(targetIndex, source), 0), BezierTime, new(30, 50, -0.3f, -0.2f), new(30, 40, 0.4f, 0.5f));
        item.GetBelow<Figure>()?.Layer = GridDisplayData.AboveGrid_SortingLayer;
        parent.Add(item, keepWorld: true);
        TransformUtil.SetPositionZ(item, 0, true);
        item.RunActions(
            new TolmiraSpawn(arc, new TolmiraSequence(new TolmiraScaleTo(BezierTime / 2, 1.4f * scaleRate), new TolmiraScaleTo(BezierTime / 2, 1.1f * scaleRate))),
            new TolmiraDestroy(0));
        Count(targetIndex, BezierTime);
    }

    /// <summary>Returns how long it flies; that holds even when there is no way to show the flight.</summary>
    public float ItemFlyByAnimCurve(SceneObject item, Vector2 targetPos, string curveName, float destroyDelay, Action? callBack, bool poolDestroy)
    {
        TakeOver(item);
        var way = targetPos - OnPlane(item.Position);
        var duration = FlightTime(curveName switch
        {
            "MusicBalloonFlyCurve" => 1.5f,
            "UmbrellaFlyCurve" or "TableFlyCurve" or "DoorFlyCurve" or "LampFlyCurve" => 1.75f,
            _ => 1,
        }, way);
        var flight = new AnimCurveInfo(item, way.X, way.Y, item.LocalScale.X, item.LocalScale.Y, duration);
        // What is borrowed goes back, whoever else would rather destroy it: the next level needs it again.
        flight.endCallBack = () =>
        {
            flight.GiveBack(destroyDelay);
            callBack?.Invoke();
        };
        AnimCurveManager.Current?.CurveFlyTo(flight, curveName);
        return duration;
    }

    /// <summary>Half a second longer from far away than from nearby.</summary>
    static float FlightTime(float shortest, Vector2 way) => shortest + 0.5f * Ramp(25, 250, way.LengthSquared());

    static float Ramp(float from, float to, float value) => Math.Clamp((value - from) / (to - from), 0, 1);

    static Vector2 OnPlane(Vector3 place) => new(place.X, place.Y);

    /// <summary>Without a top bar it stays where it is, and counts.</summary>
    static Vector2 AimOf(int targetIndex, Vector3 source) => OnPlane(LevelTopBar.Current.Living?.GetRequireTargetPos(targetIndex) ?? source);

    /// <summary>A puff where a target is met.</summary>
    public void RequireFlyDisposeElim(Vector3 targetPos, float scaleTo) => ShowOverInterface("Effects/Particle/cloud/cloud", targetPos, 5, scaleTo);

    /// <summary>A sparkle flies from a collected thing to what grows with the targets.</summary>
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

    /// <summary>It flies over the interface from now on.</summary>
    public void TakeOver(SceneObject item)
    {
        uiEffectsHolder.Add(item, keepWorld: true);
        TransformUtil.SetPositionZ(item, 0, true);
        uiEffectsHolder.Get<SortingLayerHelper>()?.Refresh();
    }

    static void Inform(int targetIndex, Vector3 source, float duration)
    {
        ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelTargetsInstantly), new TargetModelInstantChangeInfo(OnPlane(source)), 0);
        Count(targetIndex, duration);
    }

    static void Count(int targetIndex, float delay)
    {
        if (LevelController.Current.Living is { } level)
            ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelTargets), new TargetModelChangeInfo(level.level.targets[targetIndex], -1, true), delay);
    }
}
