namespace Tolmira;

/// <summary>One offer of more moves after a loss: its price, and the boosters that come with it.</summary>
public class AddMovesData
{
    /// <summary>The number of failures in this play that it is for.</summary>
    public int Id;

    public int Cost, AddMove;
    public IReadOnlyList<SystemAwardItem> AddBoosters = [];
}
