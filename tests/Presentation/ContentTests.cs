namespace Tolmira.Tests.Presentation;

/// <summary>What the tables of content promise is there.</summary>
public class ContentTests
{
    [Fact]
    public void Every_picture_of_every_figure_exists()
    {
        using var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true });
        var missing = BoardItems.Kinds.SelectMany(kind => kind.Value.Pictures
            .Where(picture => Assets.Sprite(picture) == null).Select(picture => $"{kind.Key}: {picture}"));
        Assert.Equal([], missing);
    }

    [Fact]
    public void Every_template_can_be_made_and_has_its_pictures()
    {
        using var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true });
        var broken = Game.Options.Templates.SelectMany(table => table.Keys)
            .Where(path => Assets.Template(path) is not { } template
                || template.GetAllBelow<Particles>(inactive: true).Any(particles => particles.Sprite == null));
        Assert.Equal([], broken);
    }

    [Fact]
    public void What_moves_by_itself_plays_without_a_fault()
    {
        using var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true });
        foreach (var path in ((IEnumerable<string>)[.. BoardItems.Templates.Keys, .. BoardFurniture.Templates.Keys, .. BoardEffects.Templates.Keys])) Assets.Make(path);
        stage.Step(0.1f, times: 30);
    }
}
