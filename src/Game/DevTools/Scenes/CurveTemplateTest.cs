using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Lets the named curves of panels and rewards move its own object, as often as one likes, and says how each run ends.</summary>
public sealed class CurveTemplateTest : Component
{
    CurveTemplate curves = null!;
    Text told = null!;

    public required string Name { get; init; }

    /// <param name="name">The name of a path in <see cref="CurvePaths"/>.</param>
    public static SceneObject Layout(string name)
    {
        var test = new CurveTemplateTest { Name = name };
        return Box(name, 200, 200,
            Words(name, 22, width: 190, shrinks: true).At(Bottom, 0, 12), Words("", 26).At(Bottom, 0, -22).Take(out test.told),
            Picture("board/duck", 90).With(test).At(-30, -10));
    }

    protected override void WhenStarted()
    {
        curves = AssetUtility.CreateCurveTemplate(Name);
        Object.Add(curves.Object);
    }

    public void Play(CurveTemplateInfo info)
    {
        curves.isExecute = false;
        info.path = curves.info.path;
        curves.info.SetInfo(info);
        curves.target = Object;
        curves.progressCallBacks.Clear();
        curves.progressCallBacks.Add(new(0.5f, () => told.Value = "half-way"));
        curves.endCallBack = () => End("arrived");
        curves.interruptCallBack = () => End("stopped");
        curves.isExecute = true;
    }

    public void Stop() => curves.isExecute = false;

    void End(string how)
    {
        told.Value = how;
        Object.At(-30, -10);
        Object.LocalScale = System.Numerics.Vector3.One;
    }
}
