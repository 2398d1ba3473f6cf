namespace Tolmira;

public enum LoadingAnimType { LoadingAnim, MapSwitchAnim }

/// <summary>The loading screen: one for the whole run, over every change of scene.</summary>
public class LoadingTips : Component
{
    static readonly StageLocal<LoadingTips?> instance = new();

    public ProgressBar? progressBar;

    public static LoadingTips? Instance => instance.Value;

    public void Show(bool showProgress, Action? animFinish, LoadingAnimType animType) => animFinish?.Invoke();
}
