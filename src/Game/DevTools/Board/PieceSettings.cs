using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The panel that a long press on a cell opens: hits, kind, colour and state of a piece, or the hits of what lies over or below it.
/// </summary>
sealed class PieceSettings : Component
{
    const float Width = 390, Row = 74;

    /// <summary>The kinds that a piece can become: those on a single cell whose template brings no view of its own.</summary>
    static readonly ElementType[] kinds =
        [.. from kind in ItemKinds.All.OfType<ElementKind>() where kind is { Size: null, BringsView: false } select kind.Type];

    static readonly ElementColor[] colours = Enum.GetValues<ElementColor>();

    readonly List<(SceneObject Row, Text Value, Func<ItemModel, object?> Read)> rows = [];
    Text title = null!;
    ItemView view = null!;

    public static SceneObject Layout()
    {
        var settings = new PieceSettings();
        return Panel("PieceSettings", Width, 440,
            Words("", 30, width: Width - 150, shrinks: true).At(Top, 0, -52).Take(out settings.title),
            settings.Setting("Hits", static it => it.hp, settings.Hit),
            settings.Setting(
                "Kind", Piece(static it => it.type), settings.Become(static (it, by) => ElementModel.Create(Next(kinds, it.type, by), 0, it.color))),
            settings.Setting("Colour", Piece(static it => it.color), settings.Become(static (it, by) => Make(it, it.subType, Next(colours, it.color, by)))),
            settings.Setting("State", Piece(static it => it.subType), settings.Become(static (it, by) => Make(it, Math.Max(0, it.subType + by), it.color))),
            CloseButton(settings.Close, 80)).Hidden().With(settings);
    }

    public void Open(ItemView view)
    {
        this.view = view;
        Object.Active = true;
        title.Value = view.model.name;
        foreach (var (row, value, read) in rows)
            (row.Active, value.Value) = (read(view.model) is not null, $"{read(view.model)}");
    }

    public void Close() => Object.Active = false;

    SceneObject Setting(string name, Func<ItemModel, object?> read, Action<int> change)
    {
        var row = Box(name, Width, Row,
            Words(name, 27, width: 100, align: Align.Left).At(-110, 0),
            RoundButton("ui/sign-left", () => change(-1), 60).At(-30, 0),
            Words("", 27, width: 100, shrinks: true).At(58, 0).Take(out Text value),
            RoundButton("ui/sign-right", () => change(1), 60).At(146, 0)).At(Top, 0, -125 - rows.Count * Row);
        rows.Add((row, value, read));
        return row;
    }

    void Hit(int by)
    {
        view.model.hp += by;
        if (view.model.isDead)
        {
            Close();
            BoardTool.TakeOff(view);
            return;
        }
        view.OnHPChange();
        Open(view);
    }

    /// <summary>Changes a piece by making it anew, since its rules hang on its kind, colour and state.</summary>
    Action<int> Become(Func<ElementModel, int, ElementModel> made) => by =>
    {
        if (view is not Element { element: { isRanged: false } old })
            return;
        var piece = made(old, by);
        Engine.Instance.ReplaceElement(old, piece, true, true);
        if (LevelController.Current?.GetElementView(piece.row, piece.col) is { } shown)
            Open(shown);
    };

    static Func<ItemModel, object?> Piece(Func<ElementModel, object> read) => item => item is ElementModel piece ? read(piece) : null;

    static ElementModel Make(ElementModel like, int subType, ElementColor color) => ElementModel.Create(like.type, subType, color, like.hp);

    static T Next<T>(T[] all, T now, int by) => all[(Array.IndexOf(all, now) + by + all.Length) % all.Length];
}
