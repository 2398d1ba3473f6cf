using System.Numerics;

namespace Tolmira;

/// <summary>What stands round the boards of a level: the kitchen behind them, and their frame.</summary>
public static class LevelScenery
{
    const int BehindEverything = -100;
    const float BetweenFloorAndPieces = -1.5f;
    const float ToWorld = 1.25f;                // 1080 pixels are 13.5 units high

    static readonly Vector2 beforeWindow = new(7, -5);      // from the upper left corner

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = new Dictionary<string, Func<SceneObject>>
    {
        [LevelBgCreater.PATH_NORMAL_BG] = Kitchen,
        [LevelBgCreater.PATH_BEACH_ACTIVITY_BG] = Kitchen,
    };

    /// <summary>Belongs beside the boards, in their axes.</summary>
    public static SceneObject Frame(GridCamera camera, Mask window) => new("GridBorder", new(0, 0, BetweenFloorAndPieces))
    {
        new GridBorder
        {
            borderTexture = Assets.Texture("board/outline"),
            shadowTexture = Assets.Texture("board/shadow"),
            gridCamera = camera,
            window = window,
        },
    };

    static SceneObject Kitchen()
    {
        var room = new SceneObject("Kitchen") { new WorldImage { Sprite = Assets.Sprite("level/kitchen"), Order = BehindEverything }, new BackgroundAdapter() };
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
            Sprite = Assets.Sprite("effects/glow"), Order = BehindEverything + 1, Material = Recipes.Light, Loops = true, PerSecond = 3, Radius = 5, Life = new(6, 11),
            Size = new(0.08f, 0.26f), Speed = new(0.05f, 0.3f), Pull = new(0.02f, -0.01f), AlphaOverLife = Curve.Line((0, 0), (0.25f, 0.8f), (0.7f, 0.6f), (1, 0)),
        },
    };
}
