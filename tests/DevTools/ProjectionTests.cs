namespace Tolmira.Tests;

public class ProjectionTests
{
    /// <summary>A plane that leans by 60° is met over twice the length.</summary>
    [Theory]
    [InlineData(0, 10, 10)]
    [InlineData(60, 20, 10)]
    [InlineData(-60, 20, 10)]
    public void A_square_is_drawn_longer_on_a_leaning_plane(float lean, float high, float wide)
    {
        using var stage = new RunningStage(new() { Strict = true });
        var image = Open(lean);
        Assert.Equal(
            $"{high:0.0} {wide:0.0} {high:0.0} {wide:0.0}",
            string.Join(' ', image.LengthInfoArr.Select(static text => $"{float.Parse(text.Value.Split(' ')[1]):0.0}")));
        Assert.All(image.pointInfoArr, static text => Assert.Equal(90, float.Parse(text.Value.Split(' ')[1]), 0.01f));
    }

    [Fact]
    public void What_is_thrown_beyond_the_plane_is_an_error_and_leaves_nothing_drawn()
    {
        using var stage = new RunningStage(new() { Strict = true });
        var image = Open(60);
        stage.Step(0);
        List<string> errors = [];
        Log.Written += (kind, text, _) => errors.AddRange(kind == LogKind.Error ? [text] : []);
        image.planeSize = 19;
        image.test();
        stage.Step(0);
        Assert.Single(errors);
        Assert.Null(image.Object.Child("resultGo"));
    }

    static EditorTransformImage Open(float lean)
    {
        var page = TestScenes.Named("Projection")!.Open();
        page.Child("Source")!.LocalAngles = default;
        page.Child("Target")!.LocalAngles = new(lean, 0, 0);
        var image = page.Get<EditorTransformImage>()!;
        image.test();
        return image;
    }
}
