namespace Tolmira;

/// <summary>Finds pictures of the house that are still loaded in a level, and those of levels at home.</summary>
public sealed class ResourceCheckManager : Singleton<ResourceCheckManager>
{
    const string OfHome = "0", Separator = "|";
    const float Settles = 3, Rests = 1;

    /// <summary>
    /// Which pictures to look for: "0" for those of the house, anything else for those of levels; then a bar, and what their names have in common.
    /// </summary>
    string textureName = "";

    int beginLevel = 1;
    bool finishCheck;
    Routine? robot;

    public bool IsWalking { get; private set; }

    /// <summary>What the last check has found.</summary>
    public IReadOnlyList<string> Misplaced { get; private set; } = [];

    /// <param name="texName">Which pictures to look for: "0|" for those of the house or "1|" for those of levels, then a part of their names.</param>
    public void Init(string texName)
    {
        textureName = texName;
        Stop();
        Check();
    }

    /// <summary>Checks the pictures in memory once the scene has come to rest.</summary>
    public void CheckTextureInMemory() => CallAfter(Settles, Check);

    /// <summary>Goes through the levels, with a check in each.</summary>
    public void RunRobot(int beginLevel)
    {
        this.beginLevel = beginLevel;
        Stop();
        robot = StartRoutine(Walk());
    }

    void Stop()
    {
        robot?.Stop();
        if (IsWalking)
            UserConfig.Instance.Visit(null);
        IsWalking = false;
    }

    void Check()
    {
        var parts = textureName.Split(Separator);
        var isHome = GameManager.Instance.isHomeScene();
        var shouldInMap = parts[0] == OfHome;
        Misplaced = textureName.Length == 0 || shouldInMap == isHome ? []
            : [.. Assets.Textures.Select(static texture => texture.Name).Where(name => name.Contains(parts[^1]))];
        foreach (var name in Misplaced)
            TolmiraDebug.LogError($"{name} should not in {(isHome ? "Map" : "Level")}.........");
        finishCheck = true;
    }

    IEnumerator<Wait> Walk()
    {
        IsWalking = true;
        for (; textureName.Length > 0 && beginLevel <= LevelSetConfig.Current.MaxOpenedLevel; beginLevel++)
        {
            finishCheck = false;
            UserConfig.Instance.Visit(beginLevel);
            GameManager.Instance.GotoLevelScene(beginLevel);
            CheckTextureInMemory();
            yield return Wait.Until(() => finishCheck);
            yield return Wait.Seconds(Rests);
        }
        Stop();
    }
}
