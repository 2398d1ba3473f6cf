namespace Tolmira;

/// <summary>What a book asks for, and how much of that it has.</summary>
public class BookTargetData
{
    public bool beCollected;
    public ElementColor color;
    public int numRequire, numCollected;
    public ElementModel? model;
}
