using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// Projects a square from the plane of one object along the camera's gaze onto the plane of another. Both are then drawn flat, with angles and
/// lengths.
/// </summary>
public sealed class EditorTransformImage : Component, IEveryFrame
{
    const float Half = 5, Unit = 34;

    static readonly Vector3 gaze = Vector3.UnitZ;               // of every camera
    static readonly Vector3[] square = [new(Half, 0, Half), new(Half, 0, -Half), new(-Half, 0, -Half), new(-Half, 0, Half)];
    static readonly Color[] colorArr = [Hex(0xe02020), Hex(0x20a040), Hex(0xe8c020), Hex(0x2060e0)];

    /// <summary>How long the edges of the other plane are. When a corner would meet it farther out, nothing is drawn.</summary>
    public float planeSize = 100;

    public required Text[] pointInfoArr, LengthInfoArr;
    public required Text WholeAngle;

    SceneObject? resultGo;

    SceneObject PrimitiveTransform => Object.Child("Source")!;
    SceneObject TargetTransform => Object.Child("Target")!;

    protected override void WhenStarted() => test();

    public void EveryFrame()
    {
        if (Input.Pressed(Key.Q)) test();
    }

    /// <summary>Projects the square, and draws it anew.</summary>
    public void test()
    {
        resultGo.Living?.Destroy();
        resultGo = null;
        var flat = Looking(-gaze);
        var drawn = Array.ConvertAll(square, static corner => Vector3.Transform(corner, Quaternion.Inverse(Looking(Vector3.UnitY))));
        var normal = -Vector3.Transform(Vector3.UnitZ, TargetTransform.LocalRotation);
        var thrown = new Vector3[4];
        for (var i = 0; i < 4; i++)
        {
            if (Throw(Vector3.Transform(drawn[i], PrimitiveTransform.LocalRotation), normal) is not { } hit)
            {
                TolmiraDebug.LogError("The planes don't meet: make planeSize larger and try again.");
                return;
            }
            (drawn[i], thrown[i]) = (Vector3.Transform(drawn[i], flat), Vector3.Transform(hit, flat));
        }
        Draw(drawn, thrown);
        Tell(drawn, thrown);
    }

    /// <summary>The place where the gaze through a point meets a plane, in the plane's own axes; null when that is too far out.</summary>
    Vector3? Throw(Vector3 point, Vector3 normal)
    {
        var steepness = Vector3.Dot(gaze, normal);
        if (Math.Abs(steepness) < 0.0001f) return null;
        var hit = Vector3.Transform(point - gaze * (Vector3.Dot(point, normal) / steepness), Quaternion.Inverse(Looking(normal)));
        return Math.Max(Math.Abs(hit.X), Math.Abs(hit.Y)) <= planeSize / 2 ? hit : null;
    }

    /// <summary>The turn after which the forward axis points a given way.</summary>
    static Quaternion Looking(Vector3 way) =>
        Turn.From(new(-float.RadiansToDegrees(MathF.Asin(Math.Clamp(way.Y, -1, 1))), float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0));

    void Draw(Vector3[] drawn, Vector3[] thrown)
    {
        resultGo = Box("resultGo", 0, 0).At(-200, 0);
        for (var i = 0; i < 4; i++)
        {
            var next = (i + 1) % 4;
            resultGo.With(
                Line(drawn[i], drawn[next], Hex(0x000000)), Line(thrown[i], thrown[next], colorArr[i]),
                Point(drawn[i], 0.4f, colorArr[i]), Point(thrown[i], 0.7f, colorArr[i]));
        }
        Object.Add(resultGo);
    }

    static SceneObject Point(Vector3 at, float size, Color colour) =>
        Box("Point", size * Unit, size * Unit).With(new Image { Color = colour, Catches = false }).At(at.X * Unit, at.Y * Unit);

    static SceneObject Line(Vector3 from, Vector3 to, Color colour)
    {
        var (middle, way) = ((from + to) / 2 * Unit, to - from);
        var line = Box("Line", way.Length() * Unit, 0.1f * Unit).With(new Image { Color = colour, Catches = false }).At(middle.X, middle.Y);
        line.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        return line;
    }

    void Tell(Vector3[] drawn, Vector3[] thrown)
    {
        var angles = new float[4];
        var lengths = new float[4];
        for (var i = 0; i < 4; i++)
        {
            var (before, next) = (thrown[(i + 3) % 4], thrown[(i + 1) % 4]);
            angles[i] = Between(next - thrown[i], before - thrown[i]);
            lengths[i] = Vector3.Distance(thrown[i], next);
            pointInfoArr[i].Color = LengthInfoArr[i].Color = colorArr[i];
            pointInfoArr[i].Value = $"Angle: {angles[i]}";
            LengthInfoArr[i].Value = $"Length: {lengths[i]}";
        }
        WholeAngle.Value = $"Turn = {Between(drawn[3] - drawn[0], thrown[0] - thrown[3])}";
        var slant = TolmiraMathHelper.Sin(TolmiraMathHelper.ToRadians(angles[0]));
        TolmiraDebug.LogFormat("From red to yellow = {0}", slant * lengths[1]);
        TolmiraDebug.LogFormat("From blue to green = {0}", slant * lengths[0]);
        TolmiraDebug.LogFormat("{0}", string.Join("  ", thrown));
    }

    static float Between(Vector3 one, Vector3 two) => Math.Abs(MathUtil.AngleBetweenVectors(one, two));
}
