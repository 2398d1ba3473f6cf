using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace Tolmira;

/// <summary>Small helpers that belong to no other class.</summary>
public static partial class MiscUtils
{
    /// <summary>The size of the interface's root. The picture never changes its shape, so it is asked once.</summary>
    public static Vector2 ScreenResolution =>
        resolution.Value == default ? resolution.Value = Scenes.FindObject("UI")!.Get<LayoutRect>()!.Size : resolution.Value;
    static readonly StageLocal<Vector2> resolution = new();

    public static SceneObject? CreateParticle(SceneObject target, string path)
    {
        var particle = AssetUtility.InstantiatePrefab(path);
        if (particle is null)
            return null;
        target.Add(particle);
        particle.LocalPosition = default;
        EffectController.TrailRendererBugFix(particle);
        return particle;
    }

    /// <summary>Turns "\U0001F600" into its character; a number that no character has stays as it is.</summary>
    public static string DecodeUTF16(string text) =>
        EscapedCharacter().Replace(text, match =>
            Rune.TryCreate(int.Parse(match.Groups["Value"].ValueSpan, NumberStyles.HexNumber, CultureInfo.InvariantCulture), out var character)
                ? character.ToString()
                : match.Value);

    public static string GetArrayString<T>(T[] array) => string.Join(',', array);

    /// <summary>The length of a motion in seconds; 0 for one that the figure doesn't have.</summary>
    public static float SpineAnimationTime(Figure component, string animationName) => component.LengthOf(animationName);

    /// <summary>Splits a list in two, the front part being the larger one. Of two elements or fewer it gets all.</summary>
    public static void SplitListByTow<T>(List<T>? orign, out List<T> front, out List<T> back)
    {
        var all = orign ?? [];
        front = [.. all.Take(all.Count / 2 + 1)];
        back = [.. all.Skip(front.Count)];
    }

    [GeneratedRegex(@"\\U(?<Value>[a-fA-F0-9]{8})")]
    private static partial Regex EscapedCharacter();
}
