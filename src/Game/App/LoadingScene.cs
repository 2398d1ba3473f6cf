namespace Tolmira;

/// <summary>
/// The scene between two others. It loads the next one, fills the pools for it and reads the level's boards. Its callbacks
/// lean on nothing but the loading screen and the game manager, since they may come when this scene is gone.
/// </summary>
public class LoadingScene : Component
{
    public const string LEVEL_SCENE_WALLPAPER_HIDED = "LoadingScene_LEVEL_SCENE_WALLPAPER_HIDED";

    protected override void WhenStarted()
    {
        var target = GameManager.Instance.CurrSceneType;
        StartRoutine(OnProgress(target, Scenes.Load(target.ToString(), hold: true)));
    }

    static IEnumerator<Wait> OnProgress(SceneType target, SceneLoad load)
    {
        var screen = LoadingTips.Instance!;
        var sound = SoundManager.Instance;
        screen.SetProgressFinished(() => screen.Hide(LoadingTipsHideFinished));
        if (target == SceneType.LevelScene)
            sound?.PlayLevelStartMelody();
        while (!load.Done && load.Progress < 0.9f)
        {
            screen.SetProgress(load.Progress * 0.3f);
            yield return Wait.Frame;
        }
        screen.SetProgress(0.3f);

        var pools = GameObjectPoolManager.Instance;
        var poolShare = target == SceneType.LevelScene ? 0.68f : 0.3f;
        pools?.OnSceneLoad(target == SceneType.LevelScene ? PoolPlace.Level : PoolPlace.Map, null);
        while (pools.Exists && pools.preloadProgress != 1)
        {
            screen.SetProgress(load.Progress * (0.3f + pools.preloadProgress * poolShare));
            yield return Wait.Frame;
        }
        sound?.OnSceneSwitched(target);
        screen.SetProgress(0.98f);
        if (target == SceneType.LevelScene)
        {
            yield return Wait.Frame;
            if (!LoadLevelSeeds(UserConfig.Instance.LevelPlay))
            {
                GameManager.Instance.TurnBack();
                yield break;
            }
        }
        else
            sound?.StopBGMusic();
        screen.SetProgress(1);
        yield return Wait.Frame;
        load.Release();
    }

    /// <summary>Reads the level's boards, which lie in a file of their own. Answers false for a level that nobody can play.</summary>
    static bool LoadLevelSeeds(int level)
    {
        var table = "level" + level;
        if (GameConfig.Instance.GetLevel(level) is not { } config)
        {
            TolmiraDebug.LogError($"There is no level {level}: the last one that can be played is {LevelSetConfig.Current.MaxOpenedLevel}, the level settings' maxOpenedLevel.");
            return false;
        }
        try
        {
            GameConfig.Instance.ReadBoards(config);
            if (config.seeds is not { Count: > 0 })
                TolmiraDebug.LogError($"LoadingScene::LoadLevelSeeds: <{table}> is missing.");
        }
        catch (Exception fault)
        {
            TolmiraDebug.LogError($"{table}: {fault.Message}");
        }
        return config.seeds is [{ grids.Count: > 0 }, ..];
    }

    static void LoadingTipsHideFinished()
    {
        GameManager.Instance.OnLoadingSceneFinish();
        if (GameManager.Instance.isLevelScene())
            EventManager.ExecuteEvent(LEVEL_SCENE_WALLPAPER_HIDED);
    }
}
