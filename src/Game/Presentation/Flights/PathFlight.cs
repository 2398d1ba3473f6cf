using System.Numerics;

namespace Tolmira;

/// <summary>
/// Moves its object along a named path, turned and stretched so that the path ends at a target. Paths are drawn from the origin to the
/// right, upwards or downwards; a mirrored one bulges to the other side.
/// </summary>
public class PathFlight : Component, IEveryFrame
{
    static readonly Dictionary<string, Vector2[]> paths = new()
    {
        ["flying_path1"] = [new(0, 0), new(0.7f, 1), new(2.1f, 1.5f), new(3.5f, 0.9f), new(4, 0)],
        ["flying_path2"] = [new(0, 0), new(0.9f, 0.7f), new(1.2f, 2), new(0.7f, 3.4f), new(0, 4)],
        // Clovers take a run-up, swing aside and dive at their target.
        ["cloverB_path1"] = [new(0, 0), new(-0.5f, 0.6f), new(0.5f, 1.8f), new(2.6f, 1.9f), new(4, 0)],
        ["cloverB_path2"] = [new(0, 0), new(0.7f, -0.5f), new(1.7f, 0.8f), new(1.3f, 2.9f), new(0, 4)],
        // Moths flutter from side to side: straight up, up to the right, to the right, down, and down to the right.
        ["FlyMob_path_u"] = [new(0, 0), new(0.6f, 0.9f), new(-0.5f, 2.2f), new(0.3f, 3.3f), new(0, 4)],
        ["FlyMob_path_ru"] = [new(0, 0), new(0.2f, 1.2f), new(1.5f, 1.6f), new(2, 2.8f), new(3, 3)],
        ["FlyMob_path_m"] = [new(0, 0), new(0.8f, 0.9f), new(2, 0.3f), new(3, 0.8f), new(4, 0)],
        ["FlyMob_path_d"] = [new(0, 0), new(0.6f, -0.7f), new(-0.5f, -1.9f), new(0.3f, -3.1f), new(0, -4)],
        ["FlyMob_path_rd"] = [new(0, 0), new(1, 0.3f), new(1.6f, -1.2f), new(2.8f, -1.6f), new(3, -3)],
    };

    readonly List<Vector2> nodes = [];
    float passed;
    bool isFlying;

    /// <summary>The seconds that a thrown blob flies.</summary>
    public const float Throw = 0.8f;

    /// <summary>Seconds for the whole way.</summary>
    public float time = Throw;

    public void Fly(string path, Vector2 target, bool mirrored)
    {
        nodes.Clear();
        var drawn = paths[path];
        var end = drawn[^1];
        foreach (var node in drawn)
        {
            // Each point as a share of the drawn way along it, and to its side.
            var along = Vector2.Dot(node, end) / end.LengthSquared();
            var aside = (end.X * node.Y - end.Y * node.X) / end.LengthSquared();
            nodes.Add(target * along + new Vector2(-target.Y, target.X) * (mirrored ? -aside : aside));
        }
        passed = 0;
        isFlying = true;
        Place(0);
    }

    protected override void WhenDisabled() => isFlying = false;

    public void EveryFrame()
    {
        if (!isFlying)
            return;
        passed += Clock.Delta;
        isFlying = passed < time;
        Place(isFlying ? passed / time : 1);
    }

    void Place(float share)
    {
        var eased = share * share * (1.6f - 0.6f * share);           // off slowly, in fast
        var at = eased * (nodes.Count - 1);
        var from = Math.Min((int)at, nodes.Count - 2);
        Object.LocalPosition = TolmiraSplineMath.QVCardinalSplineAt(Node(from - 1), Node(from), Node(from + 1), Node(from + 2), 0, at - from);
    }

    Vector3 Node(int index) => new(nodes[Math.Clamp(index, 0, nodes.Count - 1)], 0);
}
