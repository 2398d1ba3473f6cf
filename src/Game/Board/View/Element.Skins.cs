namespace Tolmira;

/// <summary>Which skin says what a piece is and how worn it is. Kinds that are missing, and null, keep the skin they have.</summary>
public partial class Element
{
    static readonly Dictionary<ElementType, Func<ElementModel, CellModel?, string?>> Skins = new()
    {
        [ElementType.Lock] = (it, _) => $"ColorLock_{(int)it.color}",
    };

    /// <summary>Null when the kind keeps the skin it has.</summary>
    internal static string? SkinOf(ElementModel piece, CellModel? cell) => piece.Kind is { } kind ? kind.Skin?.Invoke(piece, cell) : Skins.TryGetValue(piece.type, out var choose) ? choose(piece, cell) : null;
}
