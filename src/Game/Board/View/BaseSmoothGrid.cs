using System.Numerics;

namespace Tolmira;

/// <summary>
/// A layer with rounded outer and filled inner corners: one piece on each corner between cells, chosen by which of the four
/// cells around it take part (1 up left, 2 up right, 4 down left, 8 down right).
/// </summary>
public abstract class BaseSmoothGrid
{
    /// <summary>Where a cell lies, seen from a corner between cells; the cell's bit in the corner's code is 1 shifted by this value.</summary>
    public enum LocationDivision { UpLeft, UpRight, DownLeft, DownRight }

    readonly Dictionary<GridPosition, ItemView> itemViews = [];
    readonly Dictionary<Vector2, int> smoothAssetIDs = [];          // corners: x is the row, y the column
    readonly Dictionary<Vector2, SceneObject> smoothViews = [];

    protected abstract SceneObject? Holder { get; }

    /// <summary>The template of the piece on a corner between cells, by the corner's code of 1 to 15.</summary>
    protected abstract string GetAssetPath(int code);

    protected virtual void PlayAnimation(SceneObject piece) { }

    /// <summary>Hides the view's own figure and draws the layer's corners round its cell instead.</summary>
    public void AddView(GridPosition position, ItemView view)
    {
        if (position.row == -1 || position.col == -1 || !itemViews.TryAdd(position, view))
            return;
        view.childNode.Living?.Active = false;
        UpdateView(position);
    }

    public void RemoveView(GridPosition position)
    {
        if (itemViews.Remove(position))
            UpdateView(position);
    }

    public void UpdateView(GridPosition position)
    {
        var (row, col) = position;
        UpdateSmoothView(new(row + 0.5f, col - 0.5f), position, LocationDivision.DownRight);
        UpdateSmoothView(new(row + 0.5f, col + 0.5f), position, LocationDivision.DownLeft);
        UpdateSmoothView(new(row - 0.5f, col - 0.5f), position, LocationDivision.UpRight);
        UpdateSmoothView(new(row - 0.5f, col + 0.5f), position, LocationDivision.UpLeft);
    }

    /// <summary>Whether the view counts at a corner between cells; its flags are named after where it lies, seen from the corner.</summary>
    static bool CornerActive(ItemView view, LocationDivision side) => side switch
    {
        LocationDivision.UpLeft => view.leftUpActive,
        LocationDivision.UpRight => view.rightUpActive,
        LocationDivision.DownLeft => view.leftDownActive,
        _ => view.rightDownActive,
    };

    void UpdateSmoothView(Vector2 corner, GridPosition cell, LocationDivision side)
    {
        var bit = 1 << (int)side;
        var code = smoothAssetIDs.GetValueOrDefault(corner) & ~bit;
        if (itemViews.TryGetValue(cell, out var view) && CornerActive(view, side))
            code |= bit;
        smoothAssetIDs[corner] = code;
        if (smoothViews.GetValueOrDefault(corner).Living is { } piece)
            Redraw(piece, code);
        else if (code != 0 && AssetUtility.InstantiatePrefab(GetAssetPath(code)) is { } made)
        {
            Holder?.Add(made);
            made.LocalPosition = new(corner.Y, corner.X, 0);
            made.Active = true;
            PlayAnimation(made);
            smoothViews[corner] = made;
        }
    }

    void Redraw(SceneObject piece, int code)
    {
        var template = code == 0 ? null : AssetUtility.InstantiatePrefab(GetAssetPath(code), instantiate: false);
        piece.Active = template is not null;
        if (template is null)
            return;
        piece.Get<WorldImage>()?.Sprite = template.Get<WorldImage>()?.Sprite;
        PlayAnimation(piece);
    }
}
