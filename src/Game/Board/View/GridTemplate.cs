namespace Tolmira;

/// <summary>The template of an empty board's view.</summary>
public static class GridTemplate
{
    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = new Dictionary<string, Func<SceneObject>>
    {
        ["Level/Grid/Grid"] = () => new("Grid") { new Grid { tilesTexture = Assets.Texture("board/floor") }, new TouchArea(), new TouchSimulator() },
    };
}
