namespace Tolmira;

/// <summary>The tutorial that runs, and the cells that it has in hand.</summary>
public class TutorialManager : Component
{
    static readonly StageLocal<TutorialManager?> instance = new();

    public static TutorialManager? Instance { get => instance.Value; protected set => instance.Value = value; }

    /// <summary>Empty outside tutorials.</summary>
    public readonly List<CellModel> CtrlList = [];

    public void CheckActive(bool firstTime) { }
    public void TutorialDone() { }
}
