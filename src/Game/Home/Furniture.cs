using System.Numerics;

namespace Tolmira;

/// <summary>Builds the rooms of the house, one over the other, and in them every piece before and after its makeover.</summary>
public static class Furniture
{
    /// <summary>
    /// Where the house stands, and how high a floor is. Stars that pay for a task fly in a bow that grows with the distance from x = -25: here it is
    /// slight.
    /// </summary>
    const float HouseX = -17, FloorHeight = 18.2f;

    const float PixelsPerUnit = 100;

    /// <summary>
    /// The order in which things of the house cover each other, the lowest number farthest back; all of it lies behind the interface.
    /// </summary>
    public const int Behind = -100, People = -60, Before = -55, Effects = -25, Evening = -20, Lights = -15;

    /// <summary>How much nearer to the camera an old wall or floor lies than the new one; the wet paint lies nearer still.</summary>
    public const float Covering = 0.1f;

    /// <summary>How far down, in pixels, a piece must stand to hide the feet of whoever walks by.</summary>
    const float FrontRow = 960;

    /// <summary>How far beside the decorator a piece may lie, and how far above her feet it must end, for her hammer to meet it.</summary>
    const float Reach = 3.6f, HammersAt = 4;

    static readonly Vector2 picture = new(1920, 1080);

    /// <summary>Half of a room in the world: what the camera sees at its widest.</summary>
    public static readonly Vector2 Half = new(15.36f, 8.64f);

    /// <summary>The middle of the first room.</summary>
    public static readonly Vector2 Ground = new(HouseX, 0);

    /// <summary>How much a room's pictures are enlarged in the world.</summary>
    public static readonly float Scale = Half.Y * 2 * PixelsPerUnit / picture.Y;

    public static SceneObject Room(int index, out AreaConfig area)
    {
        var room = House.Rooms[index];
        var at = new Vector3(Ground + new Vector2(0, index * FloorHeight), 0);
        area = new()
        {
            index = index,
            positionCam = at with { Z = -50 },
            positionCharacter = at + Place(room.Stand.X, room.Stand.Y) * Scale,
            lockObject = new("Locked"),
            unlockObject = new("Open"),
            furniture = new("Furniture") { Active = false },
            furnish = area => Furnish(area, room),
        };
        area.unlockObject.Add(area.furniture);
        if (index > 0)
            area.unlockObject.Add(new("Beam", Place(0, picture.Y) with { X = 0 })
            {
                new WorldImage { Sprite = Assets.Sprite("home/beam"), Order = Effects - 1 },
            });
        return new SceneObject(room.Name, at) { LocalScale = new(Scale, Scale, 1) }.With(area.lockObject, area.unlockObject).With(area);
    }

    static void Furnish(AreaConfig area, Room room)
    {
        var objects = new List<MapObjectConfig>();
        var company = new List<(SceneObject, string Since)>();
        var linked = new List<(SceneObject, string GoesWith)>();
        for (var i = 0; i < room.Pieces.Length; i++)
        {
            var piece = room.Pieces[i];
            var order = (IsInFront(room, piece) ? Before : Behind) + i;
            var holder = new SceneObject(piece.Name, Place(piece.X, piece.Y));
            area.furniture.Add(holder);
            if (piece.Makeover != Makeover.None)
            {
                objects.Add(Changing(holder, piece, PathOf(room, piece), order, area));
                continue;
            }
            var living = PieceFigure.Living(piece, PathOf(room, piece), order);
            holder.Add(living);
            if (piece.Mind is { } mind)
                living.Add(mind());
            if (!piece.IsLight)
                area.inhabitants.Add(holder.Add(new MapObjectCollider { objectClicked = [living.Get<Figure>()!], Name = piece.Name }));
            if (piece.Since is { } since)
                company.Add((holder, since));
            if (piece.Until is { } until)
                area.guests.Add((holder, until));
            if (piece.GoesWith is { } old)
                linked.Add((holder, old));
        }
        area.mapObjects = [.. objects];
        foreach (var (holder, since) in company)
            area.mapObjects[room.IndexOf(since)].company.Add(holder);
        foreach (var (holder, old) in linked)
            area.mapObjects[room.IndexOf(old)].linkedObject = holder;
    }

    /// <summary>
    /// Whether a piece hides the feet of whoever walks by. For a piece that stands on another, or came with it, the place of that other one counts.
    /// </summary>
    static bool IsInFront(Room room, Piece piece) =>
        (piece.On ?? piece.Since) is { } other
            ? IsInFront(room, room.Objects[room.IndexOf(other)])
            : piece.Y > FrontRow && piece.Makeover is (Makeover.Renews or Makeover.Goes);

    static string PathOf(Room room, Piece piece) => piece.Picture ?? $"home/{room.Name}/{piece.Name}";

    static MapObjectConfig Changing(SceneObject holder, Piece piece, string path, int order, AreaConfig area)
    {
        var it = new MapObjectConfig { piece = piece, angleCharacter = AreaConfig.FacesPlayer };
        var (before, after) = (Assets.Sprite(path + "-before") ?? Assets.Sprite(path), Assets.Sprite(path + "-after"));
        switch (piece.Makeover)
        {
            case Makeover.Goes:
                it.activeObject = PieceFigure.Going(piece, path, order);
                break;
            case Makeover.Uncovers:
                it.activeObject = new("Before", new(0, 0, -Covering)) { new WorldImage { Sprite = before, Order = order } };
                it.inactiveObject = new("After") { new WorldImage { Sprite = after, Order = order } };
                break;
            default:
                if (before is not null)
                    it.activeObject = new("Before") { new WorldImage { Sprite = before, Order = order } };
                it.inactiveObject = PieceFigure.Coming(piece, path, before is not null, order);
                break;
        }
        if (it.inactiveObject is not null)
            holder.Add(it.inactiveObject);
        if (it.activeObject is not null)
            holder.Add(it.activeObject);
        holder.Add(it);
        it.LoadAnimation();
        if (piece.Mind is { } mind)
            it.inactiveObject!.Add(mind());
        it.sprite = after ?? before;
        if (piece.Makeover == Makeover.Renews)
            holder.Add(it.collider = new() { objectClicked = [.. it.objectActive], Name = path["home/".Length..] });
        foreach (var light in piece.Lights)
            it.inactiveObject!.Add(EveningLight.Create(light / PixelsPerUnit, among: piece.Lights.Length));
        (it.Middle, it.Size, it.positionCamera, it.positionCharacter) = Views(piece, it.sprite!, area);
        var (aside, above) = (MathF.Abs(it.Middle.X - it.positionCharacter.X) - it.Size.X / 2, it.Middle.Y - it.positionCharacter.Y + it.Size.Y / 2);
        if (piece is { Makeover: Makeover.Renews, IsOnWall: false } && aside is > 0 and < Reach && above > HammersAt)
            it.angleCharacter = it.Middle.X < it.positionCharacter.X ? AreaConfig.FacesLeft : AreaConfig.FacesRight;
        return it;
    }

    /// <summary>
    /// Finds where a piece lies, how the camera looks at it without leaving the room, and where the decorator stands: on the side with more room.
    /// </summary>
    static (Vector3 Middle, Vector2 Size, Vector3 Camera, Vector3 Character) Views(Piece piece, Sprite sprite, AreaConfig area)
    {
        const float beside = 150, left = 300, right = 1500;
        var (width, height) = (sprite.Pixels.Width, sprite.Pixels.Height);
        var (x, y) = (piece.X + (0.5f - sprite.Pivot.X) * width, piece.Y - (0.5f - sprite.Pivot.Y) * height);
        var free = new Vector2(Half.X * (1 - CameraController.TaskView / Half.Y), Half.Y - CameraController.TaskView);
        var middle = Place(x, y) * Scale;
        var away = Vector3.Clamp(middle, new(-free, 0), new(free, 0));
        var side = x > picture.X / 2 ? -1 : 1;
        var stand = piece.Stand ?? Math.Clamp(x + side * (Math.Min(width, 700) / 2 + beside), left, right);
        var room = area.positionCam with { Z = 0 };
        var character = piece.Makeover == Makeover.Uncovers ? area.positionCharacter : area.positionCharacter with { X = room.X + Place(stand, 0).X * Scale };
        return (room + middle, new Vector2(width, height) * (Scale / PixelsPerUnit), area.positionCam + away, character);
    }

    static Vector3 Place(float x, float y) => new((x - picture.X / 2) / PixelsPerUnit, (picture.Y / 2 - y) / PixelsPerUnit, 0);
}
