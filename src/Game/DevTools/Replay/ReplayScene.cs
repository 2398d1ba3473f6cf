namespace Tolmira;

/// <summary>A test page that shows the last play recorded under --dev, step by step or by the clock.</summary>
static class ReplayScene
{
    public static readonly TestScene Replay = new("Replay", ReplayView.Layout)
    {
        ["It runs, or stands still"] = static scene => Find(scene).Switch(),
        ["A step on"] = static scene => Find(scene).NextStep(),
        ["A step back"] = static scene => Find(scene).PriorStep(),
        ["From the beginning"] = static scene => Find(scene).StartGameReplay(),
        ["It ends"] = static scene => Find(scene).StopGameReplay(),
        ["Twice as fast, up to eight times"] = static scene => Find(scene).PlaySpeed = Find(scene).PlaySpeed is >= 8 ? 1 : Find(scene).PlaySpeed * 2,
    };

    static ReplayView Find(TestScene scene) => scene.Find<ReplayView>();
}
