namespace Tolmira;

/// <summary>Two cells joined as if they were neighbours: for falling pieces, or for what a conveyor carries.</summary>
public class Portal(int id)
{
    public readonly int id = id;
    public CellModel? teleIn, teleOut;
}
