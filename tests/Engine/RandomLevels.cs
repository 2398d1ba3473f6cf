namespace Tolmira.Tests;

/// <summary>Levels of all shapes, with whatever may lie on a board. The same number always gives the same level.</summary>
static class RandomLevels
{
    public const string Legend =
        "1 AddStep subType 3; 2 Alternater subType 1; 3 EndlessWell; 4 Clock Brown subType 40; 5 ColorCopier; 6 Button hp 2 subType 1; " +
        "% Pretzel hp 2; O Container hp 2; B Bubble; C CupCake; W Waffle hp 2; F Fish Red; L FireWork hp 2; H HoneyJar subType 1; " +
        "Z Stone hp 2; K MarkedJelly; Q CottonCandy; T Tiles hp 2; S shaft; X exit; M MusicNote; A AntiqueBox; " +
        "c ToyDuck 2x3, IceLayer; h Honey; j jam; J JamJar; N BubbleNozzle; P PopcornBucket; E CottonCandyCreator; V Lamp hp 2; " +
        "G Climber Red; R Climber Blue; Y Key Red; e Chain Red hp 1; U5 Lock Red; U6 Statue hp 3; U7 CuckooClock hp 2; U8 Telephone; U9 Telephone subType 1; " +
        "U1 Lawnmower Red hp 5 direction Up; U2 Lawnmower Blue hp 4 direction Left; U3 Lawnmower Red hp 6 subType 1 direction Down; " +
        "U4 Lawnmower Green hp 3 direction Right; 7 RedCarpetRolls; 8 MiceBox hp 2, Mice; 9 MiceBox hp 2; d rug Blue; u curtain closed; w curtain open; " +
        "0 Mushroom subType 3; & Gift Yellow; ! FlyMob Red; i IceBlock; A1 AntiqueBox, Antique; l ToyUnicorn 2x2; { wall Right hp 1; } wall Left hp 1; " +
        "D1 Treasure hp 5; D2 Umbrella; D3 Table hp 8; D4 Door hp 4; " +
        "t1 road None Right; t2 road Left Right; t3 road Left None; D5 TrainCarriage; D6 TrainStation; D7 Fairy; D8 FairyDestination; D9 TrainTicket; " +
        "k1 conveyor Left Up; k2 conveyor Up Right; k3 conveyor Right Down; k4 conveyor Down Left; " +
        "k5 conveyor Left Left teleInId 1; k6 conveyor Left Left; k7 conveyor Left Left teleOutId 1; " +
        "I1 teleporter 1; I2 teleporter 2; ^ flow Up; < flow Left; > flow Right";

    static readonly string[] Pieces = ["*", "*", "*", "*", "*", "*", "*%", "*O", "*B", "C", "W", "F", "L", "H", "Z", "K", "Q", "M", "A", "-", "|", "#", "+", "@", "_", "%"];
    static readonly string[] Floors = ["~", "~~", "T", "=", "]"];

    /// <summary>What acts by itself on the board, one or more of a kind.</summary>
    static readonly string[] Mechanics = ["1", "2", "3", "4", "5", "6", "c", "h", "j", "J", "N", "P", "E", "V", "G", "R", "Y", "U1", "U2", "U3", "U4", "U5", "U6", "U7", "U8", "U9", "e", "7", "8", "9", "d"];

    /// <summary>What needs several cells, or others beside it; a large piece stands in the lower left one of its cells.</summary>
    static readonly string[] Groups =
    [
        "_ _ _ / _ _ _ / D1 _ _", "_ _ / D2 _", "_ _ / D3 _", "_ _ / D4 _", "0 0 * 0", "& & * &", "! * !", "D9 * D9",
        "*i *i / *i *i", "A1 A1", "*~ *~ / *~l *~", "*{ * *}", "*k5 *k6 *k6 *k7",
    ];

    /// <summary>
    /// The pieces that drop: keys for doors and tickets for trains among them, and reds for the first target, since some levels must be won.
    /// </summary>
    const string Drops = "Y r D9 r Y r 0 r Y r 5 r Y r D9 r";

    /// <summary>Targets that ask for all there is of a kind, also for what appears during play.</summary>
    static readonly TargetConfig[] Counted =
    [
        .. from type in (ElementType[])[ElementType.Waffle, ElementType.Stone, ElementType.MusicNote, ElementType.CupCake, ElementType.AntiqueBox, ElementType.HoneyJar,
                ElementType.Lamp, ElementType.Umbrella, ElementType.Statue, ElementType.CuckooClock, ElementType.Clock, ElementType.Telephone, ElementType.Alternater,
                ElementType.Lock, ElementType.Lawnmower, ElementType.TrainCarriage, ElementType.FireWork, ElementType.CottonCandy, ElementType.Door,
                ElementType.Table, ElementType.Fairy]
            select new TargetConfig(ItemType.Element, (int)type, 0, ElementColor.None),
        new(ItemType.Obstacle, (int)ObstacleType.IceBlock, 0, ElementColor.None),
        new(ItemType.Addition, (int)AdditionType.Tiles, 0, ElementColor.None),
        new(ItemType.Collection, (int)CollectionType.Antique, 0, ElementColor.None),
        new(ItemType.Collection, (int)CollectionType.ToyUnicorn, 0, ElementColor.None),
    ];

    /// <param name="mechanics">Adds what acts by itself; the rest of the board stays the same.</param>
    public static string Draw(int seed, bool mechanics = false)
    {
        var dice = new Random(seed);
        int rows = dice.Next(4, 10), cols = dice.Next(4, 10);
        var holes = dice.Next(3) == 0 ? dice.Next(25) : 0;
        var things = dice.Next(4) == 0 ? 0 : dice.Next(35);
        var floors = dice.Next(2) == 0 ? 0 : dice.Next(30);
        var cells = new string[rows, cols];
        for (var row = 0; row < rows; row++)
            for (var col = 0; col < cols; col++)
                cells[row, col] = dice.Next(100) < holes ? "."
                    : (dice.Next(100) < things ? Pieces[dice.Next(Pieces.Length)] : "*") + (dice.Next(100) < floors ? Floors[dice.Next(Floors.Length)] : "");
        if (dice.Next(4) == 0)
            cells[dice.Next(1, rows - 1), dice.Next(cols)] = "S";
        for (var col = 0; col < cols; col++)
        {
            if (dice.Next(5) == 0 && cells[rows - 1, col] != ".")
                cells[rows - 1, col] += "X";
            if (Enumerable.Range(0, rows).All(row => cells[row, col] is "." or "S"))
                cells[0, col] = "*";
        }
        if (dice.Next(5) == 0 && cells[rows - 1, 0] is not ("." or "S") && cells[0, cols - 1] is not ("." or "S"))
        {
            cells[rows - 1, 0] += "I1";
            cells[0, cols - 1] += "I2";
        }
        if (mechanics)
            AddMechanics(cells, new Random(seed));
        var lines = Enumerable.Range(0, rows).Select(row => string.Join(' ', Enumerable.Range(0, cols).Select(col => cells[row, col])));
        return string.Join(' ', Enumerable.Repeat("v", cols)) + " / " + string.Join(" / ", lines);
    }

    static void AddMechanics(string[,] cells, Random dice)
    {
        foreach (var mark in Mechanics.Where(_ => dice.Next(3) == 0))
            for (var count = dice.Next(1, 4); count > 0; count--)
            {
                ref var cell = ref cells[dice.Next(cells.GetLength(0)), dice.Next(cells.GetLength(1))];
                if (cell == "*")
                    cell = With(cell, mark);
            }
        AddGroup(cells, dice, "k2 k3 / k1 k4");
        AddGroup(cells, dice, $". . . / . . . / {(dice.Next(2) == 0 ? "u" : "w")} . .");
        var track = string.Join(' ', Enumerable.Repeat("t2", cells.GetLength(1) - 3));
        AddGroup(cells, dice, dice.Next(2) == 0 ? $"D5t1 D5t2 {track} D6t3" : $"D7t1 Wt2 {track} D8t3");
        foreach (var group in Groups)
            AddGroup(cells, dice, group);
    }

    /// <summary>Adds a group to one level in three: at the first place with room for each mark, searched from a random one on.</summary>
    static void AddGroup(string[,] cells, Random dice, string drawn)
    {
        string[][] marks = [.. drawn.Split(" / ").Select(static row => row.Split(' '))];
        int rows = cells.GetLength(0) - marks.Length + 1, cols = cells.GetLength(1) - marks[0].Length + 1;
        var first = dice.Next(rows) * cols + dice.Next(cols);
        if (dice.Next(3) > 0)
            return;
        var places = from place in Enumerable.Range(first, rows * cols)
                     select (
                         from row in Enumerable.Range(0, marks.Length)
                         from col in Enumerable.Range(0, marks[0].Length)
                         select (row: place / cols % rows + row, col: place % cols + col, mark: marks[row][col])).ToList();
        foreach (var (row, col, mark) in places.FirstOrDefault(place => place.TrueForAll(at => HasRoom(cells[at.row, at.col], at.mark)), []))
            cells[row, col] = With(cells[row, col], mark);
    }

    static bool HasRoom(string cell, string mark) => cell == "*" || Joins(mark) && cell[0] is not ('.' or 'S');

    static string With(string cell, string mark) => Joins(mark) ? cell + mark.Trim('.') : mark;

    /// <summary>Whether a mark joins what its cell holds: small letters lie under a piece or over it, and a point changes nothing.</summary>
    static bool Joins(string mark) => mark[0] == '.' || char.IsLower(mark[0]);

    /// <param name="mechanics">Adds what acts by itself, and a target for each kind of it.</param>
    public static LevelConfig Create(int seed, bool mechanics = false) => Boards.LevelConfig(Draw(seed, mechanics), Legend, 15, mechanics ? Drops : "",
    [
        new(ItemType.Element, (int)ElementType.Jelly, 40, ElementColor.Red),
        .. mechanics ? Counted : [],
    ]);
}
