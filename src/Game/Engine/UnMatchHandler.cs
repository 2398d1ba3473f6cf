namespace Tolmira;

public class UnMatchHandler
{
    public void UnmatchAll(GridModel grid) { }
}
