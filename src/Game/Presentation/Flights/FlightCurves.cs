namespace Tolmira;

/// <summary>
/// How each kind of thing flies. Ways run from 0 to 1; most end at full speed, because the target swallows what arrives.
/// Sizes multiply the size that the flier has.
/// </summary>
public static class FlightCurves
{
    public const string Folder = "Popup/";

    /// <summary>Where the size curve of things that shrink on their way ends.</summary>
    public const float ShrinksTo = 0.5f;

    /// <summary>The way that most pieces fly.</summary>
    public const string Plain = "ItemFlyCurve1";

    /// <param name="Seconds">How long a flight from nearby takes.</param>
    sealed record Way(Curve X, Curve Y, Curve? Size = null, Curve? Lift = null, Curve? Turn = null, float Seconds = 1);

    static readonly Curve
        even = Curve.Line((0, 0), (1, 1)),
        // A short step back, then faster and faster.
        windUp = new(new(0, 0, 0, -0.3f), new(0.18f, -0.03f, 0, 0), new(1, 1, 2.6f)),
        // What has been collected makes way for the board soon: after half of its time it is small and well on its way.
        leaves = new(new(0, 0, 0, -0.2f), new(0.1f, -0.01f, 0, 0), new(0.5f, 0.4f, 1.3f, 1.3f), new(1, 1, 1.2f)),
        hop = new(new(0, 0, 0, 7), new(0.16f, 0.6f, 1, 1), new(0.55f, 0.9f, 0, 0), new(1, 0, -4)),
        late = new(new(0, 0, 0, 0), new(1, 1, 2.4f)),
        early = new(new(0, 0, 0, 1.9f), new(1, 1, 0.35f)),
        soft = new(new(0, 0, 0, 0), new(1, 1, 0)),
        // Lifted off the board, carried, and small enough for its slot at the end.
        carried = new(new(0, 1, 0, 2), new(0.1f, 1.15f, 0, 0), new(0.5f, 0.67f, -0.5f, -0.5f), new(1, 0.6f, 0)),
        heavy = new(new(0, 1, 0, 1.2f), new(0.15f, 1.15f, 0, 0), new(0.5f, 0.72f, -0.7f, -0.7f), new(1, 0.55f, 0)),
        // A find shrinks on its way.
        shrinking = new(new(0, 1, 0, 0.8f), new(0.15f, 1.1f, 0, 0), new(0.5f, 0.7f, -0.7f, -0.7f), new(1, ShrinksTo, 0)),
        swing = Curve.Line((0, 0), (0.2f, -0.4f), (1, 1));

    static readonly Dictionary<string, Way> ways = new()
    {
        [Plain] = new(leaves, leaves, carried, Lift: hop),
        ["ItemFlyCurve2"] = new(late, windUp, carried),
        ["CollectionFlyCurve"] = new(leaves, leaves, shrinking, Lift: hop),
        ["CollectionFlyCurve1"] = new(leaves, leaves, shrinking),
        ["ThrowFlyCurve"] = new(even, new(new(0, 0, 0, 3.2f), new(0.55f, 1.35f, 0, 0), new(1, 1, -1.6f))),
        ["starFlyCurve"] = new(early, late),
        ["Plus5FlyCurve"] = new(soft, late),
        ["GoldFlyCurve"] = new(leaves, leaves, Lift: hop),
        ["GoldFlyCurve1"] = new(late, windUp),
        ["PopcornFlyCurve"] = new(even, soft),
        ["MusicBalloonFlyCurve"] = new(soft, early, heavy, Seconds: 1.5f),
        ["ChandelierFlyCurve"] = new(leaves, leaves, carried, Lift: hop),
        ["CandlelabraCurue"] = new(soft, windUp),
        ["UmbrellaFlyCurve"] = new(leaves, leaves, heavy, Seconds: 1.75f),
        ["TableFlyCurve"] = new(leaves, leaves, heavy, Lift: hop, Seconds: 1.75f),
        ["KeyCurve"] = new(soft, windUp, Turn: swing),
        ["DoorFlyCurve"] = new(leaves, leaves, heavy, Lift: hop, Seconds: 1.75f),
        ["LampFlyCurve"] = new(leaves, leaves, heavy, Lift: hop, Seconds: 1.75f),
        ["LawnmowerCollectJellyCurve"] = new(late, early, carried),
        ["StatueFlyCurve"] = new(leaves, leaves, heavy, Lift: hop),
        ["TelephoneFlyCurve"] = new(leaves, leaves, heavy, Lift: hop),
    };

    public static IEnumerable<string> Names => ways.Keys;

    public static float SecondsOf(string name) => ways[name].Seconds;

    public static IReadOnlyDictionary<string, Func<SceneObject>> Templates { get; } =
        ways.ToDictionary(way => Folder + way.Key, way => (Func<SceneObject>)(() => Template(way.Key, way.Value)));

    static SceneObject Template(string name, Way way) => new(name)
    {
        new AnimCurveTemplate
        {
            animX = way.X,
            animY = way.Y,
            animScaleX = way.Size ?? new(),
            animScaleY = way.Size ?? new(),
            animRotationZ = way.Turn ?? new(),
            lift = way.Lift ?? new(),
        },
    };
}
