using System.Numerics;

namespace Tolmira;

/// <summary>What flies from one cell to another. Callers time their next step by the seconds that they get back.</summary>
public partial class EffectController
{
    const string Paths = "Effects/Path/";

    static readonly Color[] umbrellaColours =
    [
        new(0, 0, 0), Of(240, 40, 30), Of(27, 162, 227), Of(110, 198, 33), Of(255, 224, 0), Of(148, 83, 187), Of(255, 123, 0), Of(218, 57, 132),
    ];

    static Color Of(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);

    /// <summary>The seconds that a popcorn bucket's jelly flies to a cell.</summary>
    public static float PopcornTime(Vector2 start, GridPosition end) => 0.8f + 0.2f * Ramp(1, 144, Vector2.DistanceSquared(start, new(end.col, end.row)));

    /// <summary>Lets a popcorn bucket throw a purple jelly at a cell. Returns the seconds that the jelly flies.</summary>
    public float PopcornFlyCurve(Vector2 startPos, GridPosition end)
    {
        const float Landing = 0.3f;
        var way = new Vector2(end.col, end.row) - startPos;
        var duration = PopcornTime(startPos, end);
        if (AssetUtility.CreateElement(ElementModel.CreateJelly(ElementColor.Purple)) is not { Object: var jelly })
            return duration;
        gridEffectsHolder.Add(jelly);
        jelly.LocalPosition = new(startPos, 0);
        jelly.SetSortingLayer(GridDisplayData.AboveGrid_SortingLayer);
        jelly.SetSortingOrder(GridDisplayData.SortingOrder_Flying_Element_For_Purple_Box);
        Attach(Particle + "popcornbucket/PopcornBucket_fiying", jelly);

        AnimCurveManager.Current?.CurveFlyTo(new(jelly, way.X, way.Y, 1, 1, duration)
        {
            endCallBack = () =>
            {
                jelly.SetSortingLayer(GridDisplayData.Default_SortingLayer);
                jelly.SetSortingOrder(GridDisplayData.SortingOrder_Element_Default);
                if (jelly.ChildCount > 0)
                    jelly.Child(0).Active = false;
                ObjectPool.PoolDestroy(jelly, Landing);
            },
        }, "PopcornFlyCurve");
        return duration;
    }

    /// <summary>Makes a clover above the board, which the caller lets fly at a piece.</summary>
    public Element CreateCloverAsMissile(int row, int col, ElementColor color)
    {
        var model = ElementModel.CreateFish(color);
        (model.row, model.col) = (row, col);
        var clover = AssetUtility.CreateElement(model);
        gridEffectsHolder.Add(clover.Object);
        return clover;
    }

    /// <summary>Lets a piece that has filled up throw a blob at a cell. Returns the seconds that it flies; 0 for kinds that throw nothing.</summary>
    public float PlayTriggerFlyAnim(ElementModel elementModel, GridPosition endPos)
    {
        if (elementModel.Kind.Thrown is not { } effect)
            return 0;
        var way = new Vector2(endPos.col - elementModel.col, endPos.row - elementModel.row);
        return AddPathEffect(Paths + "flying_GameObject_1", Math.Abs(way.X) < 2 ? "flying_path2" : "flying_path1", Particle + effect,
            new(elementModel.col, elementModel.row, 0), new(way, 0), way.X < 0);
    }

    /// <summary>
    /// Lets an effect fly along a path; <paramref name="end"/> counts from <paramref name="start"/>. Returns the seconds that it flies.
    /// </summary>
    public float AddPathEffect(string pathObject, string flyPath, string effectPath, Vector3 start, Vector3 end, bool refect) =>
        AssetUtility.InstantiatePrefab(effectPath) is { } effect ? AddPathEffectToEffectWithCallBack(effect, pathObject, flyPath, start, end, refect) : 0;

    /// <summary>
    /// Lets an object fly along a path; <paramref name="end"/> counts from <paramref name="start"/>. Returns the seconds that it flies.
    /// </summary>
    /// <param name="callBack">Runs when the flight is over. Whoever wants to keep the object takes it out now, or it goes with its path.</param>
    public float AddPathEffectToEffectWithCallBack(
        SceneObject effectPathGO, string pathObject, string flyPath, Vector3 start, Vector3 end, bool refect, TolmiraCallFunc? callBack = null)
    {
        var holder = new SceneObject("Flight", start);
        gridEffectsHolder.Add(holder);
        var carrier = AssetUtility.InstantiatePrefab(pathObject) ?? new SceneObject("Path");
        Put(carrier, holder);
        carrier.LocalAngles = default;
        carrier.Get<RotionController>()?.InitPosition();
        var flight = carrier.Get<PathFlight>();
        flight?.Fly(flyPath, new(end.X, end.Y), refect);
        Put(effectPathGO, carrier);
        BeginInPlace(effectPathGO);
        var duration = flight?.time ?? 0;
        holder.RunActions(new TolmiraDelayTime(duration), callBack ?? new(), new TolmiraDestroy(0));
        return duration;
    }

    /// <summary>Sends a light from a match to the umbrella beside it, in the colour of the match.</summary>
    public void UmbrellaSideElimParticleFly(Vector2 start, Vector2 end, ElementColor color)
    {
        const float FlightSeconds = 0.45f;
        if (Show("Umbrella/Umbrella_strike_flying", start.Y, start.X, FlightSeconds + 0.2f) is not { } strike)
            return;
        SetUmbrellaParticleColor(Below(strike, 0), color);
        SetUmbrellaParticleColor(Below(Below(strike, 0), 0), color);
        strike.RunActions(new TolmiraMoveTo(FlightSeconds, new(end, 0), false), new TolmiraCallFunc(() =>
        {
            var arrived = Show("Umbrella/Umbrella_strike_arrived", end.Y, end.X, 2.5f);
            SetUmbrellaParticleColor(Below(Below(arrived, 0), 1), color);
        }));
    }

    public void SetUmbrellaParticleColor(SceneObject? obj, ElementColor color)
    {
        if (obj?.Get<Particles>() is not { } particles)
            return;
        particles.Start = umbrellaColours.ElementAtOrDefault((int)color) with { A = 1 };
        particles.Play();               // those that have been born already show the last umbrella's colour
    }

    /// <summary>Removes the trails that an effect has drawn where it was used last.</summary>
    public static void TrailRendererBugFix(SceneObject? effectObj)
    {
        foreach (var trail in effectObj.Living?.GetAllBelow<Trail>() ?? [])
            trail.Clear();
    }

    static SceneObject? Below(SceneObject? it, int child) => it?.ChildCount > child ? it.Child(child) : null;

    /// <summary>Adds an effect that follows the object.</summary>
    static void Attach(string path, SceneObject to)
    {
        if (AssetUtility.InstantiatePrefab(path) is not { } effect)
            return;
        Put(effect, to);
        BeginInPlace(effect);
    }

    static void Put(SceneObject it, SceneObject parent)
    {
        parent.Add(it);
        it.LocalPosition = default;
    }
}
