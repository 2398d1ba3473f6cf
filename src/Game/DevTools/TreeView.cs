/*
 * Shows JSON in a fixed number of text rows, over a flat list of the lines that are unfolded at
 * present. Show or Refresh rebuilds that list through Unfold, and Scroll then writes the visible
 * part of it into the rows. A press chooses a line, opens or closes its branch and refreshes. So a
 * change to the tree or to the open branches is seen only after Refresh, while moving on needs
 * Scroll alone.
 */
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A tree of JSON to look into. A press opens or closes a branch, the wheel moves on.</summary>
public sealed class TreeView : Component, IEveryFrame
{
    const float LineHeight = 38, LetterWidth = 14.5f;
    const int LinesPerNotch = 3;

    /// <summary>
    /// Parent is the branch that holds the member, Value is null for a member without one, and
    /// Depth is 0 for the members of the tree itself.
    /// </summary>
    sealed record Line(TolmiraJSONObject Parent, string Key, TolmiraJSONObject? Value, int Depth);

    readonly List<Line> lines = [];
    /// <summary>
    /// Holds what the open branches contain (their o), not the JSON objects around it. It outlives
    /// Refresh, so a branch stays open while its content is the same object.
    /// </summary>
    readonly HashSet<object> open = [];
    Text[] rows = [];
    TolmiraJSONObject? tree;
    /// <summary>
    /// The index in lines of the top row, and the number of letters that fit into a row without
    /// indent.
    /// </summary>
    int first, letters;

    /// <summary>The member that was pressed last: the branch that holds it, and its name there; null before any was pressed.</summary>
    public (TolmiraJSONObject Parent, string Key)? Chosen { get; set; }

    /// <summary>Makes a tree of names and values.</summary>
    public static TolmiraJSONObject Tree(params IEnumerable<(string Key, object? Value)> members)
    {
        var tree = TolmiraJSONObject.CreateDict();
        foreach (var (key, value) in members)
            tree.Add(key, value);
        return tree;
    }

    public static TolmiraJSONObject Tree<T>(IEnumerable<T> items, Func<T, string> key, Func<T, object?> value) =>
        Tree(items.Select(item => (key(item), value(item))));

    public static TolmiraJSONObject List(IEnumerable<string> items)
    {
        var list = TolmiraJSONObject.CreateList();
        foreach (var item in items)
            list.Add(item);
        return list;
    }

    /// <summary>
    /// Ten rows give a height of 10 * 38 + 40 = 420, with 20 left free above and below. A width of
    /// 580 has room for 580 / 14.5 = 40 letters.
    /// </summary>
    public static SceneObject Layout(float width, int rows)
    {
        var view = new TreeView { rows = new Text[rows], letters = (int)(width / LetterWidth) };
        var height = rows * LineHeight + 40;
        var list = Well("Tree", width, height);
        for (var i = 0; i < rows; i++)
        {
            // The copy is needed because all handlers would share the loop's own variable, which
            // equals the number of rows once the loop has ended.
            var (row, button) = (i, new Button());
            button.Clicked += () => view.Press(row);
            list.Add(Box($"Line {i}", width - 50, LineHeight, Words("", 27, align: Align.Left).Take(out view.rows[i]).At(Left))
                .With(new Image { Color = White with { A = 0 } }).With(button).At(Top, 0, -20 - (i + 0.5f) * LineHeight));
        }
        return list.With(view);
    }

    public void Show(TolmiraJSONObject? tree)
    {
        // Showing the same tree again keeps the open branches, the choice and the place; only
        // another tree starts afresh.
        if (this.tree != tree)
        {
            (this.tree, Chosen, first) = (tree, null, 0);
            open.Clear();
        }
        Refresh();
    }

    /// <summary>Shows the tree anew, because something in it has changed.</summary>
    public void Refresh()
    {
        lines.Clear();
        Unfold(tree, 0);
        // Moves by nothing, but fills the rows and pulls the top line back if the list has become
        // shorter.
        Scroll(0);
    }

    public void EveryFrame()
    {
        // A positive wheel moves towards the start. Fractions of a line are cut off: 1 moves three
        // lines, 0.5 only one.
        if (Input.Wheel != 0)
            Scroll(-(int)(Input.Wheel * LinesPerNotch));
    }

    void Press(int row)
    {
        if (first + row >= lines.Count)
            return;
        var line = lines[first + row];
        Chosen = (line.Parent, line.Key);
        // Remove tells whether the branch was open: if so it is now closed, otherwise it is added.
        // Values without members are only chosen.
        if (line.Value is { count: > 0, o: { } branch } && !open.Remove(branch))
            open.Add(branch);
        Refresh();
    }

    /// <summary>
    /// Adds a line for each member, and right after it the members of that member if it is open, so
    /// the list is in the order of display. Elements of a list get their index as key. A branch
    /// without a list skips the second loop, since a comparison with null is false.
    /// </summary>
    void Unfold(TolmiraJSONObject? branch, int depth)
    {
        if (branch is null)
            return;
        foreach (var (key, value) in branch.dict ?? new())
            Add(key, value);
        for (var i = 0; i < branch.list?.Count; i++)
            Add($"{i}", branch[i]);

        void Add(string key, TolmiraJSONObject? value)
        {
            lines.Add(new(branch, key, value, depth));
            if (value?.o is { } held && open.Contains(held))
                Unfold(value, depth + 1);
        }
    }

    void Scroll(int by)
    {
        // With 30 lines and 10 rows the top line stays within 0 to 20. With fewer lines than rows
        // the upper limit would be negative, which Clamp rejects, hence the Max.
        first = Math.Clamp(first + by, 0, Math.Max(0, lines.Count - rows.Length));
        for (var i = 0; i < rows.Length; i++)
        {
            var line = lines.ElementAtOrDefault(first + i);
            // Each level is indented by 38, a little over two and a half letters of 14.5, so three
            // letters are taken off for it.
            rows[i].Value = line is null ? "" : OneLine(Written(line), letters - 3 * line.Depth);
            // Key and parent must both match, for the same key can occur in several branches.
            rows[i].Color = line is not null && Chosen is { } chosen && line.Key == chosen.Key && line.Parent == chosen.Parent ? Berry : Brown;
            rows[i].Object.Parent!.Get<Button>()!.Interactable = line is not null;
            rows[i].Object.At(Left, (line?.Depth ?? 0) * LineHeight);
        }
    }

    static string OneLine(string text, int most)
    {
        // Line ends go first, so that the length is measured on the text that is shown. A text
        // that is cut has one character more than the limit, the ellipsis.
        text = text.ReplaceLineEndings(" ");
        return text.Length <= most ? text : text[..most] + "…";
    }

    /// <summary>
    /// A closed branch with three members reads "+ items (3)", an open one "- items (3)". The count
    /// is tested before the plain value, so an empty branch says "none"; a missing value or one
    /// without text says "null".
    /// </summary>
    string Written(Line line) => line.Value switch
    {
        { count: > 0 and var count, o: { } branch } => $"{(open.Contains(branch) ? "-" : "+")} {line.Key} ({count})",
        { count: 0 } => $"{line.Key}: none",
        var value => $"{line.Key}: {value?.s ?? "null"}",
    };
}
