using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The latest lines of the log, on a test scene whose steps have no other sign of life.</summary>
sealed class Report : Component
{
    const int Lines = 8;

    readonly Queue<string> lines = [];
    Text text = null!;

    public static SceneObject Layout(float width, float height)
    {
        var report = new Report();
        return Well("Report", width, height, Words("", 28, width: width - 60, align: Align.Left).Take(out report.text)).With(report);
    }

    public void Say(string line)
    {
        lines.Enqueue(line);
        if (lines.Count > Lines)
            lines.Dequeue();
        text.Value = string.Join('\n', lines);
    }

    protected override void WhenEnabled() => Log.Written += Hear;
    protected override void WhenDisabled() => Log.Written -= Hear;

    void Hear(LogKind kind, string line, string trace)
    {
        if (!line.StartsWith(TestScenes.Place))             // where the mouse can press is no news here
            Say(line);
    }
}
