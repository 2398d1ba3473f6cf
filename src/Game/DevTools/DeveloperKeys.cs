namespace Tolmira;

/// <summary>What keys do under --dev, in every scene.</summary>
public sealed class DeveloperKeys : Component, IEveryFrame
{
    static readonly (Key Key, Action Does)[] keys =
    [
        (Key.F1, static () => TestScenes.Open()),
        (Key.F2, FrameRates.Next),
        (Key.F3, BoardPanel.Toggle),
        (Key.F4, ProfilePanel.Toggle),
        (Key.F5, CheckLangConfig.Toggle),
        (Key.A, CaptrueTool.Begin),
        (Key.KeypadEnter, UserConfig.Erase),
    ];

    protected override void WhenCreated() => Object.Keep();
    protected override void WhenStarted() => Log.Write(LogKind.Info, "Press A for a picture. The readme tells of more keys.");

    public void EveryFrame()
    {
        if (!GameManager.Instance.isLaunched) return;
        foreach (var (key, does) in keys)
            if (Input.Pressed(key)) does();
    }
}
