using System.Numerics;

namespace Tolmira.Tests.Foundation;

/// <summary>What the single actions do to their object.</summary>
public sealed class MotionTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true, Seed = 1 });
    readonly SceneObject it = new("It");

    public void Dispose() => stage.Dispose();

    /// <summary>Runs an action of one second, and looks at each quarter.</summary>
    T[] Quarters<T>(TolmiraFiniteTimeAction action, Func<T> look)
    {
        it.RunAction(action);
        return [.. Enumerable.Range(0, 5).Select(_ =>
        {
            stage.Step(0.25f);
            return look();
        })];
    }

    float[] Heights(TolmiraFiniteTimeAction action) => Quarters(action, () => MathF.Round(it.LocalPosition.Y, 2));

    public static TheoryData<string, float, float, float> Curves => new()
    {
        { "BackIn", 0, -0.0877f, 1 }, { "BackOut", 0, 1.0877f, 1 }, { "BackInOut", 0, 0.5f, 1 },
        { "BounceIn", 0, 0.2344f, 1 }, { "BounceOut", 0, 0.7656f, 1 }, { "BounceInOut", 0, 0.5f, 1 },
        { "CircIn", 0, 0.134f, 1 }, { "CircOut", 0, 0.866f, 1 }, { "CircInOut", 0, 0.5f, 1 },
        { "CubicIn", 0, 0.125f, 1 }, { "CubicOut", 0, 0.875f, 1 }, { "CubicInOut", 0, 0.5f, 1 },
        { "QuadIn", 0, 0.25f, 1 }, { "QuadOut", 0, 0.75f, 1 }, { "QuadInOut", 0, 0.5f, 1 },
        { "QuartIn", 0, 0.0625f, 1 }, { "QuartOut", 0, 0.9375f, 1 }, { "QuartInOut", 0, 0.5f, 1 },
        { "QuintIn", 0, 0.0313f, 1 }, { "QuintOut", 0, 0.9688f, 1 }, { "QuintInOut", 0, 0.5f, 1 },
        { "SineIn", 0, 0.2929f, 1 }, { "SineOut", 0, 0.7071f, 1 }, { "SineInOut", 0, 0.5f, 1 },
        { "ExponentialIn", 0, 0.0303f, 0.999f }, { "ExponentialOut", 0, 0.9688f, 1 }, { "ExponentialInOut", 0.0005f, 0.5f, 0.9995f },
    };

    [Theory]
    [MemberData(nameof(Curves))]
    public void Every_curve_starts_passes_the_middle_and_ends(string curve, float start, float middle, float end)
    {
        var type = typeof(TolmiraActionEase).Assembly.GetType("TolmiraKit.Actions.TolmiraEase" + curve)!;
        var eased = (TolmiraActionEase)Activator.CreateInstance(type, new TolmiraMoveBy(1, Vector3.UnitY))!;
        var way = Quarters(eased, () => it.LocalPosition.Y);
        Assert.All([(start, way[0]), (middle, way[2]), (end, way[4])], place => Assert.Equal(place.Item1, place.Item2, 0.0001f));

        // Reversed, an "In" curve becomes its "Out" curve, and the other way round.
        var back = curve.EndsWith("InOut") ? curve : curve.EndsWith("In") ? curve[..^2] + "Out" : curve[..^3] + "In";
        Assert.Equal("TolmiraEase" + back, eased.Reverse().GetType().Name);
    }

    [Fact]
    public void Curves_with_a_rate_a_period_or_of_the_caller()
    {
        static TolmiraMoveBy Up() => new(1, Vector3.UnitY);
        Assert.Equal([0, 0.06f, 0.25f, 0.56f, 1], Heights(new TolmiraEaseIn(Up(), 2)));
        it.LocalPosition = default;
        Assert.Equal([0, 0.12f, 0.5f, 0.88f, 1], Heights(new TolmiraEaseInOut(Up(), 2)));
        it.LocalPosition = default;
        Assert.Equal([0, 0.91f, 1.02f, 1.01f, 1], Heights(new TolmiraEaseElasticOut(Up())));
        it.LocalPosition = default;
        Assert.Equal([1, 0.56f, 0.25f, 0.06f, 0], Heights(new TolmiraEaseCustom(Up(), t => t * t).Reverse()));
        Assert.Equal(TolmiraEaseMath.ElasticInOut(0.3f, 0.45f), TolmiraEaseMath.ElasticInOut(0.3f, 0), 0.0001f);
    }

    [Fact]
    public void Moves_by_an_offset_add_up_with_whatever_else_moves_the_object()
    {
        it.RunAction(new TolmiraMoveBy(1, new(10, 0, 0)));
        it.RunAction(new TolmiraJumpBy(1, new(0, 4, 0), 2, 2));
        stage.Step(0.5f, times: 2);
        Assert.Equal(new(5, 2, 0), it.LocalPosition);
        it.LocalPosition += new Vector3(95, 0, 0);
        stage.Step(0.5f);
        Assert.Equal(new(105, 4, 0), it.LocalPosition);
    }

    [Fact]
    public void Moves_to_a_place_arrive_there_whatever_the_parent()
    {
        var parent = new SceneObject("Parent", new(5, 0, 0)) { LocalScale = new(2, 2, 1) };
        parent.Add(it);
        Quarters(new TolmiraMoveTo(1, new(1, 2, 3), isWorld: true), () => 0);
        Assert.Equal(new(1, 2, 3), it.Position);
        it.LocalPosition = new(30, 40, 0);
        Quarters(new TolmiraJumpTo(1, default, 9, 3), () => 0);
        Assert.Equal(default, it.LocalPosition);
        Quarters(new TolmiraBezierTo(1, new(new(0, 10, 0), new(10, 10, 0), new(10, 0, 0))), () => 0);
        Assert.Equal(new(10, 0, 0), it.LocalPosition);
        Quarters(new TolmiraBezierBy(1, new(new(0, 10, 0), new(10, 10, 0), new(10, 0, 0))).Reverse(), () => 0);
        Assert.Equal(default, it.LocalPosition);
    }

    [Fact]
    public void Turns_and_scales()
    {
        Assert.Equal([0, 37, 90, 143, 180], Quarters(new TolmiraRotateTo(1, 0, 0, 180), () => MathF.Round(it.LocalAngles.Z)));
        Quarters(new TolmiraRotateBy(1, 0, 0, 540), () => 0);
        Assert.Equal(1, MathF.Abs(it.LocalRotation.W), 0.0001f);

        it.LocalScale = new(2, 2, 1);
        var grow = new TolmiraScaleBy(1, 1.5f);
        Quarters(grow, () => 0);
        Assert.Equal(new(3, 3, 1.5f), it.LocalScale);
        Quarters(grow.Reverse(), () => 0);
        Assert.Equal(2, it.LocalScale.X, 0.0001f);
        Assert.True(Quarters(new TolmiraEaseBackOut(new TolmiraScaleTo(1, 0)), () => it.LocalScale.X)[2] < 0);
        Assert.Throws<NotImplementedException>(() => new TolmiraScaleTo(1, 0).Reverse());
    }

    [Fact]
    public void The_whirl_comes_in_and_widens_at_the_end()
    {
        it.RunAction(new TolmiraRotateMoveRoundTo(1, 1, 3, new(10, 0, 0), 0, 90));
        var radii = Enumerable.Range(0, 101).Select(_ =>
        {
            stage.Step(0.01f);
            return Vector3.Distance(it.LocalPosition, new(10, 0, 0));
        }).ToArray();
        Assert.Equal(3, radii[0], 0.03f);
        Assert.Equal(1, radii.Min(), 0.03f);
        Assert.InRange(Array.IndexOf(radii, radii.Min()), 83, 87);
        Assert.Equal(1.45f, radii[100], 0.05f);
    }

    [Fact]
    public void Fades_stop_at_a_group_and_figures_fade_through_it()
    {
        WorldImage picture = new(), child = new();
        var group = new SceneObject("Group") { new FadeGroup { Alpha = 0.2f }, new SceneObject("Child") { child } };
        it.Add(picture);
        it.Add(group);
        Quarters(new TolmiraFadeOut(1), () => 0);
        Assert.Equal((0, 0, 1), (picture.Color.A, group.Get<FadeGroup>()!.Alpha, child.Color.A));
        Quarters(new TolmiraSpineFadeIn(1).Reverse(), () => 0);
        Assert.Equal(0, child.Color.A);

        picture.Tint = new(0, 0, 1, 0.5f);
        Assert.Equal(new Color(0.5f, 0, 0.5f), Quarters(new TolmiraTintTo(1, 1, 0, 0), () => picture.Tint)[2]);
    }

    [Fact]
    public void Words_fade_apart_from_the_picture_behind_them()
    {
        var (picture, words) = (it.Add(new WorldImage()), it.Add(new Text()));
        it.setTextOpacity(0.5f);
        Assert.Equal([0.5f, 0.375f, 0.25f, 0.125f, 0], Quarters(new TolmiraFontFadeTo(1, 0), () => words.Color.A));
        Assert.Equal(1, picture.Color.A);
    }

    [Fact]
    public void A_blink_ends_as_it_began_unless_it_is_stopped()
    {
        var picture = it.Add(new WorldImage());
        it.RunAction(new TolmiraBlink(1, 2));
        Assert.Equal("01011", string.Concat(new[] { 0, 0.4f, 0.1f, 0.4f, 0.1f }.Select(seconds =>
        {
            stage.Step(seconds);
            return picture.Visible ? 1 : 0;
        })));
        var blink = it.RunAction(new TolmiraBlink(1, 1));
        stage.Step(0.1f, times: 2);
        picture.StopAction(blink);
        stage.Step(2);
        Assert.False(picture.Visible);
    }
}
