using System.Numerics;

namespace Tolmira;

/// <summary>The living room, half of it done up: what stands where, back to front.</summary>
public static class LivingRoom
{
    const float PictureWidth = 1920, PictureHeight = 1080, PixelsPerUnit = 100;

    /// <summary>The room is drawn in pixels of the picture, 80 of which are a unit of the world.</summary>
    const float Scale = 1.25f;

    /// <summary>Where each piece stands or hangs on the picture, from its upper left.</summary>
    static readonly (string Picture, float X, float Y)[] pieces =
    [
        ("living/wall-before", 960, 710),
        ("living/wall-begun", 960, 710),
        ("living/floor-before", 960, 1080),
        ("living/floor-begun", 960, 1080),
        ("living/cobweb", 0, 34),
        ("living/window-before", 415, 510),
        ("living/pictures-after", 1196, 376),
        ("living/bookcase-after", 1692, 722),
        ("living/rug-after", 1150, 890),
        ("living/sunlight", 845, 950),
        ("living/sofa-after", 1166, 806),
        ("cat", 1310, 690),
        ("living/lamp-after", 1504, 800),
        ("living/table-after", 1130, 984),
        ("ladder", 760, 830),
        ("living/armchair-before", 400, 848),
        ("living/boxes", 112, 846),
    ];

    /// <summary>What is new twinkles now and then.</summary>
    static readonly (float X, float Y)[] glints = [(914, 446), (1462, 560), (1288, 168), (1846, 206), (1494, 868), (1040, 960)];

    public static SceneObject Create()
    {
        var room = new SceneObject("House") { LocalScale = new(Scale, Scale, 1) };
        for (var i = 0; i < pieces.Length; i++)
            room.Add(new SceneObject(pieces[i].Picture, Place(pieces[i].X, pieces[i].Y)) { new WorldImage { Sprite = Assets.Sprite("home/" + pieces[i].Picture), Order = i - 100 } });
        room.Add(Decorator.Create(Place(692, 859)));
        foreach (var (x, y) in glints)
            room.Add(new SceneObject("Glint", Place(x, y)) { Glint() });
        return room;
    }

    static Vector3 Place(float x, float y) => new((x - PictureWidth / 2) / PixelsPerUnit, (PictureHeight / 2 - y) / PixelsPerUnit, 0);

    static Particles Glint() => new()
    {
        Sprite = Assets.Sprite("effects/sparkle"), Loops = true, PerSecond = 0.7f, Radius = 0.25f, Life = new(0.7f, 1.1f), Size = new(0.25f, 0.6f),
        Spin = new(-40, 40), SizeOverLife = Curve.Line((0, 0), (0.4f, 1), (1, 0)),
    };
}
