namespace Tolmira;

/// <summary>The toy train of a board; every board has one, mostly without track or carriages.</summary>
public class ToyTrainModel
{
    /// <summary>Cells that the train may still advance.</summary>
    public int ticketCount;

    public bool collected;

    /// <summary>It has arrived.</summary>
    public bool win;

    public readonly LinkedList<CellModel> trainTracks = new();

    /// <summary>The head first.</summary>
    public readonly LinkedList<ElementModel> trainCarriages = new();

    public ToyTrainModel(GridModel gridModel)
    {
    }

    public bool IsActive() => trainTracks.Count > 0 && trainCarriages.Count > 0 && !collected;
}
