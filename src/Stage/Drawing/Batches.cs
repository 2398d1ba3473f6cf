using System.Numerics;

namespace Tolmira.Stage;

/// <summary>
/// Decides which quads go out together. Quads of another sheet start a new batch, unless an earlier batch has their sheet and nothing drawn in
/// between lies under them: so a row of buttons with words on them is two batches, not two for every button.
/// </summary>
sealed class Batches
{
    struct Run { public int First, Count, Next; public Vector2 Low, High; }         // neighbours of one sheet
    struct Batch { public Sheet? Sheet; public int FirstRun, LastRun, Quads; public Vector2 Low, High; }

    const int LookBack = 12;                        // batches; more costs time and hardly ever finds anything

    Run[] runs = new Run[512];
    Batch[] batches = new Batch[32];
    int runCount;
    Sheet? openSheet;
    bool open;                                      // the last run still grows

    public int Count { get; private set; }

    public Sheet? SheetOf(int batch) => batches[batch].Sheet;
    public int QuadsOf(int batch) => batches[batch].Quads;

    public void Clear()
    {
        Count = runCount = 0;
        open = false;
    }

    public void Add(Sheet? sheet, int quad, Vector2 low, Vector2 high)
    {
        if (open && (sheet == null || openSheet == null || sheet == openSheet))
        {
            openSheet ??= sheet;
            ref var run = ref runs[runCount - 1];
            run.Count++;
            run.Low = Vector2.Min(run.Low, low);
            run.High = Vector2.Max(run.High, high);
            return;
        }
        Close();
        if (runCount == runs.Length) Array.Resize(ref runs, runCount * 2);
        runs[runCount++] = new() { First = quad, Count = 1, Next = -1, Low = low, High = high };
        open = true;
        openSheet = sheet;
    }

    void Close()
    {
        if (!open) return;
        open = false;
        var index = runCount - 1;
        ref var run = ref runs[index];
        var at = Find(openSheet, run);
        if (at < 0)
        {
            if (Count == batches.Length) Array.Resize(ref batches, Count * 2);
            batches[Count++] = new() { Sheet = openSheet, FirstRun = index, LastRun = index, Quads = run.Count, Low = run.Low, High = run.High };
            return;
        }
        ref var batch = ref batches[at];
        runs[batch.LastRun].Next = index;
        batch.LastRun = index;
        batch.Sheet ??= openSheet;
        batch.Quads += run.Count;
        batch.Low = Vector2.Min(batch.Low, run.Low);
        batch.High = Vector2.Max(batch.High, run.High);
    }

    int Find(Sheet? sheet, in Run run)
    {
        for (var i = Count - 1; i >= Math.Max(0, Count - LookBack); i--)
        {
            if (sheet == null || batches[i].Sheet == null || batches[i].Sheet == sheet) return i;
            if (LiesOver(i, run)) return -1;
        }
        return -1;
    }

    bool LiesOver(int index, in Run run)
    {
        ref readonly var batch = ref batches[index];
        if (!Meet(batch.Low, batch.High, run)) return false;
        for (var i = batch.FirstRun; i >= 0; i = runs[i].Next)
            if (Meet(runs[i].Low, runs[i].High, run)) return true;
        return false;
    }

    static bool Meet(Vector2 low, Vector2 high, in Run run) => low.X < run.High.X && low.Y < run.High.Y && high.X > run.Low.X && high.Y > run.Low.Y;

    /// <summary>Puts the quads in the order of their batches.</summary>
    public void Arrange(ReadOnlySpan<Vertex> drawn, Span<Vertex> arranged)
    {
        Close();
        var to = 0;
        for (var batch = 0; batch < Count; batch++)
            for (var i = batches[batch].FirstRun; i >= 0; i = runs[i].Next)
            {
                drawn.Slice(runs[i].First * 4, runs[i].Count * 4).CopyTo(arranged[to..]);
                to += runs[i].Count * 4;
            }
    }
}
