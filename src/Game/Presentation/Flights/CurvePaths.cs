namespace Tolmira;

/// <summary>The ways in which panels, notes and rewards move, for <see cref="CurveTemplate"/>. Times and distances are the caller's.</summary>
public static class CurvePaths
{
    public const string Folder = "CurveTemplate/";

    static readonly Curve
        // A panel grows a little too large and settles.
        popIn = new(new(0, 0, 0, 5), new(0.28f, 1.1f, 0, 0), new(0.4f, 0.97f, 0, 0), new(0.5f, 1, 0)),
        popOut = new(new(0, 1, 0, 1.2f), new(0.08f, 1.06f, 0, 0), new(0.25f, 0, -9)),
        slideIn = new(new(0, 0, 0, 4.2f), new(0.38f, 1.035f, 0, 0), new(0.5f, 1, 0)),
        slideOut = new(new(0, 0, 0, 0), new(0.1f, -0.03f, 0, 0), new(0.4f, 1, 6)),
        along = new(new(0, 0, 0, 0.3f), new(1, 1, 2.2f)),
        aside = new(new(0, 0, 0, 1.1f), new(0.4f, 0.25f, 0, 0), new(1, 0, -0.5f)),
        arc = new(new(0, 0, 0, 1.4f), new(0.45f, 0.62f, 0.9f, 0.9f), new(1, 1, 0.4f)),
        same = Curve.Line((0, 1), (1, 1));              // gives a path its length

    public static IReadOnlyDictionary<string, Func<SceneObject>> Templates { get; } = new Dictionary<string, Func<SceneObject>>
    {
        [Folder + "popupJellyCurve_in"] = () => Template(new() { animScaleX = popIn, animScaleY = popIn }),
        [Folder + "popupJellyCurve_out"] = () => Template(new() { animScaleX = popOut, animScaleY = popOut }),
        [Folder + "YunSlideDown"] = () => Template(new() { animX = slideIn, animY = slideIn }),
        [Folder + "YunSlideUp"] = () => Template(new() { animX = slideOut, animY = slideOut }),
        [Folder + "PropFlyGold"] = () => Template(new() { animX = along, animY = along }),
        [Folder + "PropFly1"] = () => Template(new() { path = aside, dir = along, animScaleX = same, animScaleY = same }),
        [Folder + "PropFly2"] = () => Template(new() { animX = along, animY = arc }),
    };

    static SceneObject Template(CurveTemplate curves) => new("Curves") { curves };
}
