namespace Tolmira;

/// <summary>Teleporters for falling pieces: an odd id is the entrance of a pair, the next even id its exit.</summary>
public partial class GridModel
{
    /// <summary>The teleporters of falling pieces, by the id of their entrance.</summary>
    public Dictionary<int, Portal> portals { get; } = [];

    /// <summary>The teleporter that has the id at one of its ends, made when there is none yet.</summary>
    public Portal GetPortalByTeleId(int teleId)
    {
        var id = teleId % 2 == 0 ? teleId - 1 : teleId;
        if (!portals.TryGetValue(id, out var portal))
            portals[id] = portal = new(id);
        return portal;
    }

    public Portal? GetPortalByCell(CellModel? cell) => cell is { isTeleporter: true } ? GetPortalByTeleId(cell.teleporterId) : null;

    void InitPortal(CellModel cell)
    {
        if (GetPortalByCell(cell) is not { } portal)
            return;
        if (cell.isInTeleporter)
            portal.teleIn = cell;
        else
            portal.teleOut = cell;
    }
}
