using System.Numerics;

namespace Tolmira;

/// <summary>What stands round the boards of a level: the place behind them, which changes along the road, and their frame.</summary>
public static class LevelScenery
{
    const int BehindEverything = -100;
    const float AboveFloors = -(int)GridHolderType.RedCarpet - 0.5f;
    const float ToWorld = 1.25f;                // 1080 pixels are 13.5 units high

    /// <summary>The places behind the boards, in order, each with its last level.</summary>
    static readonly (int Last, string Place)[] road =
    [
        (32, "kitchen"), (54, "garden"), (71, "night"), (86, "journey"), (100, "garden"), (112, "bath"), (128, "journey"), (148, "night"),
        (167, "studio"), (184, "wood"), (200, "journey"), (214, "workshop"), (232, "cinema"), (int.MaxValue, "kitchen"),
    ];

    static readonly Vector2 beforeWindow = new(7, -5);      // from the upper left corner

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = new Dictionary<string, Func<SceneObject>>
    {
        [LevelBgCreater.PATH_NORMAL_BG] = Background,
        [LevelBgCreater.PATH_BEACH_ACTIVITY_BG] = Background,
    };

    /// <summary>Makes the frame round the boards; it has to be added to the object that holds them.</summary>
    public static SceneObject Frame(GridCamera camera, Mask window) => new("GridBorder", new(0, 0, AboveFloors))
    {
        new GridBorder
        {
            borderTexture = Assets.Texture("board/outline"),
            shadowTexture = Assets.Texture("board/shadow"),
            gridCamera = camera,
            window = window,
        },
    };

    /// <summary>Whether a sheet of pictures shows a place other than that of the player's next level; such a sheet is read only when it is needed.</summary>
    public static bool IsElsewhere(string sheet) => Array.Exists(road, stretch => sheet == "level-" + stretch.Place) && sheet != "level-" + Place;

    static string Place => Array.Find(road, static stretch => UserConfig.Instance.LevelPlay <= stretch.Last).Place;

    /// <summary>Makes the place behind the boards. It stays until the level is left, though a win moves the player on to the next one.</summary>
    static SceneObject Background()
    {
        var room = new SceneObject("Place") { new WorldImage { Sprite = Assets.Sprite("level/" + Place), Order = BehindEverything }, new BackgroundAdapter() };
        room.LocalScale = new(ToWorld);
        var dust = new LevelBgCorner { offsetDesignDevice = beforeWindow, offsetLongestDevice = beforeWindow, offsetShortestDevice = beforeWindow };
        return new("LevelBg") { room, Dust(dust), new LevelBgAdapter { bgs = [room], leftTop = dust } };
    }

    /// <summary>Specks that float in the light of the window.</summary>
    static SceneObject Dust(LevelBgCorner corner) => new("Dust")
    {
        corner,
        new Particles
        {
            Sprite = Assets.Sprite("effects/glow"),
            Order = BehindEverything + 1,
            Material = Recipes.Light,
            Loops = true,
            PerSecond = 3,
            Radius = 5,
            Life = new(6, 11),
            Size = new(0.08f, 0.26f),
            Speed = new(0.05f, 0.3f),
            Pull = new(0.02f, -0.01f),
            AlphaOverLife = Curve.Line((0, 0), (0.25f, 0.8f), (0.7f, 0.6f), (1, 0)),
        },
    };
}
