using System.Numerics;

namespace Tolmira;

/// <summary>The beam of the rainbow booster: one figure stretched into a ray, where the rainbow bomb on the board sends comets.</summary>
public class SpineColorLaser : Component
{
    /// <summary>The motion for a beam that crosses fewer than so many cells, and the length in cells at which that is drawn.</summary>
    public static readonly IReadOnlyList<(int below, string motion, float length)> Classes =
        [(4, "2_3", 2.55f), (6, "4_5", 5.68f), (8, "6_7", 7.15f), (10, "8_9", 9.94f), (int.MaxValue, "10_11", 12.89f)];

    public required Figure laser;

    /// <summary>Objects that are stretched along the whole beam.</summary>
    public SceneObject[] masks = [];

    /// <summary>Sends out the beam, and returns the seconds until it arrives. The offset is in cells.</summary>
    public float StartFly(Vector2 offset)
    {
        var distance = offset.Length();
        ScaleMask(distance);
        var cells = Math.Abs((int)offset.X) + Math.Abs((int)offset.Y);
        var (_, motion, length) = Classes.First(one => cells < one.below);
        Object.LocalAngles = new(0, 0, RainbowLaser.Heading(offset));
        laser.Object.LocalScale = new(distance / length, 1, 1);
        laser.Play(motion);
        return RainbowLaser.ReachTime(offset);
    }

    void ScaleMask(float distance)
    {
        foreach (var mask in masks)
        {
            mask.LocalScale = new(distance / 2, 1, 1);
            mask.LocalPosition = new(distance / 2, 0, mask.LocalPosition.Z);
        }
    }
}
