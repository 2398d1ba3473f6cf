using System.Numerics;

namespace Tolmira;

/// <summary>What stands round the boards of a level: the kitchen behind them, and their frame.</summary>
public static class LevelScenery
{
    const int BehindEverything = -100;
    const float BetweenFloorAndPieces = -1.5f;
    const float ToWorld = 1.25f;                // 1080 pixels are 13.5 units high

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
        var room = new SceneObject("Kitchen") { LocalScale = new(ToWorld) };
        room.Add(new WorldImage { Sprite = Assets.Sprite("level/kitchen"), Order = BehindEverything });
        room.Add(new BackgroundAdapter());
        return new("LevelBg") { room, new LevelBgAdapter { bgs = [room] } };
    }
}
