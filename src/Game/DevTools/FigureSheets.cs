using System.Numerics;

namespace Tolmira;

/// <summary>
/// Draws pages to judge figures and effects by, and saves each as a picture: every figure in all its skins, every motion and effect as a film strip
/// on the board's tiles. <c>./play --sheets FOLDER</c> draws them, after the sheets of all single pictures.
/// </summary>
public sealed class FigureSheets : Component, IEveryFrame
{
    const float Cell = 1.14f, Row = 1.2f, Left = -11.9f, Middle = 0.1f, Top = 6.1f;
    const int Rows = 11, Frames = 8, Columns = 18;

    static readonly Color ink = new(0.36f, 0.17f, 0.07f);

    /// <summary>A row of cells, with a function for each that makes what stands there.</summary>
    /// <param name="Apart">How many seconds older an effect is than in the cell before; 0 for figures, which are posed.</param>
    sealed record Strip(string Name, IReadOnlyList<Func<SceneObject?>> Cells, float Apart = 0, float Size = 1);

    readonly Queue<(string Name, Strip[] Strips)> pages = new();
    readonly List<(float Due, Func<SceneObject?> Make, Vector3 At, float Size)> waiting = [];
    string name = "";
    SceneObject? page;
    float time, length;
    bool saved;

    public required string Folder { get; init; }

    public static SceneObject[] Scene(string folder) =>
    [
        new("Camera", new(0, 0, -50)) { new Camera { Back = new(1, 0.95f, 0.86f) } },
        new("Sheets") { new FigureSheets { Folder = folder } },
    ];

    protected override void WhenStarted()
    {
        Directory.CreateDirectory(Folder);
        Add("skins", 1, BoardItems.Kinds.SelectMany(kind => kind.Value.Looks.Chunk(Columns).Select(looks => new Strip(
            Short(kind.Key), [.. looks.Select(look => Posed(kind.Value, look.Name, null, 0))],
            Size: kind.Value.ShownAt / Math.Max(kind.Value.Cells.X, 1)))));
        var shown = new HashSet<Motion>();
        Add("motions", 2, BoardItems.Kinds.SelectMany(kind => kind.Value.Data.Motions.Where(shown.Add).Select(motion => new Strip(
            Short(kind.Key) + "\n" + motion.Name,
            [
                .. Enumerable.Range(0, Frames).Select(frame =>
                    Posed(kind.Value, kind.Value.LookFor(motion.Name), motion.Name, motion.Length * frame / (Frames - 1))),
            ],
            Size: 0.7f * kind.Value.ShownAt / Math.Max(kind.Value.Cells.X, 1)))));
        Add("effects", 2, BoardEffects.Templates.Keys.Select(path => new Strip(
            Short(path), [.. Enumerable.Repeat(() => Assets.Make(path), Frames)], 0.08f, SizeOf(path))));
    }

    /// <summary>The size at which an effect is drawn: large ones are shown smaller, so that neighbours stay visible.</summary>
    static float SizeOf(string path)
    {
        var template = Assets.Template(path)!;
        var largest = template.GetBelow<BoneFollower>(inactive: true).Exists
            ? 14                    // a beam, whose ends fly over the whole board
            : template.GetAllBelow<Particles>(inactive: true).Max(particles => (float?)Math.Max(particles.Size.Max, particles.Radius * 2)) ?? 1;
        return Math.Min(1, 1.5f / largest);
    }

    static string Short(string path) => path[(path.LastIndexOf('/') + 1)..];

    static Func<SceneObject?> Posed(FigureKind kind, string look, string? motion, float time) => () =>
    {
        var made = kind.Make(look);
        var figure = made.Get<Figure>()!;
        figure.FirstSkin = look;
        if (motion != null) figure.Pose(motion, time);
        made.LocalPosition = new Vector3((Vector2.One - kind.Cells) / 2 / Math.Max(kind.Cells.X, 1), 0);
        return made;
    };

    void Add(string kind, int across, IEnumerable<Strip> strips)
    {
        var number = 0;
        foreach (var some in strips.Chunk(Rows * across)) pages.Enqueue(($"{kind}-{++number:00}", some));
    }

    public void EveryFrame()
    {
        time += Clock.Delta;
        for (var i = waiting.Count - 1; i >= 0; i--)
            if (time >= waiting[i].Due)
            {
                Put(waiting[i].Make, waiting[i].At, waiting[i].Size);
                waiting.RemoveAt(i);
            }
        if (page.Exists && time < length) return;
        if (page.Exists && !saved)
        {
            saved = true;
            RunningStage.Current.SavePicture(Path.Combine(Folder, name + ".png"));
            return;
        }
        page.Living?.Destroy();
        if (pages.TryDequeue(out var next)) Show(next.Name, next.Strips);
        else Desktop.Quit();
    }

    void Show(string name, Strip[] strips)
    {
        this.name = name;
        page = new(name);
        (time, length, saved) = (0, 0.05f, false);
        for (var i = 0; i < strips.Length; i++)
        {
            var strip = strips[i];
            var left = i < Rows ? Left : Middle;
            var y = Top - i % Rows * Row;
            page.Add(new SceneObject("Name", new(left + 1, y, -2)) { new WorldText { Value = strip.Name, Size = 0.2f, Color = ink } });
            for (var cell = 0; cell < strip.Cells.Count; cell++)
            {
                var at = new Vector3(left + 2.6f + cell * Cell, y, 0);
                var tile = new SceneObject("Tile", at with { Z = 1 }) { new WorldImage { Sprite = Tile(cell % 2) } };
                tile.LocalScale = new(Cell, Cell, 1);
                page.Add(tile);
                waiting.Add((strip.Apart * (strip.Cells.Count - cell), strip.Cells[cell], at, strip.Size));
            }
            length = Math.Max(length, strip.Apart * (strip.Cells.Count + 1));
        }
    }

    void Put(Func<SceneObject?> make, Vector3 at, float size)
    {
        if (make() is not { } made) return;
        var place = new SceneObject("Cell", at) { made };
        made.LocalScale = new(size, size, 1);
        place.LocalScale = new(Cell, Cell, 1);
        page!.Add(place);
    }

    internal static Sprite? Tile(int odd) =>
        Assets.Texture("board/floor") is { } floor ? new(floor, new(3 + odd * 312, 3 + odd * 312, 100, 100), new(0.5f, 0.5f)) : null;
}
