using System.Diagnostics;
using Tolmira.Tests;

namespace Tolmira.Bench;

/// <summary>
/// The largest board that the picture holds, in its real scene: at rest, and in the busiest moment there is, when two colour bombs are
/// swapped and everything goes at once. That moment is played in memory, where the game is measured alone, and in a window.
/// </summary>
static class FullBoard
{
    const int Level = 1, Rows = 9, Cols = 12;
    const int WarmUp = 2000, RestFrames = 5000, BusyFrames = 180;
    const float Frame = 1f / 60;

    public static IEnumerable<Result> Measure()
    {
        double game, bytes;
        using (var stage = new RunningStage(Options(null)))
        {
            var board = AddPlayer();
            while (!board.IsOpen) stage.Step(Frame);
            stage.Step(Frame, WarmUp);
            (game, bytes) = MeasureFrames(stage, RestFrames);
            yield return new("12 × 9 board at rest: allocated per frame", bytes, "bytes", AtMost: 0);
            yield return new("12 × 9 board at rest: the game", game, "ms a frame");

            for (var round = 0; round < 4; round++)             // the first ones warm up
            {
                board.Swap();
                (game, _) = MeasureFrames(stage, BusyFrames);
                while (Engine.Instance.isRoundRunning) stage.Step(Frame);
            }
            yield return new("two colour bombs: the game", game, "ms a frame", AtMost: 4);
        }

        var folder = Directory.CreateTempSubdirectory("tolmira-bench");
        using (var stage = new RunningStage(Options(folder.FullName)))
        {
            var board = AddPlayer();
            board.PlaysInWindow = true;
            stage.Run();
            foreach (var (what, frames, processor) in board.Seen)
            {
                yield return new(what + ": drawing, all threads", processor / BusyFrames - game, "ms a frame");
                yield return new(what + ": frames in a window", BusyFrames / frames.Sum(), "a second", AtLeast: 58);
                yield return new(what + ": the slowest frame of twenty", frames.Order().ElementAt(BusyFrames * 19 / 20) * 1000, "ms");
            }
        }
        folder.Delete(recursive: true);
    }

    static StageOptions Options(string? folder) => Game.Options with { Seed = 1, DataFolder = folder };

    static Player AddPlayer()
    {
        var home = new SceneObject("Player");
        home.Keep();
        return home.Add(new Player());
    }

    static (double Milliseconds, double Bytes) MeasureFrames(RunningStage stage, int frames)
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        stage.Step(Frame, frames);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        return (time / frames, (double)(GC.GetAllocatedBytesForCurrentThread() - bytes) / frames);
    }

    /// <summary>Starts the game, enters a level and deals it a full board without a match.</summary>
    sealed class Player : Component
    {
        static readonly string map = $"moves: 99\ntargets: 1 Jelly\ndrops: r b g y\nboard:\n {Row("v")}\n" + string.Concat(Enumerable.Repeat($" {Row("*")}\n", Rows));

        public bool IsOpen, PlaysInWindow;
        public readonly List<(string What, double[] Frames, double Processor)> Seen = [];

        static string Row(string mark) => string.Join(' ', Enumerable.Repeat(mark, Cols));

        protected internal override void WhenStarted() => StartRoutine(Play());

        public void Swap()
        {
            var (level, engine) = (LevelController.Current!, Engine.Instance);
            CellModel left = engine.grid.GetCellAt(Rows / 2, Cols / 2 - 1)!, right = engine.grid.GetCellAt(Rows / 2, Cols / 2)!;
            foreach (var cell in (CellModel[])[left, right])
                engine.ReplaceElement(cell.element!, ElementModel.CreateBomb(BombType.Color, ElementColor.None), true, true);
            (level.swapActiveCell, level.swapPassiveCell) = (left, right);
            level.DoSwap();
        }

        IEnumerator<Wait> Play()
        {
            yield return Wait.Until(() => Scenes.Current == nameof(SceneType.HomeScene) && !GameManager.Instance.HasLoadingScene);
            yield return Wait.Seconds(2);                                       // the screen comes in
            var full = Boards.Json(LevelMap.Read(Level, map).seeds)["seeds"];
            var targets = GameConfig.Instance.GetLevel(Level)!.targets;
            targets.Clear();
            targets.Add(new(ItemType.Element, (int)ElementType.Jelly, 9999, ElementColor.Red));
            GameManager.Instance.GotoLevelScene(Level);
            while (LevelController.Current is not { PlayStep: LevelPlayStep.Playing })
            {
                GameConfig.Instance.GetLevel(Level)!.SetSeeds(full);            // or loading would read the level's own boards
                yield return Wait.Frame;
            }
            yield return Wait.Seconds(2);
            IsOpen = true;
            if (!PlaysInWindow)
                yield break;
            foreach (var what in (string[])["warming up", "at rest", "two colour bombs"])
            {
                if (what != "at rest")
                    Swap();
                var frames = new double[BusyFrames];
                var start = Environment.CpuUsage.TotalTime;
                for (var frame = 0; frame < BusyFrames; frame++)
                {
                    yield return Wait.Frame;
                    frames[frame] = Clock.RealDelta;
                }
                if (what != "warming up")
                    Seen.Add((what, frames, (Environment.CpuUsage.TotalTime - start).TotalMilliseconds));
                yield return Wait.Until(() => !Engine.Instance.isRoundRunning);
            }
            Desktop.Quit();
        }
    }
}
