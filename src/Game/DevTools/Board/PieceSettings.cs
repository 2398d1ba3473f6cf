using static Tolmira.Kit;

namespace Tolmira;

/// <summary>What a long press opens: hits, kind, colour and state of a piece, or the hits of what lies over or below it.</summary>
sealed class PieceSettings : Component
{
    const float Width = 390, Row = 74;

    /// <summary>Those that stand on a single cell.</summary>
    static readonly ElementType[] kinds = [.. ItemKinds.All.OfType<ElementKind>().Where(static kind => kind is { Size: null, BringsView: false }).Select(static kind => kind.Type)];
    static readonly ElementColor[] colours = Enum.GetValues<ElementColor>();

    readonly List<(SceneObject Row, Text Value, Func<string> Read)> rows = [];
    Text title = null!;
    ItemView view = null!;

    public static SceneObject Layout()
    {
        var settings = new PieceSettings();
        return Panel("PieceSettings", Width, 440,
            Words("", 30, width: Width - 150, shrinks: true).At(Top, 0, -52).Take(out settings.title),
            settings.Setting("Hits", () => $"{settings.view.model.hp}", settings.Hit),
            settings.Setting("Kind", () => $"{settings.Piece?.type}", by => settings.Become(it => ElementModel.Create(Next(kinds, it.type, by), 0, it.color))),
            settings.Setting("Colour", () => $"{settings.Piece?.color}", by => settings.Become(it => ElementModel.Create(it.type, it.subType, Next(colours, it.color, by), it.hp))),
            settings.Setting("State", () => $"{settings.Piece?.subType}", by => settings.Become(it => ElementModel.Create(it.type, Math.Max(0, it.subType + by), it.color, it.hp))),
            CloseButton(settings.Close, 80)).Hidden().With(settings);
    }

    ElementModel? Piece => (view as Element)?.element;

    public void Open(ItemView view)
    {
        this.view = view;
        Object.Active = true;
        title.Value = view.model.name;
        foreach (var (row, value, read) in rows)
            (row.Active, value.Value) = (row == rows[0].Row || Piece is not null, read());
    }

    public void Close() => Object.Active = false;

    SceneObject Setting(string name, Func<string> read, Action<int> change)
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

    /// <summary>The piece is made anew, since its rules hang on all of this.</summary>
    void Become(Func<ElementModel, ElementModel> made)
    {
        if (Piece is not { isRanged: false } old)
            return;
        var piece = made(old);
        Engine.Instance.ReplaceElement(old, piece, true, true);
        if (LevelController.Current?.GetElementView(piece.row, piece.col) is { } shown)
            Open(shown);
    }

    static T Next<T>(T[] all, T now, int by) => all[(Array.IndexOf(all, now) + by + all.Length) % all.Length];
}
