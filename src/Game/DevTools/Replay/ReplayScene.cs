namespace Tolmira;

/// <summary>A test page that shows the last play recorded under --dev, step by step or by the clock.</summary>
static class ReplayScene
{
    public static readonly TestScene Replay = new("Replay", ReplayView.Layout)
    {
        ["It runs"] = static _ => View.Continue(),
        ["It stands still"] = static _ => View.Pause(),
        ["A step on"] = static _ => View.NextStep(),
        ["A step back"] = static _ => View.PriorStep(),
        ["From the beginning"] = static _ => View.StartGameReplay(),
        ["It ends"] = static _ => View.StopGameReplay(),
        ["Twice as fast, up to eight times"] = static _ => View.PlaySpeed = View.PlaySpeed is >= 8 ? 1 : View.PlaySpeed * 2,
    };

    static ReplayView View => ReplayView.Instance!;
}
