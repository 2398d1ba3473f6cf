using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The scene in which a level is played: the place behind the boards, the boards with their frame, and the interface over them.</summary>
public static class LevelScene
{
    /// <summary>A cell in world units.</summary>
    public const float CellSize = 1.14f;

    public static SceneObject[] Create()
    {
        var background = new SceneObject("Background", new(0, 0, 50)) { new LevelBgCreater(), OpeningFairy.Create() };
        var view = new SceneObject("View")
        {
            new SceneObject("Main Camera", new(0, 0, -50)) { new Camera(), new CameraAdapter { designWidth = 1920, designHeight = 1080 } },
            background,
        };
        var camera = new GridCamera { cameraHolder = view };
        var window = new Mask();
        var grids = new SceneObject("Grids") { window };
        var board = new SceneObject("Board") { LocalScale = new(CellSize, CellSize, 1) }.With(LevelScenery.Frame(camera, window), grids);

        var screen = new IngameManager { canvasScaler = new Canvas() };
        var house = LevelTopBar.Layout(out var levelNumber).At(TopLeft, 160, -450);
        var menu = new IngameUI { levelTxt = levelNumber };
        return
        [
            view,
            board,
            LevelEffects.Create(board),
            new("Board Camera") { camera },
            Layer("UI",
                house, LevelBottomBar.Layout(), menu.Layout(),
                Layer("Over the board", Layer("Below").Take(out screen.parentBelowUI), menu.Counters(screen), Layer("Above").Take(out screen.parentAboveUI))
                    .With(new Canvas { Layer = UIManager.PopupLayer })).With(screen.canvasScaler).With(screen),
            new("Level")
            {
                new LevelController { bgHolder = background, board = board, gridsHolder = grids, gridCamera = camera, topBar = house.Get<LevelTopBar>() },
            },
        ];
    }
}
