using System.Numerics;

namespace Tolmira;

/// <summary>Lets one colour run into another over a picture or the letters of a text.</summary>
public class GradientMatch3 : Component, ICornerColors
{
    public enum Type { Vertical, Horizontal }

    public Type GradientType;

    /// <summary>Shifts the change of colour. With 0.5 the lower half is all EndColor; if Horizontal, the left half is all StartColor.</summary>
    public float Offset;

    /// <summary>The colour at the top or the left, and the one at the other end.</summary>
    public Color StartColor = new(1, 1, 1), EndColor = new(0, 0, 0);

    protected override void WhenEnabled() => Object.Get<Graphic>()?.Corners = this;
    protected override void WhenDisabled() => Object.Get<Graphic>()?.Corners = null;

    public Color At(Vector2 place)
    {
        var share = Math.Clamp((GradientType == Type.Vertical ? 1 - place.Y + Offset : place.X - Offset), 0, 1);
        return new(Mix(StartColor.R, EndColor.R), Mix(StartColor.G, EndColor.G), Mix(StartColor.B, EndColor.B), Mix(StartColor.A, EndColor.A));

        float Mix(float start, float end) => start + (end - start) * share;
    }
}
