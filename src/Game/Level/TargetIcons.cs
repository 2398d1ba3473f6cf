namespace Tolmira;

/// <summary>The pictures that stand for targets, by the name that a target gives.</summary>
public static class TargetIcons
{
    static readonly Dictionary<string, string> pictures = new()
    {
        ["brick_marked"] = "marked-red", ["Cake"] = "cupcake", ["Mice"] = "mouse", ["Antique"] = "antique", ["Toy"] = "unicorn-1x1", ["Jam"] = "jam-floor-2",
        [nameof(ElementType.Bomb)] = "special-square",
        [nameof(ElementType.Waffle)] = "waffle-3",
        [nameof(ElementType.HoneyJar)] = "honey-jar-2",
        [nameof(ElementType.MusicNote)] = "note",
        [nameof(ElementType.JamJar)] = "jam-jar-3",
        [nameof(ElementType.PopcornBucket)] = "popcorn-3",
        [nameof(ElementType.BubbleNozzle)] = "bubble-blower-2",
        [nameof(ElementType.CottonCandy)] = "cotton",
        [nameof(ElementType.CottonCandyCreator)] = "cotton-maker",
        [nameof(ElementType.Button)] = "button-4",
        [nameof(ElementType.Treasure)] = "waffle-5",
        [nameof(ElementType.Lock)] = "lock-red",
        [nameof(ElementType.PowerSupply)] = "power",
        [nameof(ElementType.Lampe)] = "bulb-on",
        [nameof(ElementType.Book)] = "book",
        [nameof(ElementType.AntiqueBox)] = "crate-2",
        [nameof(ElementType.AddStep)] = "moves-5",
        [nameof(ElementType.Stone)] = "stone-2",
        [nameof(ElementType.ColorCopier)] = "mirror",
        [nameof(ElementType.Climber)] = "balloon-red",
        [nameof(ElementType.EndlessWell)] = "music-box",
        [nameof(ElementType.Alternater)] = "safe-shut",
        [nameof(ElementType.Mushroom)] = "mushroom",
        [nameof(ElementType.MiceBox)] = "mouse-box-3",
        [nameof(ElementType.Clock)] = "clock-red",
        [nameof(ElementType.Umbrella)] = "umbrella-6-red",
        [nameof(ElementType.Table)] = "table",
        [nameof(ElementType.Lamp)] = "lamp-on",
        [nameof(ElementType.CuckooClock)] = "cuckoo-open",
        [nameof(ElementType.Door)] = "door",
        [nameof(ElementType.Key)] = "key-red",
        [nameof(ElementType.Statue)] = "statue-3",
        [nameof(ElementType.Telephone)] = "telephone",
        [nameof(ElementType.Lawnmower)] = "mower-red",
        [nameof(ElementType.RedCarpetRolls)] = "carpet-roll",
        [nameof(ElementType.TrainTicket)] = "ticket",
        [nameof(ElementType.TrainCarriage)] = "train-car-side",
        [nameof(ElementType.TrainStation)] = "station",
        [nameof(ElementType.FireWork)] = "pillow",
        [nameof(ElementType.Fish)] = "clover-red",
        [nameof(ElementType.Mob)] = "moth-red",
        [nameof(ElementType.Fairy)] = "fairy",
        [nameof(ElementType.Lollipop)] = "lollipop",
        [nameof(ElementType.FairyDestination)] = "fairy-house",
        [nameof(AdditionType.IceLayer)] = "ice-floor-2",
        [nameof(AdditionType.Honey)] = "honey-floor-1",
        [nameof(AdditionType.Tiles)] = "tiles-1",
        [nameof(AdditionType.RedCarpet)] = "carpet-15",
        [nameof(ObstacleType.Pretzel)] = "pretzel-2",
        [nameof(ObstacleType.Bubble)] = "bubble",
        [nameof(ObstacleType.Chain)] = "chain-red",
        [nameof(ObstacleType.Container)] = "dome-3",
        [nameof(ObstacleType.IceBlock)] = "ice-block-2",
    };

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = new Dictionary<string, Func<SceneObject>>(
    [
        .. pictures.Select(icon => Icon(icon.Key, "board/" + icon.Value)),
        .. new[] { Look.Colours("brick{0}", "board/jelly-{0}"), Look.Colours("Gift_{0}", "board/gift-{0}"), Look.Colours("FlyMob{0}", "board/moth-{0}") }
            .SelectMany(looks => looks).Select(look => Icon(look.Name, look.Pictures[0].Picture)),
    ]);

    static KeyValuePair<string, Func<SceneObject>> Icon(string name, string picture) =>
        new("Requires/" + name, () => new(name) { new WorldImage { Sprite = Assets.Sprite(picture) } });
}
