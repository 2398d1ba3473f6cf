using Tolmira.Tests;

namespace Tolmira.Bench;

/// <summary>Levels one after the other, as a player plays them: what the pools still have to make, and what never comes back to them.</summary>
static class PoolGrowth
{
    const int Levels = 8, Retries = 8;
    const float Frame = 1f / 60;

    public static IEnumerable<Result> Measure()
    {
        using var stage = new RunningStage(Game.Options with { Seed = 1 });
        Until(stage, static () => Scenes.Current == nameof(SceneType.HomeScene) && !GameManager.Instance.HasLoadingScene);
        stage.Step(Frame, 120);

        var lost = 0;
        for (var level = 1; level <= Levels; level++)
        {
            Play(stage, level);
            GameManager.Instance.ReturnHomeScene();
            Until(stage, static () => Scenes.Current == nameof(SceneType.LoadingScene));
            lost += Pools.Sum(static pool => pool.countActive);
            Until(stage, static () => !GameManager.Instance.HasLoadingScene);
        }
        yield return new($"lost in {Levels} levels", lost, "objects", AtMost: 0);

        var made = new int[Retries + 1];
        for (var retry = 1; retry <= Retries; retry++)
        {
            Play(stage, Levels);
            made[retry] = Pools.Sum(static pool => pool.countAll);
        }
        yield return new("in all pools after the second try of a level", made[2], "objects");
        // One great blast may want more than there are; what grows with each try is never given back.
        yield return new($"of {Retries - 2} further tries, those that made more", Enumerable.Range(3, Retries - 2).Count(retry => made[retry] > made[retry - 1]), "tries", AtMost: 2);
    }

    static IReadOnlyCollection<GameObjectPool> Pools => GameObjectPoolManager.Instance!.Pools;

    static void Play(RunningStage stage, int level)
    {
        UserConfig.Instance.LevelPlay = level;
        GameManager.Instance.GotoLevelScene(level);
        Until(stage, static () => !GameManager.Instance.HasLoadingScene);
        new LevelPlayer(stage, LevelController.Current!, level).PlayAll(best: true);
    }

    static void Until(RunningStage stage, Func<bool> reached)
    {
        while (!reached()) stage.Step(Frame);
    }
}
