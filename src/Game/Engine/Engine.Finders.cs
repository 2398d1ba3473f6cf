namespace Tolmira;

/// <summary>Clovers and candelabras strike what the level asks for. What that is, is settled once when the level starts.</summary>
public partial class Engine
{
    private readonly List<TargetFinder> _sharedFishFinders = [];
    private readonly List<TargetFinder> _sharedFireWorkFinders = [];

    public void InitAllTargetFinders()
    {
        _sharedFishFinders.Clear();
        _sharedFireWorkFinders.Clear();
    }
}
