/*
 * Compares the processor time of a frame in the game with that of a plain Raylib loop drawing the
 * same quads. Each round first runs the stage, where Probe counts frames, takes the time and
 * captures the last picture, and then hands that picture to RunBareLoop. The two open their
 * windows one after the other and use the same warm-up and number of frames, without which the
 * ratio would mean little. Measure keeps the best time of each and yields the results.
 */
using Raylib_cs;

namespace Tolmira.Bench;

/// <summary>
/// A level in full swing in a real window, beside a bare loop that sends the very same quads straight to the graphics library. The window is small:
/// where a processor stands in for the graphics card, filling pixels would hide the difference.
/// </summary>
static class BusyLevel
{
    /// <summary>
    /// The first 600 frames aren't timed, the next 1,500 are, and all of it is done three times.
    /// </summary>
    const int Width = 480, Height = 270, WarmUp = 600, Frames = 1_500, Rounds = 3;

    /// <summary>
    /// An iterator: the measuring starts when the caller asks for the first result, and all rounds
    /// are over before it gets one.
    /// </summary>
    public static IEnumerable<Result> Measure()
    {
        // Infinity lets the first round's time win in Math.Min.
        double stage = double.PositiveInfinity, bare = double.PositiveInfinity;
        Picture? picture = null;
        for (var round = 0; round < Rounds; round++)
        {
            (var seconds, picture) = RunStage();
            // The lowest time counts, since other work on the machine tends to add to a
            // measurement.
            stage = Math.Min(stage, seconds);
            bare = Math.Min(bare, RunBareLoop(picture));
        }
        // A quad has four corners.
        yield return new("a busy level: quads a frame", picture!.Quads.Length / 4, "");
        yield return new("a busy level: draw calls", picture.Calls, "", AtMost: 15);
        yield return new("a busy level: processor time of a frame", stage * 1000, "ms");
        yield return new("the same quads sent straight to Raylib", bare * 1000, "ms");
        // Stage time over bare time: 3 ms beside 2.4 ms would give 1.25, within the limit of 1.5.
        yield return new("a busy level: times the bare loop", stage / bare, "", AtMost: 1.5);
    }

    /// <summary>What one frame has drawn: corners in order, and how many neighbouring quads lie on which sheet.</summary>
    sealed record Picture(Vertex[] Quads, List<(Sheet? Sheet, int Quads)> Runs, int Calls);

    static (double Seconds, Picture Picture) RunStage()
    {
        // The fixed seed and the new, empty data folder keep saved data and chance from changing
        // what is measured.
        using var stage = new RunningStage(Game.Options with
        {
            FirstScene = "Busy",
            Seed = 1,
            DataFolder = Directory.CreateTempSubdirectory("bench-").FullName,
            Scenes = new Dictionary<string, Func<SceneObject[]>> { ["Busy"] = Level },
        });
        var probe = new Probe();
        stage.Post(() => new SceneObject("Probe") { probe }.Keep());
        // Returns after the probe has called Desktop.Quit; until then its Seconds and Picture
        // aren't set.
        stage.Run();
        Directory.Delete(stage.Options.DataFolder!, recursive: true);
        return (probe.Seconds, probe.Picture!);
    }

    /// <summary>
    /// Builds 120 cells of three layers each, five particle bursts and 30 buttons with words.
    /// </summary>
    static SceneObject[] Level()
    {
        string[] jellies = ["red", "yellow", "blue", "green", "pink", "purple"];
        var board = new SceneObject("Board");
        // Twelve columns and ten rows, centred on the origin: cell 37 is in column 1 and row 3, at
        // (−4.5, −1.5).
        for (var cell = 0; cell < 120; cell++)
        {
            // The motion begins and ends at −5, so that it repeats without a jump.
            var jelly = new FigureData([new("body")], [new("body", "body", Shows: "body")], [new Skin("default").Put("body", "body", "board/jelly-" + jellies[cell % jellies.Length])],
                [new Motion("sway", 1).Turn("body", Curve.Line((0, -5), (0.5f, 5), (1, -5)))]);
            var piece = new Figure { Data = jelly };
            piece.Play("sway", loops: true);
            board.Add(new SceneObject("Cell", new(cell % 12 - 5.5f, cell / 12 - 4.5f, 0))
            {
                new WorldImage { Sprite = Assets.Sprite("board/carpet-15") },
                new SceneObject("Piece", new(0, 0, -1)) { piece },
                new SceneObject("Cover", new(0, 0, -2)) { new WorldImage { Sprite = Assets.Sprite("board/chain-red") } },
            });
        }
        // Five emitters at x from −4 to 4, with 500 particles in their bursts together. They last
        // as long as the emitter's cycle, so the number stays high.
        for (var i = 0; i < 5; i++)
            board.Add(new SceneObject("Sparks", new(i * 2 - 4, 0, -3))
            {
                new Particles { Sprite = Assets.Sprite("board/jelly-yellow"), Burst = 100, Loops = true, Duration = 1, Life = new(1, 1), Size = new(0.1f, 0.3f), Speed = new(1, 5), Layer = "AboveGrid" },
            });
        var canvas = new SceneObject("UI") { new LayoutRect(), new Canvas { Layer = "AboveGrid", Order = 1 } };
        // Two columns at x −800 and 800, with 15 rows 64 apart, which leaves 4 between buttons 60
        // high. Button 7 is at (800, −258).
        for (var i = 0; i < 30; i++)
            canvas.Add(new SceneObject("Button")
            {
                new LayoutRect { Anchored = new(i % 2 * 1600 - 800, i / 2 * 64 - 450), SizeOffset = new(200, 60) }, new Tolmira.Stage.Image { Sprite = Assets.Sprite("ui/card") },
                new SceneObject("Words") { new LayoutRect { SizeOffset = new(200, 60) }, new Text { Value = $"Moves {i}", Outline = new(0.3f, 0.1f, 0.3f) } },
            });
        return [new("Camera", new(0, 0, -50)) { new Tolmira.Stage.Camera() }, board, canvas];
    }

    /// <summary>Measures the processor time of a frame from inside the game, and keeps what the last one has drawn.</summary>
    sealed class Probe : Component, IEveryFrame
    {
        int frames;
        TimeSpan start;

        public double Seconds { get; private set; }
        public Picture? Picture { get; private set; }

        public void EveryFrame()
        {
            if (++frames == 2)                          // the first frame runs before there is a window
            {
                Desktop.FrameRate = int.MaxValue;
                Raylib.SetWindowSize(Width, Height);
            }
            // From this call, number 600, to the one numbered 2,100 exactly 1,500 frames pass. The
            // time is that of the whole process, with all its threads.
            if (frames == WarmUp) start = Environment.CpuUsage.TotalTime;
            if (frames < WarmUp + Frames) return;
            Seconds = (Environment.CpuUsage.TotalTime - start).TotalSeconds / Frames;
            // Comes after Seconds is set, so that the cost of capturing isn't measured.
            Picture = Capture();
            Desktop.Quit();
        }

        /// <summary>
        /// Draws the stage once more into a brush of its own, at the window's density, since the
        /// quads are needed as data. The number of draw calls is the window's own.
        /// </summary>
        Picture Capture()
        {
            var stage = RunningStage.Current;
            var brush = new Brush { Density = stage.Window!.Density };
            stage.Arrange().Draw(brush);
            var (drawn, arranged) = (brush.Vertices.ToArray(), new Vertex[brush.Vertices.Length]);
            // Puts the corners into the order of the batches. The runs listed below hold only
            // counts, so they fit the corners in this order alone.
            brush.Batches.Arrange(drawn, arranged);
            return new(arranged, [.. Enumerable.Range(0, brush.Batches.Count).Select(i => (brush.Batches.SheetOf(i), brush.Batches.QuadsOf(i)))], stage.Window.DrawCalls);
        }
    }

    static double RunBareLoop(Picture picture)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(Width, Height, "Bare loop");
        // Loads each sheet once, however many runs use it. It has to follow InitWindow, as
        // textures need the graphics context.
        var textures = picture.Runs.Select(run => run.Sheet).OfType<Sheet>().Distinct().ToDictionary(sheet => sheet, Load);
        var start = TimeSpan.Zero;
        for (var frame = 0; frame < WarmUp + Frames; frame++)
        {
            // Frames count from 0 here, so 600 to 2,099 are timed, again 1,500.
            if (frame == WarmUp) start = Environment.CpuUsage.TotalTime;
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
            // Goes on through all runs of a frame: runs of 3 and 2 quads send corners 0 to 11 and
            // 12 to 19.
            var at = 0;
            foreach (var (sheet, quads) in picture.Runs)
            {
                // Quads without a sheet use Raylib's default texture.
                Rlgl.SetTexture(sheet == null ? Rlgl.GetTextureIdDefault() : textures[sheet].Id);
                Rlgl.Begin(DrawMode.Quads);
                for (var end = at + quads * 4; at < end; at++) Send(picture.Quads[at]);
                Rlgl.End();
            }
            Raylib.EndDrawing();
        }
        // Read before the textures are unloaded, which must happen while the window is still open.
        var seconds = (Environment.CpuUsage.TotalTime - start).TotalSeconds / Frames;
        foreach (var texture in textures.Values) Raylib.UnloadTexture(texture);
        Raylib.CloseWindow();
        return seconds;
    }

    static void Send(in Vertex corner)
    {
        // The lowest byte is red and the highest alpha: 0x80402010 is sent as 0x10, 0x20, 0x40,
        // 0x80.
        Rlgl.Color4ub((byte)corner.Color, (byte)(corner.Color >> 8), (byte)(corner.Color >> 16), (byte)(corner.Color >> 24));
        Rlgl.TexCoord2f(corner.Uv.X, corner.Uv.Y);
        // Scales from 1920 × 1080 to the small window, a quarter each way, and turns y over, as
        // Raylib counts it from the top: (960, 810) becomes (240, 67.5).
        Rlgl.Vertex2f(corner.At.X * (Width / 1920f), Height - corner.At.Y * (Height / 1080f));
    }

    static unsafe Texture2D Load(Sheet sheet)
    {
        // Four bytes a pixel are expected. The array is pinned while Raylib uploads it; the image
        // is not unloaded, because its memory belongs to .NET.
        var pixels = sheet.ReadWhole();
        fixed (byte* data = pixels)
        {
            var texture = Raylib.LoadTextureFromImage(new() { Data = data, Width = sheet.Width, Height = sheet.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
            // Trilinear filtering blends between mipmaps, so they have to be made first.
            Raylib.GenTextureMipmaps(ref texture);
            Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
            return texture;
        }
    }
}
