using System.Numerics;

namespace Tolmira;

/// <summary>
/// Maru and her neighbours, seen from near. A motion whose name ends in "in" takes a figure away, one that ends in "out" brings it.
/// </summary>
static class People
{
    const string Folder = "Assets/Art/AbResources/JovUI/Character/";

    const float Away = 8, Below = 9.5f, Listening = 0.9f;

    /// <summary>Where Maru's feet are when she stands in front, below the screen, and how many pixels one of her units then has.</summary>
    const float Front = -730, Near = 95;

    /// <summary>How many pixels one of Maru's units has while she stands in the house.</summary>
    static float Far => 100 * Decorator.Size / people["C1"].Size;

    /// <param name="Size">How large the picture is shown, compared with how it was drawn.</param>
    sealed record Person(string Picture, float Size);

    /// <summary>The face of the picture itself.</summary>
    public const string Happy = "happy";

    /// <summary>The other faces that each of them can make.</summary>
    public static readonly string[] Moods = ["wonder", "worry", "laugh", "sly"];

    static readonly Dictionary<string, Person> people = new()
    {
        ["C1"] = new("home/decorator", 1.72f),
        ["C2"] = new("home/people/jip", 1.8f),
        ["C3"] = new("home/people/plumley", 1.75f),
        ["C4"] = new("home/people/dimmet", 1.8f),
        ["C5"] = new("home/people/odalind", 1.75f),
    };

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates =
        people.ToDictionary(static one => $"{Folder}{one.Key}/Spine", static one => new Func<SceneObject>(() => Create(one.Key, one.Value)));

    /// <summary>
    /// Maru at the left of a panel. She pops up from below once the panel is there, with a face that shares what it tells, and ducks before it shrinks.
    /// She ends inactive: a panel that is kept has to make her active each time it opens.
    /// </summary>
    public static SceneObject BesidePanel(string mood, bool cheers = false)
    {
        var maru = Maru(mood, new(-712, Front), Near).Take(out Figure figure);
        if (cheers)
            figure.Play("cheer", loops: true);
        maru.Pops(0.5f).Take(out UIElementEffect effect);
        effect.hideAction = new Ducks();
        // Below the screen she would rise again as the panel shrinks; and hasty players close it before she has come.
        effect.actionFinishCallback = _ => maru.Active = effect.IsShowAction && maru.LocalScale.X > Near / 2;
        return maru;
    }

    /// <summary>Takes Maru down, out of the picture, in the moment before her panel shrinks.</summary>
    sealed class Ducks : UIElementEffectBaseAction
    {
        protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject maru) => [new TolmiraMoveBy(0.15f, new(0, -Below * Near, 0))];
    }

    /// <summary>Maru, who comes to the front of the house and greets the player. At first she covers her own picture there.</summary>
    /// <param name="feet">Where she stands in the house, in pixels from the middle of the screen.</param>
    public static SceneObject StepsForward(Vector2 feet, string mood)
    {
        const float delay = 0.15f, seconds = 0.45f;
        var maru = Maru(mood, feet, Far).Take(out Figure figure);
        maru.MoveTo(new(feet.X, Front, 0), seconds).After(delay).With(Ease.OutBack);
        maru.ScaleTo(new(Near, Near, 1), seconds).After(delay).With(Ease.OutBack).Then(() => figure.Play("cheer"));
        return maru;
    }

    /// <summary>Lets Maru go back to where she stood in the house.</summary>
    public static void StepsBack(SceneObject maru, Vector2 feet)
    {
        const float seconds = 0.15f;
        Tween.StopAll(maru);
        maru.MoveTo(new(feet, 0), seconds);
        maru.ScaleTo(new(Far, Far, 1), seconds).Then(() => maru.Active = false);
    }

    /// <summary>The skin in which Maru makes a face.</summary>
    public static string MaruLooks(string mood) => "C1_" + mood;

    static SceneObject Maru(string mood, Vector2 feet, float size)
    {
        var maru = Create("C1", people["C1"]).Take(out Figure figure);
        (maru.LocalPosition, maru.LocalScale, figure.Skin) = (new(feet, 0), new(size, size, 1), MaruLooks(mood));
        return maru;
    }

    static SceneObject Create(string id, Person person)
    {
        var figure = new Figure
        {
            Data = new([new("place"), new("body", "place")], [new("body", "body", "body"), new("face", "body", "face")],
                [new("P0_None"), Looks(Happy), .. Moods.Select(mood => Looks(mood).Put("face", "face", $"{person.Picture}/{mood}", scale: person.Size))],
                [
                    Comes("s_show", 0.4f, Listening, fromBelow: false),
                    Comes("l_change_out", 0.3f, Listening, fromBelow: true), Comes("s_change_out", 0.3f, 1, fromBelow: true),
                    Leaves("l_change_in", 0.2f, Listening), Leaves("s_change_in", 0.2f, 1),
                    new Motion("l_s", 0.25f)
                        .Scale("place", Curve.Line((0, Listening), (0.15f, 1.03f), (0.25f, 1)), Curve.Line((0, Listening), (0.15f, 1.03f), (0.25f, 1)))
                        .Move("place", null, Curve.Line((0, 0), (0.12f, 0.3f), (0.25f, 0))),
                    new Motion("s_l", 0.2f).Scale("place", Curve.Line((0, 1), (0.2f, Listening)), Curve.Line((0, 1), (0.2f, Listening))),
                    new Motion("hide", 0.25f).Move("place", Curve.Line((0, 0), (0.25f, -Away)), null),
                    new Motion("cheer", 1.8f).Move("place", null, Motions.Smooth((1, 0), (1.15f, 0.5f), (1.3f, 0), (1.4f, 0), (1.52f, 0.3f), (1.64f, 0))),
                    new Motion("breathe", 3).Scale("body", null, Motions.Smooth((0, 1), (1.5f, 1.012f), (3, 1))),
                ]),
        };
        figure.Play("breathe", loops: true, track: 1);
        return new(id) { figure };

        Skin Looks(string mood) => new Skin($"{id}_{mood}").Put("body", "body", person.Picture, scale: person.Size);
    }

    static Motion Comes(string name, float seconds, float size, bool fromBelow)
    {
        var way = Motions.Smooth((0, fromBelow ? -Below : -Away), (seconds * 0.75f, 0.25f), (seconds, 0));
        return new Motion(name, seconds)
            .Move("place", fromBelow ? null : way, fromBelow ? way : null)
            .Scale("place", Curve.Line((0, size)), Curve.Line((0, size)));
    }

    static Motion Leaves(string name, float seconds, float size) =>
        new Motion(name, seconds).Move("place", null, Curve.Line((0, 0), (seconds, -Below))).Scale("place", Curve.Line((0, size)), Curve.Line((0, size)));
}
