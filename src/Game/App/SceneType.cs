namespace Tolmira;

public enum SceneType { None, LauncherScene, HomeScene, LevelScene, LoadingScene }
