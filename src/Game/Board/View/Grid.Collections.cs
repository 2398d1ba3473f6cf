using System.Numerics;

namespace Tolmira;

/// <summary>
/// The collectibles under the cells, by row and column of their lowest left cell. While a belt moves several of them, one may reach
/// a cell that another has not left yet: it waits under a temporary key. So does a mouse above a toy.
/// </summary>
public partial class Grid
{
    const string Temporary = "_temp";
    const float MiceDepth = 0.2f;

    readonly Dictionary<string, Collection> collections = [];

    void InitCollections() => model.collections.ForEach(CreateCollection);

    public void CreateCollection(CollectionModel collection)
    {
        if (collection.GetResource() is not { } resource)
            return;
        var key = Key(collection.row, collection.col);
        if (collections.ContainsKey(key))
            throw new ArgumentException($"Grid: there is a collection at {key} already.");

        var (name, scale) = Measure(collection.type, collection.rowSpan, collection.colSpan, collection.dir, resource);
        var made = AssetUtility.CreateCollection((collection.type == CollectionType.Antique ? "Elements/" : "Collections/") + name);
        made.Name = $"{name}.{key}";
        GetHolder(GridHolderType.Conveyors).Add(made);
        made.LocalPosition = new(
            collection.col + collection.colSpan * 0.5f - 0.5f, collection.row + collection.rowSpan * 0.5f - 0.5f,
            collection.type == CollectionType.Mice ? MiceDepth : 0);
        made.LocalAngles = new(
            0, 0, DirectionUtil.v2ToDir(collection.dir) switch { Direction.Left => 90, Direction.Right => 270, Direction.Down => 180, _ => 0 });
        made.LocalScale = collection.type == CollectionType.Mice ? Vector3.Zero : new(scale, 1);
        // Mice and antiques show only when something has been opened over them.
        if (collection.type is CollectionType.Mice or CollectionType.Antique)
            made.Active = false;
        collections[key] = made.Add(new Collection { model = collection });
    }

    public Collection? GetCollection(CollectionModel model) => FindKey(model, model.row, model.col) is { } key ? collections[key].Living : null;

    /// <summary>Forgets a mouse that runs off; its object stays.</summary>
    public void TryRemoveMouseCollection(CollectionModel model)
    {
        if (FindKey(model, model.row, model.col) is { } key)
            collections.Remove(key);
    }

    public void RemoveCollection(string key) => collections.Remove(key);

    public void MoveCollection(CollectionModel model, int originRow, int originCol, int newRow, int newCol)
    {
        if (FindKey(model, originRow, originCol) is not { } origin || !collections.Remove(origin, out var view))
            return;
        var key = Key(newRow, newCol);
        while (collections.ContainsKey(key))
            key += Temporary;
        collections[key] = view;
        (view.model.row, view.model.col) = (newRow, newCol);
        Rename(view, key);
    }

    /// <summary>Gives moved collectibles a plain key in place of their temporary one, if that is free now that the whole belt has moved.</summary>
    public void RefreshMovedCollections()
    {
        foreach (var key in collections.Keys.Where(key => key.EndsWith(Temporary)).ToList())
        {
            var (plain, view) = (key.Replace(Temporary, ""), collections[key]);
            if (!collections.TryAdd(plain, view))
                continue;
            collections.Remove(key);
            Rename(view, plain);
        }
    }

    /// <summary>The key of a collectible at a place, plain or temporary; null when it has no view there.</summary>
    string? FindKey(CollectionModel model, int row, int col) =>
        collections.FirstOrDefault(entry => entry.Value.model == model && entry.Key.Replace(Temporary, "") == Key(row, col)).Key;

    static string Key(int row, int col) => $"{row}_{col}";

    static void Rename(Collection view, string key)
    {
        if (view.Exists)
            view.Object.Name = $"{view.model.GetResource()}.{key}";
    }

    /// <summary>The template of a collectible, and the scale that makes it cover its cells once it is turned.</summary>
    internal static (string name, Vector2 scale) Measure(CollectionType type, int rowSpan, int colSpan, Vector2 dir, string resource)
    {
        if (type == CollectionType.ToyUnicorn)
            return MeasureUnicorn(rowSpan, colSpan, resource);
        var native = type == CollectionType.ToyDuck ? 3 : 1.63f;
        var cells = new Vector2(colSpan, rowSpan) / native;
        return (resource, DirectionUtil.v2ToDir(dir) is Direction.Left or Direction.Right ? new(cells.Y, cells.X) : cells);
    }

    /// <summary>The template and the scale of a toy unicorn, which is drawn for four proportions.</summary>
    static (string name, Vector2 scale) MeasureUnicorn(int rowSpan, int colSpan, string resource)
    {
        int longer = Math.Max(rowSpan, colSpan), shorter = Math.Min(rowSpan, colSpan);
        var (suffix, scale) = ((float)longer / shorter) switch
        {
            > 0.99f and < 1.01f => ("1x1", shorter * 0.2f),
            > 1.99f and < 2.01f => ("1x2", shorter * 0.5f),
            > 1.49f and < 1.51f => ("2x3", shorter * 0.25f),
            > 1.3233334f and < 1.3433334f => ("3x4", 1f),
            _ => ("", 1f),
        };
        return (resource + suffix, new(scale, scale));
    }
}
