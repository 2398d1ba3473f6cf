namespace Tolmira;

/// <summary>Tells at the loading bar what is being done in the house, with a new line every two seconds. Most loads end before the first.</summary>
public class RandomLoadingTips : Component
{
    const float First = 0.6f, TipSeconds = 2;
    const string English = "en";

    static readonly StageLocal<Dictionary<string, string[]>> tips = new(static () =>
        GameConfig.ReadRows("LoadingTips", "[RandomLoadingTips] Init Config")
            .ToDictionary(static entry => entry.key, static entry => entry.row.Texts("tips").ToArray()));

    int tip = TolmiraFastRandom.Looks.Next(100);

    /// <summary>The tips in each language, by the language's code.</summary>
    public static IReadOnlyDictionary<string, string[]> All => tips.Value;

    protected override void WhenEnabled() => StartRoutine(Tell(Object.Get<ProgressBar>()!));

    IEnumerator<Wait> Tell(ProgressBar bar)
    {
        bar.SetNoticeText("");
        yield return Wait.Seconds(First);
        for (var lines = All[English]; ; tip += TolmiraFastRandom.Looks.Next(1, lines.Length))
        {
            bar.SetNoticeText(lines[tip % lines.Length]);
            yield return Wait.Seconds(TipSeconds);
        }
    }
}
