using System.Numerics;

namespace Tolmira;

/// <summary>Builds the rooms of the house, and in them every piece before and after its makeover.</summary>
public static class Furniture
{
    /// <summary>
    /// Stars that pay for a task fly in a bow that grows with the distance from x = -25. The house stands where it is slight.
    /// </summary>
    const float HouseX = -17, FloorHeight = 20;

    const float PixelsPerUnit = 100;
    const int Behind = -100;

    static readonly Vector2 picture = new(1920, 1080);

    /// <summary>Half of a room in the world: what the camera sees at its widest.</summary>
    public static readonly Vector2 Half = new(15.36f, 8.64f);

    static readonly float scale = Half.Y * 2 * PixelsPerUnit / picture.Y;

    static readonly Motion arrives = new Motion("Show", 0.8f)
        .Fade("it", Curve.Line((0, 0), (0.14f, 0), (0.2f, 1)))
        .Move("foot", null, Curve.Line((0, 1.1f), (0.14f, 1.1f), (0.26f, 0.6f), (0.36f, 0)))
        .Scale("foot", Curve.Line((0, 0.94f), (0.36f, 0.97f), (0.44f, 1.1f), (0.56f, 0.96f), (0.68f, 1.02f), (0.8f, 1)),
            Curve.Line((0, 1.06f), (0.36f, 1.04f), (0.44f, 0.88f), (0.56f, 1.05f), (0.68f, 0.98f), (0.8f, 1)));

    static readonly Motion leaves = new Motion("Show", 0.45f)
        .Scale("foot", Curve.Line((0, 1), (0.12f, 1.08f), (0.4f, 0.3f)), Curve.Line((0, 1), (0.12f, 0.9f), (0.4f, 0.3f)))
        .Fade("it", Curve.Line((0, 1), (0.2f, 1), (0.4f, 0)))
        .Show("it", 0.42f, null);

    static readonly Motion rests = new("End", 0.1f);

    public static SceneObject Room(int index, out AreaConfig area)
    {
        var room = House.Rooms[index];
        var at = new Vector3(HouseX, index * FloorHeight, 0);
        area = new()
        {
            positionCam = at with { Z = -50 },
            positionCharacter = at + Place(room.Stand.X, room.Stand.Y) * scale,
            lockObject = new("Locked"),
            unlockObject = new("Open"),
            furnish = area => Furnish(area, room),
        };
        return new SceneObject(room.Name, at) { LocalScale = new(scale, scale, 1) }.With(area.lockObject, area.unlockObject).With(area);
    }

    static void Furnish(AreaConfig area, Room room)
    {
        var objects = new List<MapObjectConfig>();
        for (var i = 0; i < room.Pieces.Length; i++)
        {
            var piece = room.Pieces[i];
            var holder = new SceneObject(piece.Name, Place(piece.X, piece.Y));
            area.unlockObject.Add(holder);
            if (piece.Makeover == Makeover.None)
                holder.Add(new WorldImage { Sprite = Assets.Sprite($"home/{room.Name}/{piece.Name}") ?? Assets.Sprite($"home/{piece.Name}"), Order = Behind + i });
            else
                objects.Add(Changing(holder, piece, $"home/{room.Name}/{piece.Name}", Behind + i, area));
        }
        area.mapObjects = [.. objects];
    }

    static MapObjectConfig Changing(SceneObject holder, Piece piece, string path, int order, AreaConfig area)
    {
        var it = new MapObjectConfig { angleCharacter = AreaConfig.FacesPlayer };
        var (before, after) = (Assets.Sprite(path + "-before") ?? Assets.Sprite(path), Assets.Sprite(path + "-after"));
        if (piece.Makeover == Makeover.Goes)
            it.activeObject = Moving(path, before, order, leaves);
        else
        {
            if (before is not null)
                it.activeObject = new("Before") { new WorldImage { Sprite = before, Order = order } };
            it.inactiveObject = piece.Makeover == Makeover.Uncovers ? new("After") { new WorldImage { Sprite = after, Order = order } } : Moving(path, after, order, arrives);
        }
        if (it.inactiveObject is not null)
            holder.Add(it.inactiveObject);
        if (it.activeObject is not null)
            holder.Add(it.activeObject);
        holder.Add(it);
        it.LoadAnimation();
        (it.Middle, it.positionCamera, it.positionCharacter) = Views(piece, after ?? before!, area);
        return it;
    }

    static SceneObject Moving(string path, Sprite? sprite, int order, Motion shows) => new(sprite?.Texture.Name ?? path)
    {
        new Figure
        {
            Data = new([new("foot")], [new("it", "foot", "it")], [new Skin("default").Put("it", "it", sprite?.Texture.Name ?? path)], [shows, rests]),
            Order = order,
        },
    };

    /// <summary>The camera looks at the piece as far as the room reaches; the decorator stands beside it, on the side with more room.</summary>
    static (Vector3 Middle, Vector3 Camera, Vector3 Character) Views(Piece piece, Sprite sprite, AreaConfig area)
    {
        const float beside = 70, floor = 870;
        var (width, height) = (sprite.Pixels.Width, sprite.Pixels.Height);
        var (x, y) = (piece.X + (0.5f - sprite.Pivot.X) * width, piece.Y - (0.5f - sprite.Pivot.Y) * height);
        var free = new Vector2(Half.X * (1 - CameraController.TaskView / Half.Y), Half.Y - CameraController.TaskView);
        var middle = Place(x, y) * scale;
        var away = Vector3.Clamp(middle, new(-free, 0), new(free, 0));
        var side = x > picture.X / 2 ? -1 : 1;
        var stand = Math.Clamp(x + side * (Math.Min(width, 700) / 2 + beside), 300, 1500);
        var room = area.positionCam with { Z = 0 };
        return (room + middle, area.positionCam + away, room + Place(stand, floor) * scale);
    }

    static Vector3 Place(float x, float y) => new((x - picture.X / 2) / PixelsPerUnit, (picture.Y / 2 - y) / PixelsPerUnit, 0);
}
