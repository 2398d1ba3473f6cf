namespace Tolmira;

/// <summary>Which skin says what a piece is and how worn it is. Kinds that are missing, and null, keep the skin they have.</summary>
public partial class Element
{
    static readonly Dictionary<ElementType, Func<ElementModel, CellModel?, string?>> Skins = new()
    {
        [ElementType.Jelly] = (it, _) => it.color == ElementColor.MagicMirror ? "FireworkPillows" : $"brick{(int)it.color}_0",
        [ElementType.Bomb] = (it, _) => BombSkin(it),
        [ElementType.CupCake] = (_, _) => "Cake_1",
        [ElementType.Treasure] = (it, _) => it.hp > 0 ? $"Waffle{it.hp}" : null,
        [ElementType.HoneyJar] = (it, _) => it.subType < 2 ? "HoneyJar" : $"HoneyJar{it.subType}",
        [ElementType.JamJar] = (it, _) => $"JamJar_{3 - Math.Clamp(it.triggerCD, 0, 3)}",
        [ElementType.PopcornBucket] = (it, _) => $"PopcornBucket_{3 - Math.Clamp(it.triggerCD, 0, 3)}",
        [ElementType.BubbleNozzle] = (it, _) => $"BubbleNozzle_{3 - Math.Clamp(it.triggerCD, 1, 3)}",
        [ElementType.CottonCandy] = (_, _) => "CottonCandy",
        [ElementType.WaterPot] = (it, _) => $"Gift_{(int)it.color}",
        [ElementType.Gift] = (it, _) => $"Gift_{(int)it.color}",
        [ElementType.Lock] = (it, _) => $"ColorLock_{(int)it.color}",
        [ElementType.AntiqueBox] = (it, cell) => it.hp == 0 ? "antique" : $"antiquebox_{it.hp}{(it.hp == 1 ? AntiqueSuffix(cell) : "")}",
        [ElementType.CottonCandyCreator] = (_, _) => "CottonCandyCreator",
        [ElementType.AddStep] = (it, _) => $"AddStep_{it.subType}",
        [ElementType.Stone] = (it, _) => $"Stone_{it.hp}",
        [ElementType.ColorCopier] = (_, _) => "Mirror",
        [ElementType.Climber] = (it, _) => $"Balloon_{(int)it.color}",
        [ElementType.Alternater] = (it, _) => it.subType switch { 0 => "safe_layer1", 1 => "safe_layer2", _ => null },
        [ElementType.Mushroom] = (it, _) => it.subType == 0 ? "Mushroom_normal" : "Mushroom_little",
        [ElementType.MiceBox] = (it, cell) =>
            it.hp <= 0 || cell is { MouseState: MouseState.MouseMoving } ? null : $"MiceBox_{it.hp}{(cell is { HasMice: true } ? "_has" : "_none")}",
        [ElementType.Clock] = (it, _) => $"AlarmClock_{(int)it.color}",
        [ElementType.CuckooClock] = (it, _) => it.hp switch { 2 => "close_2", 1 => "open_1", _ => null },
        [ElementType.MarkedJelly] = (it, _) => $"sign_brick{(int)it.color}_1",
        [ElementType.FireWork] = (it, _) => $"candlelabra_{3 - it.hp}",
        [ElementType.Fish] = (it, _) => $"clover{(int)it.color}_0",
        [ElementType.FlyMob] = (it, _) => $"FlyMob{(int)it.color}",
    };

    /// <summary>Null when the kind keeps the skin it has.</summary>
    internal static string? SkinOf(ElementModel piece, CellModel? cell) => piece.Kind is { } kind ? kind.Skin?.Invoke(piece, cell) : Skins.TryGetValue(piece.type, out var choose) ? choose(piece, cell) : null;

    static string? BombSkin(ElementModel bomb) => (BombType)bomb.subType switch
    {
        BombType.Horizontal => "brick0_heng",
        BombType.Vertical => "brick0_shu",
        BombType.Square => "bomb_square",
        BombType.Color => "brick_color",
        BombType.Cross => "bomb_cross",
        BombType.BigBomb2x2 => $"BigBomb2x2_{bomb.hp}",
        _ => null,
    };

    static string AntiqueSuffix(CellModel? cell) => HidesAntique(cell) ? "_has" : "_none";

    static bool HidesAntique(CellModel? cell) => cell?.collectionModel is { type: CollectionType.Antique };
}
