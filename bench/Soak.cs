namespace Tolmira.Bench;

/// <summary>The robot plays hundreds of levels in a row in their real scene, and goes from one to the next by itself.</summary>
static class Soak
{
    const int Levels = 500;
    const float Frame = 1f / 30, LongestLevel = 600;

    public static IEnumerable<Result> Measure()
    {
        using var stage = new RunningStage(Game.Options with { Seed = 1 });
        var errors = new List<string>();
        Log.Written += (kind, text, trace) =>
        {
            if (kind >= LogKind.Error) errors.Add($"{text}\n{trace}");
        };
        while (Scenes.Current != nameof(SceneType.HomeScene) || GameManager.Instance.HasLoadingScene) stage.Step(Frame);

        var user = UserConfig.Instance;
        var last = GameConfig.Instance.levelIdList[^1];
        float round = 0, longestMove = 0, longestBonus = 0;
        long halfWay = 0;
        GameManager.Instance.GotoLevelScene(user.LevelPlay);
        new SceneObject("Robot").Add(new LevelRobot { stepTime = 0 }).Play();
        for (var played = 1; played <= Levels; played++)
        {
            var number = user.LevelPlay;
            var scene = PlayOne();
            if (user.LevelPlay == number) user.LevelPlay++;         // lost: all levels shall be seen, and a puzzle may take hundreds of plays
            if (user.LevelPlay > last) user.LevelPlay = 1;
            while (LevelController.Current == scene) Step();
            if (played == Levels / 2) halfWay = GC.GetTotalMemory(forceFullCollection: true);       // every pool has met its needs by then
        }
        foreach (var error in errors.Distinct()) Console.Error.WriteLine(error);

        yield return new("levels in a row", Levels, "");
        yield return new("won", 100.0 * user.Star / Levels, "%");
        yield return new("errors in the log", errors.Count, "", AtMost: 0);
        yield return new("the longest move", longestMove, "s");
        yield return new("the longest bonus", longestBonus, "s");
        yield return new("memory at the end, to that half-way", (double)GC.GetTotalMemory(forceFullCollection: true) / halfWay, "times", AtMost: 1.1);

        void Step()
        {
            stage.Step(Frame);
            round = Engine.Instance is { isRoundRunning: true } ? round + Frame : 0;
            if (LevelController.Current is { PlayStep: LevelPlayStep.JammingTime }) longestBonus = Math.Max(longestBonus, round);
            else longestMove = Math.Max(longestMove, round);
        }

        // Plays one level until the robot has won it or has no moves left.
        LevelController PlayOne()
        {
            for (var time = 0f; time < LongestLevel; time += Frame)
            {
                Step();
                if (LevelController.Current is { } scene && (scene.PlayStep > LevelPlayStep.Playing || scene.level.moves <= 0 && !Engine.Instance.isRoundRunning))
                    return scene;
            }
            throw new InvalidOperationException($"Level {user.LevelPlay} does not end.");
        }
    }
}
