namespace Tolmira;

/// <summary>The train rolls on for the tickets that it has collected.</summary>
public partial class Engine
{
    bool TryRollToyTrain()
    {
        if (grid.trainModel is not { ticketCount: > 0 } train || !train.IsActive())
            return false;
        Begin(new TrainRollingCmd());
        return true;
    }
}
