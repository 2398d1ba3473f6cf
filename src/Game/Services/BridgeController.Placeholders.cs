namespace Tolmira;

/// <summary>
/// What the services of a phone would do here. Nobody calls these yet: each says so to the log, and grants its reward at once.
/// </summary>
public partial class BridgeController
{
    public bool IsFreeContinue { get => Store.Int("IsFreeContinue") == 1; set => Store.Set("IsFreeContinue", value ? 1 : 0); }
    public int levelconditional { get => Store.Int("LevelConditional"); set => Store.Set("LevelConditional", value); }

    // Only texts are collected with an event.
    public void TrackingDataGame(string eventName, string name, int value) { }
    public void TrackingDataGame(string eventName, string name, float value) { }

    public void ShowBannerAd() => TolmiraDebug.Log("=====Banner Show success!=====");
    public void HideBannerAD() => TolmiraDebug.Log("=====Banner Hide success!=====");

    public void ShowNative(int id) => TolmiraDebug.Log("NATIVE -----x- show");
    public void HideNative(int id) => TolmiraDebug.Log("NATIVE -----x- hide");
    public void LoadNative(int id) => TolmiraDebug.Log($"NATIVE -----x- load{id}");

    public void ShareGame(Action? onRewarded) => Grant("Share", onRewarded);
    public void ShowSocialPage(Action? onRewarded) => Grant("Show Social Page", onRewarded);
    public void ShowPhotoPage(Action? onRewarded) => Grant("Show Photo Page", onRewarded);
    public void ShowNewsPage(Action? onRewarded) => Grant("Show News Page", onRewarded);

    public void PublishHighScore(int score) => TolmiraDebug.Log($"=====Publish Score:{score}Success=====");
    public void ShowLeaderBoard() => TolmiraDebug.Log("=====Show Leaderboard success!=====");
    public void Moregames() => TolmiraDebug.Log("=====Show Moregames success!=====");
    public void ShowWebsite() => TolmiraDebug.Log("=====Show Website success!=====");
    public void CheckTutComplete(bool isComplete) => TolmiraDebug.Log("=====Tuturial success!=====");

    static void Grant(string what, Action? onRewarded)
    {
        TolmiraDebug.Log($"====={what} Success=====");
        onRewarded?.Invoke();
    }
}
