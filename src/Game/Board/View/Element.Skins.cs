namespace Tolmira;

/// <summary>Which skin says what a piece is and how worn it is. Kinds that are missing, and null, keep the skin they have.</summary>
public partial class Element
{
    static readonly Dictionary<ElementType, Func<ElementModel, CellModel?, string?>> Skins = new()
    {
        [ElementType.HoneyJar] = (it, _) => it.subType < 2 ? "HoneyJar" : $"HoneyJar{it.subType}",
        [ElementType.JamJar] = (it, _) => $"JamJar_{3 - Math.Clamp(it.triggerCD, 0, 3)}",
        [ElementType.PopcornBucket] = (it, _) => $"PopcornBucket_{3 - Math.Clamp(it.triggerCD, 0, 3)}",
        [ElementType.BubbleNozzle] = (it, _) => $"BubbleNozzle_{3 - Math.Clamp(it.triggerCD, 1, 3)}",
        [ElementType.Lock] = (it, _) => $"ColorLock_{(int)it.color}",
        [ElementType.AddStep] = (it, _) => $"AddStep_{it.subType}",
        [ElementType.Climber] = (it, _) => $"Balloon_{(int)it.color}",
        [ElementType.Alternater] = (it, _) => it.subType switch { 0 => "safe_layer1", 1 => "safe_layer2", _ => null },
        [ElementType.Clock] = (it, _) => $"AlarmClock_{(int)it.color}",
    };

    /// <summary>Null when the kind keeps the skin it has.</summary>
    internal static string? SkinOf(ElementModel piece, CellModel? cell) => piece.Kind is { } kind ? kind.Skin?.Invoke(piece, cell) : Skins.TryGetValue(piece.type, out var choose) ? choose(piece, cell) : null;
}
