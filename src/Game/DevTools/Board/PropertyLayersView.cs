using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// A list of layers, each with a tick, which shows and hides it, and a lock. The row "ALL" switches those below it. Rows have the names of their
/// layers, spare ones are called "Item".
/// </summary>
public sealed class PropertyLayersView : Component
{
    const float Width = 380, RowHeight = 40, MarkSize = 30;

    sealed record Row(SceneObject Object, Text TextName, Toggle ToggleEye, Toggle ToggleLock);

    readonly List<Row> rows = [];
    IReadOnlyList<string> names = [];
    Action<string, bool>? onEyeChanged, onLockChanged;

    public static SceneObject Layout() => Box("Layers", Width, 0).With(new PropertyLayersView());

    public void SetView(
        IReadOnlyList<string> names, IReadOnlyList<bool> eyes, IReadOnlyList<bool> locks,
        Action<string, bool>? onEyeChanged, Action<string, bool>? onLockChanged)
    {
        this.names = names;
        while (rows.Count <= names.Count)
            AddRow();
        Fill(0, "ALL", !eyes.Contains(false), !locks.Contains(false));
        for (var i = 0; i < names.Count; i++)
            Fill(i + 1, names[i], eyes[i], locks[i]);
        for (var i = 0; i < rows.Count; i++)
            (rows[i].Object.Active, rows[i].Object.Name) = i <= names.Count ? (true, rows[i].TextName.Value) : (false, "Item");
        Object.Get<LayoutRect>()!.SizeOffset = new(Width, (names.Count + 1) * RowHeight);
        (this.onEyeChanged, this.onLockChanged) = (onEyeChanged, onLockChanged);
    }

    void AddRow()
    {
        var index = rows.Count;
        var row = Box("Row", Width, RowHeight,
            Words("", 26, width: 260, align: Align.Left, shrinks: true).At(Left, 140, 0).Take(out Text name),
            Mark("ui/tick", on => Changed(index, on, static row => row.ToggleEye, onEyeChanged)).At(Right, -90, 0).Take(out Toggle eye),
            Mark("ui/lock", on => Changed(index, on, static row => row.ToggleLock, onLockChanged)).At(Right, -40, 0).Take(out Toggle closed));
        Object.Add(row.At(Top, 0, -(index + 0.5f) * RowHeight));
        rows.Add(new(row, name, eye, closed));
    }

    void Fill(int index, string name, bool eye, bool closed) =>
        (rows[index].TextName.Value, rows[index].ToggleEye.IsOn, rows[index].ToggleLock.IsOn) = (name, eye, closed);

    void Changed(int index, bool on, Func<Row, Toggle> of, Action<string, bool>? tell)
    {
        for (var i = index == 0 ? 1 : index; i <= (index == 0 ? names.Count : index); i++)
        {
            of(rows[i]).IsOn = on;
            tell?.Invoke(names[i - 1], on);
        }
    }

    static SceneObject Mark(string sign, Action<bool> changed)
    {
        var toggle = new Toggle(changed);
        return Picture("ui/checkbox", MarkSize + 6, MarkSize + 6, Picture(sign, MarkSize).At(0, 0).Take(out toggle.mark)).With(toggle);
    }

    sealed class Toggle(Action<bool> changed) : Button
    {
        public SceneObject mark = null!;

        public bool IsOn { get => mark.Active; set => mark.Active = value; }

        protected override void WhenCreated()
        {
            Object.Get<Image>()!.Catches = true;
            Clicked += () => changed(IsOn = !IsOn);
        }
    }
}
