namespace Tolmira;

/// <summary>
/// A start booster that comes along into a play. It stays in the stock until the board has it and the first move is made: a play
/// that ends before, in whatever way, has cost nothing.
/// </summary>
/// <param name="IsFree">Whether the booster cost nothing when it was chosen. Then it stays free, however late the first move comes.</param>
/// <param name="IsWon">Whether an advert has put the booster into the stock just for this play.</param>
public sealed record ChosenBooster(Booster Booster, bool IsFree = false, bool IsWon = false)
{
    public bool IsOnBoard { get; set; }

    public bool Costs => IsWon || !IsFree && !Booster.IsFree;
}
