using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page that shows how a square must be drawn on one plane to look like one that lies on another.</summary>
static class ProjectionScene
{
    public static readonly TestScene Projection = new("Projection", static () =>
    {
        var corners = new SceneObject[4];
        var sides = new SceneObject[4];
        for (var i = 0; i < 4; i++)
        {
            corners[i] = Words("", 30, width: 330, align: Align.Left).At(430, 250 - i * 50);
            sides[i] = Words("", 30, width: 330, align: Align.Left).At(430, 0 - i * 50);
        }
        return Box("Projection", 0, 0,
            new("Source") { LocalAngles = new(20, 30, 0) }, new("Target") { LocalAngles = new(40, 0, 0) },
            Words("Q throws the square anew", 36).At(-200, -420),
            Words("", 36, width: 330, align: Align.Left).Named("Turn").At(430, -250).Take(out Text turn))
            .With(corners).With(sides)
            .With(new EditorTransformImage
            {
                pointInfoArr = Array.ConvertAll(corners, TextOf), LengthInfoArr = Array.ConvertAll(sides, TextOf), WholeAngle = turn,
            });
    })
    {
        ["The square is thrown (Q)"] = static scene => scene.Find<EditorTransformImage>().test(),
        ["Its own plane turns by 15°"] = static scene => Lean(scene, "Source", new(0, 15, 0)),
        ["The other plane leans by 10°"] = static scene => Lean(scene, "Target", new(10, 0, 0)),
    };

    static Text TextOf(SceneObject label) => label.Get<Text>()!;

    static void Lean(TestScene scene, string plane, Vector3 by)
    {
        scene.Page.Child(plane)!.LocalAngles += by;
        scene.Find<EditorTransformImage>().test();
    }
}
