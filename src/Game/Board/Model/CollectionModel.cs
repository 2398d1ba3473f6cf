using System.Numerics;

namespace Tolmira;

/// <summary>A collectible hidden under one or more cells until everything that covers it is gone.</summary>
public class CollectionModel
{
    CollectionConfig conf = new();

    /// <summary>The cells whose cover is still to be cleared.</summary>
    readonly HashSet<GridPosition> cellPos = [];

    /// <summary>Whether the collectible has left the board. Its cells still name it, and may be covered anew.</summary>
    public bool isCollected;

    /// <summary>The lowest row and column that the collectible covers.</summary>
    public int row { get; set; }
    public int col { get; set; }
    public GridPosition pos => new(row, col);

    /// <summary>For developers: what the board's tools call the collectible, by where it lies now.</summary>
    public string name => $"Collection.{row}_{col}";

    public CollectionType type => conf.type;
    public Vector2 dir { get => conf.dir; set => conf.dir = value; }
    public int rowSpan { get => conf.rowSpan; set => conf.rowSpan = value; }
    public int colSpan { get => conf.colSpan; set => conf.colSpan = value; }
    public OccurrenceType occurrence { get => conf.occurrence; set => conf.occurrence = value; }

    public static CollectionModel Create(CollectionConfig conf, List<List<CellModel?>> cells)
    {
        var model = new CollectionModel();
        model.Init(conf, cells);
        return model;
    }

    public void Init(CollectionConfig conf, List<List<CellModel?>> cells)
    {
        this.conf = conf;
        row = conf.row;
        col = conf.col;
        cellPos.Clear();
        for (var r = Math.Max(row, 0); r < row + rowSpan && r < cells.Count; r++)
            for (var c = Math.Max(col, 0); c < col + colSpan && c < cells[r].Count; c++)
                if (cells[r][c] is { } cell && IsCoveredBy(cell))
                    cellPos.Add(new(r, c));
    }

    /// <summary>Notes that a cell has lost its cover; true when the collectible has no cover left.</summary>
    public bool CleanAddition(CellModel? cell)
    {
        if (cell == null)
            return false;
        cellPos.Remove(cell.pos);
        return isCollected = type is CollectionType.ToyUnicorn or CollectionType.ToyDuck or CollectionType.Antique && cellPos.Count == 0;
    }

    /// <summary>Notes the new cell of an antique that has moved.</summary>
    public void RefreshName()
    {
        if (type != CollectionType.Antique)
            return;
        cellPos.Clear();
        cellPos.Add(pos);
    }

    /// <summary>The template of the collectible's view; null for kinds that have none.</summary>
    public string? GetResource() => type switch
    {
        CollectionType.ToyUnicorn or CollectionType.ToyDuck or CollectionType.Mice => type.ToString(),
        CollectionType.Antique => "SpineAntique",
        _ => null,
    };

    bool IsCoveredBy(CellModel cell) => type switch
    {
        CollectionType.ToyUnicorn or CollectionType.ToyDuck => cell.HasAddition,
        CollectionType.Antique => cell.element is { isAntiqueBox: true },
        _ => false,
    };
}
