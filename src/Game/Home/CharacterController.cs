using System.Numerics;

namespace Tolmira;

/// <summary>Puts the decorator where she is needed and lets her strike a pose.</summary>
public class CharacterController : Component
{
    const int Poses = 24;
    const float PoseWidth = 0.02f;

    /// <summary>The pose of hellos and goodbyes.</summary>
    public const int Greets = 12;

    /// <summary>Poses that the tasks name; all others cheer.</summary>
    static readonly Dictionary<int, string> poses = new() { [1] = "paint", [2] = "nod", [Greets] = "wave" };

    public Figure character = null!;

    /// <summary>Where the pose lies between the first and the last.</summary>
    public float Blend { get; private set; }

    protected override void WhenStarted()
    {
        if (character.Current() is null)
            character.Play("rest", loops: true);
    }

    /// <summary>Seen from the front, she looks to the right up to half a turn, and to the left beyond it.</summary>
    public void SetState(Vector3 position, Vector3 angle)
    {
        Object.Position = position;
        character.Mirrored = angle.Y < 180;
    }

    public void SetAnim(int id)
    {
        Blend = (float)id / Poses - PoseWidth;
        character.Play(poses.GetValueOrDefault(id, "cheer"));
        character.Queue("rest", loops: true);
    }
}
