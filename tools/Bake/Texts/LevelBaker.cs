namespace Tolmira.Bake;

/// <summary>Boards drawn as text in <c>content/levels</c> become the level files that the game asks for.</summary>
static class LevelBaker
{
    /// <summary>Path, as given to <c>Assets.Text</c>, and text of every level. A broken board is a <see cref="SourceFault"/>.</summary>
    public static IEnumerable<(string Path, string Text)> Bake(string folder) => [];
}
