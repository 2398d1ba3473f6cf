using System.Numerics;

namespace Tolmira;

/// <summary>Puts the decorator where she is needed and lets her strike a pose. Her place changes at once; her figure gets to it hop by hop.</summary>
public class CharacterController : Component, IEveryFrame
{
    const int Poses = 24;
    const float PoseWidth = 0.02f;
    const float HopSeconds = 0.26f, HopWidth = 3.4f, HopHeight = 0.75f, LongestWalk = 1.05f;

    /// <summary>The pose of hellos and goodbyes.</summary>
    public const int Greets = 12;

    public const int Nods = 2;

    /// <summary>The track of her nod. It has bones of its own: her hands go on with what they do, and her eyes blink on.</summary>
    const int NodsOver = 1;

    /// <summary>Seconds after which a cheer has her hand up. If she cheers already, the next one begins there, or the hand would drop.</summary>
    const float HandIsUp = 0.2f;

    /// <summary>The pose of most tasks: she hammers at a piece to which she is turned, and cheers at any other.</summary>
    const int Works = 0;

    /// <summary>The motions of single poses. All others are cheers, but for <see cref="Works"/> and <see cref="Nods"/>.</summary>
    static readonly Dictionary<int, string> poses = new() { [1] = "paint", [Greets] = "wave" };

    public Figure character = null!;
    public MapObjectCollider collider = null!;

    /// <summary>What the decorator does, one thing after the other.</summary>
    public readonly BehaviourManager behaviour = new();

    /// <summary>The decorator's figure, which may still be on its way when her place has changed already.</summary>
    public SceneObject body = null!;

    public bool isMoving;
    public Vector3 target;

    Vector3 from, facing = AreaConfig.FacesPlayer;
    float walked, seconds;
    int hops;

    /// <summary>Whether the decorator is still seen on another floor than the one where she belongs.</summary>
    public bool IsOnOtherFloor => MathF.Abs(Object.Position.Y - body.Position.Y) > Furniture.Half.Y;

    /// <summary>Where the pose lies between the first and the last.</summary>
    public float Blend { get; private set; }

    protected override void WhenStarted()
    {
        if (character.Current() is null)
            character.Play("rest", loops: true);
    }

    /// <summary>
    /// Gives the decorator a new place; her figure stays where it is until she walks or arrives. Turned by less than 180 degrees she is seen
    /// mirrored.
    /// </summary>
    public void SetState(Vector3 position, Vector3 angle)
    {
        var stood = body.Position;
        isMoving = false;
        Object.Position = position;
        body.Position = stood;
        facing = angle;
    }

    public void SetAnim(int id)
    {
        Blend = (float)id / Poses - PoseWidth;
        if (id == Nods)
        {
            character.Play("nod", track: NodsOver);
            return;
        }
        var pose = poses.GetValueOrDefault(id, id == Works && facing != AreaConfig.FacesPlayer ? "hammer" : "cheer");
        var cheersOn = pose == "cheer" && character.Current()?.Name == pose;
        character.Rest();                                   // or she would go on leaning, or hang in the air, as the last pose left her
        character.Play(pose)!.Time = cheersOn ? HandIsUp : 0;
        character.Queue("rest", loops: true);
    }

    /// <summary>Lets the decorator hop to another place in the room. A place on another floor she reaches at once.</summary>
    public void MoveTo(Vector3 target)
    {
        this.target = target;
        from = body.Position;
        Object.Position = target;
        body.Position = from;
        var way = Vector3.Distance(from, target);
        if (way < HopWidth / 4 || IsOnOtherFloor)               // there already, or too far to hop
        {
            Arrive();
            return;
        }
        isMoving = true;
        walked = 0;
        hops = Math.Max(1, (int)MathF.Round(way / HopWidth));
        seconds = Math.Min(hops * HopSeconds, LongestWalk);
        character.Mirrored = target.X < from.X;
    }

    /// <summary>Puts the decorator's figure where she belongs, however far it has come.</summary>
    public void Arrive()
    {
        isMoving = false;
        body.LocalPosition = Vector3.Zero;
        body.LocalScale = Vector3.One;
        character.Mirrored = facing.Y < 180;
    }

    public void EveryFrame()
    {
        if (!isMoving)
            return;
        var step = (int)(walked / seconds * hops);
        walked += Clock.Delta;
        if (walked >= seconds)
        {
            Arrive();
            return;
        }
        var share = walked / seconds;
        if ((int)(share * hops) != step)
            SoundManager.Instance?.Steps();
        var height = MathF.Abs(MathF.Sin(share * hops * MathF.PI));
        body.Position = Vector3.Lerp(from, target, share) + new Vector3(0, height * HopHeight, 0);
        body.LocalScale = new(1.06f - 0.09f * height, 0.92f + 0.12f * height, 1);
    }
}
