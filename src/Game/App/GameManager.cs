#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class GameManager : Singleton<GameManager>
{
    public static bool gameIsActive { get; set; } = default!;
    public bool isShowLevel { get; set; } = default!;
    public LevelStatus? CurrLevelStatus { get; set; }
    public GameResult GameResult { get; set; } = default!;
    public SceneType CurrSceneType { get; } = default!;
    public SceneType LastSceneType { get; } = default!;
    public long CurrSceneTimeCount { get; } = default!;
    public Dictionary<StartPropType, int> SelectedStartPropDict { get; } = default!;
    public void GotoHomeScene() { }
    public void ReturnHomeScene() { }
    public void GotoLevelScene(int level) { }
    public static void QuitGame() { }
    public void AddSelectedStatrProp(StartPropType type, int num) { }
    public void UseSelectedStartProp(StartPropType type) { }
    public void ClearSelectedStartProp() { }
    public bool isHomeScene() => default!;
    public bool isLevelScene() => default!;
}
