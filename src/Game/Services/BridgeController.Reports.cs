namespace Tolmira;

/// <summary>What only a phone's services could do. Each method just says to the log that it was asked.</summary>
public partial class BridgeController
{
    public void ShowNative() => TolmiraDebug.LogFormat("NATIVE -----x- show");
    public void HideNative() => TolmiraDebug.LogFormat("NATIVE -----x- hide");
    public void LoadNative(int id) => TolmiraDebug.LogFormat("NATIVE -----x- load{0}", id);

    public void PublishHighScore(int score) => TolmiraDebug.LogFormat("=====Publish Score:{0}Success=====", score);
    public void ShowLeaderBoard() => TolmiraDebug.LogFormat("=====Show Leaderboard success!=====");
    public void CheckTutComplete() => TolmiraDebug.LogFormat("=====Tuturial success!=====");
}
