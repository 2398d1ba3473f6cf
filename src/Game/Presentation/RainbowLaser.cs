using System.Numerics;

namespace Tolmira;

/// <summary>The beam from a colour bomb to one of its pieces.</summary>
public class RainbowLaser : Component
{
    const float ExplosionTime = 2;

    /// <summary>The looks of the beam: one for each colour, red first.</summary>
    public SceneObject[] trails = [];

    /// <summary>
    /// Sends out the beam, and returns the seconds until it arrives. The offset is in cells; a colour without a look of its own gets any.
    /// </summary>
    public float StartFly(Vector2 offset, int colour)
    {
        var shown = colour >= 0 && colour < trails.Length ? colour : TolmiraFastRandom.Looks.Next(trails.Length);
        for (var i = 0; i < trails.Length; i++)
            trails[i].Active = i == shown;
        Object.LocalAngles = new(0, 0, Heading(offset));
        var time = ReachTime(offset);
        Object.RunActions(new TolmiraMoveTo(time, new(offset, 0), false), new TolmiraCallFunc(Explode));
        return time;
    }

    /// <summary>How long the beam takes; the colour bomb counts on it whether or not a beam is seen.</summary>
    public static float ReachTime(Vector2 offset) => (Math.Abs((int)offset.X) + Math.Abs((int)offset.Y)) switch
    {
        < 4 => 3 / 30f,
        < 6 => 4 / 30f,
        < 8 => 6 / 30f,
        < 10 => 8 / 30f,
        _ => 10 / 30f,
    };

    /// <summary>The direction of an offset in degrees, from 0 to 360.</summary>
    public static float Heading(Vector2 offset)
    {
        var degrees = float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X));
        return degrees < 0 ? degrees + 360 : degrees;
    }

    /// <summary>
    /// Shows that the beam has struck and puts out its light, which would wash the piece out. The object stays until the colour bomb has done its
    /// work.
    /// </summary>
    void Explode()
    {
        foreach (var trail in trails)
            trail.Active = false;
        EffectController.Current?.ShowEffectAndDestroy("Effects/Spine/SpecialEffect/Rainbow_Explode", default, 0, ExplosionTime)?
            .Position = Object.Position + Vector3.UnitZ;
    }
}
