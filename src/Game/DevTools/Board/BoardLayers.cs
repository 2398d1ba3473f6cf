namespace Tolmira;

/// <summary>
/// The layers that the board's view has anything on, and two that only developers see. What lies on a locked or hidden one can't be edited.
/// </summary>
sealed class BoardLayers(Grid grid)
{
    const string Paths = "Paths", Walls = "Walls";
    const string Stays = "stays", Breaks = "breaks";

    static readonly FigureKind wallFigure = new()
    {
        ShownAt = 1, Looks = [new(Stays, "ui/badge-red"), new(Breaks, "ui/badge-green")], Moves = [Motions.Rests],
    };

    readonly HashSet<string> locked = [];
    SceneObject? guides;

    public void Fill(PropertyLayersView list)
    {
        string[] names = [.. Enum.GetNames<GridHolderType>().Where(name => Holder(name) is { ChildCount: > 0 }), Paths, Walls];
        list.SetView(names, [.. names.Select(name => Holder(name)?.Active == true)], [.. names.Select(locked.Contains)], Show, Lock);
    }

    /// <summary>Whether the layer that the view lies in can be seen and changed.</summary>
    public bool IsOpen(ItemView view) => view is { Exists: true, Object.Parent: { Active: true } holder } && !locked.Any(name => Holder(name) == holder);

    SceneObject? Holder(string name) => grid.Object.Child(name + "_Holder");

    void Lock(string name, bool on)
    {
        if (!on)
            locked.Remove(name);
        else
            locked.Add(name);
    }

    void Show(string name, bool on)
    {
        if (name == Paths)
            ShowPaths(on);
        else if (name == Walls)
            ShowWalls(on);
        else
            Holder(name)?.Active = on;
    }

    /// <summary>Shows or hides the ways of pieces: where they drop in, an arrow for every step down a path, and where the path ends.</summary>
    void ShowPaths(bool on)
    {
        guides.Living?.Destroy();
        if (!on)
            return;
        grid.GetHolder(GridHolderType.Guides).Add(guides = new("Paths"));
        foreach (var cell in grid.model.AllCells().Where(static cell => cell is { enable: true, isShaft: false }))
        {
            if (cell.HasGenerator)
                guides.Add(Mark("ui/badge-green", cell, -0.5f));
            else if (cell.prev is not null)
                guides.Add(Mark("ui/arrow", cell, -0.5f, 0.2f));
            if (cell.next is null)
                guides.Add(Mark("ui/badge-red", cell, 0.5f));
        }
    }

    /// <summary>Shows or hides every wall by itself, a breakable one in green. On the board itself walls are parts of long lines.</summary>
    void ShowWalls(bool on)
    {
        foreach (var wall in grid.model.borders.Values.SelectMany(static line => line.Values))
        {
            var lies = wall.key1 % 2 != 0;
            if (!on)
            {
                grid.AddBorderView(wall, null);
                continue;
            }
            var figure = new SceneObject("Wall", new(wall.key2 / 2f, wall.key1 / 2f, -0.5f)) { wallFigure.Make("Figure") };
            figure.LocalScale = lies ? new(1, 0.2f, 1) : new(0.2f, 1, 1);
            var view = figure.Add(new BorderView { model = wall });
            view.UpdateSkin(wall.IsSteady ? Stays : Breaks);
            grid.AddBorderView(wall, view);
        }
    }

    static SceneObject Mark(string picture, CellModel cell, float along, float size = 0.4f) =>
        new SceneObject("Mark", new(cell.col + cell.direction.X * along, cell.row + cell.direction.Y * along, 0))
        {
            LocalScale = new(size, size, 1), LocalAngles = new(0, 0, DirectionGuide.AngleOf(cell.direction)),
        }.With(Picture(picture));

    static WorldImage Picture(string path) => new() { Sprite = Assets.Sprite(path) };
}
