namespace Tolmira;

/// <summary>What a book asks for. Play collects nothing for books, so <see cref="numCollected"/> stays 0.</summary>
public class BookTargetData
{
    public bool beCollected;
    public ElementColor color;
    public int numRequire, numCollected;
    public ElementModel? model;
}
