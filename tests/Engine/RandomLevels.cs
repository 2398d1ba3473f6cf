namespace Tolmira.Tests;

/// <summary>Levels of all shapes, with whatever may lie on a board. The same number always gives the same level.</summary>
static class RandomLevels
{
    public const string Legend =
        "1 AddStep subType 3; 2 Alternater subType 1; 3 EndlessWell; 4 Clock Brown subType 40; 5 ColorCopier; 6 Button hp 2 subType 1; " +
        "% Pretzel hp 2; O Container hp 2; B Bubble; C CupCake; W Waffle hp 2; F Fish Red; L FireWork hp 2; H HoneyJar subType 1; " +
        "Z Stone hp 2; K MarkedJelly; Q CottonCandy; T Tiles hp 2; S shaft; X exit; M MusicNote; A AntiqueBox; " +
        "c ToyDuck 2x3, IceLayer; h Honey; j jam; J JamJar; N BubbleNozzle; P PopcornBucket; E CottonCandyCreator; V Lamp hp 2; G Climber Red; R Climber Blue; Y Key Red; U5 Lock Red; U6 Statue hp 3; U7 CuckooClock hp 2; U8 Telephone; U9 Telephone subType 1; e Chain Red hp 1; D Umbrella; t1 TrainCarriage, road None Right; t2 road Left Right; t3 TrainStation, road Left None; t4 TrainTicket; U1 Lawnmower Red hp 5 direction Up; U2 Lawnmower Blue hp 4 direction Left; U3 Lawnmower Red hp 6 subType 1 direction Down; U4 Lawnmower Green hp 3 direction Right; " +
        "7 RedCarpetRolls; 8 MiceBox hp 2, Mice; 9 MiceBox hp 2; d rug Blue; u curtain closed; w curtain open; " +
        "k1 conveyor Left Up; k2 conveyor Up Right; k3 conveyor Right Down; k4 conveyor Down Left; " +
        "I1 teleporter 1; I2 teleporter 2; ^ flow Up; < flow Left; > flow Right";

    static readonly string[] Pieces = ["*", "*", "*", "*", "*", "*", "*%", "*O", "*B", "C", "W", "F", "L", "H", "Z", "K", "Q", "M", "A", "-", "|", "#", "+", "@", "_", "%"];
    static readonly string[] Floors = ["~", "~~", "T", "=", "]"];

    /// <summary>What acts by itself on the board, one or more of a kind.</summary>
    static readonly string[] Mechanics = ["1", "2", "3", "4", "5", "6", "c", "h", "j", "J", "N", "P", "E", "V", "G", "R", "Y", "U1", "U2", "U3", "U4", "U5", "U6", "U7", "U8", "U9", "e", "7", "8", "9", "d"];

    /// <summary>What levels ask for to the last one, and what grows while they are played.</summary>
    static readonly TargetConfig[] Counted =
    [
        .. from type in (ElementType[])[ElementType.Waffle, ElementType.Stone, ElementType.MusicNote, ElementType.CupCake, ElementType.AntiqueBox, ElementType.HoneyJar,
                ElementType.Lamp, ElementType.Umbrella, ElementType.Statue, ElementType.CuckooClock, ElementType.Clock, ElementType.Telephone, ElementType.Alternater,
                ElementType.Lock, ElementType.Lawnmower, ElementType.TrainCarriage, ElementType.FireWork, ElementType.CottonCandy]
            select new TargetConfig(ItemType.Element, (int)type, 0, ElementColor.None),
        new(ItemType.Addition, (int)AdditionType.Tiles, 0, ElementColor.None),
    ];

    /// <param name="mechanics">Also with what acts by itself; the rest of the board stays as it is without.</param>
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
                    cell = char.IsLower(mark[0]) ? cell + mark : mark;      // small letters lie under a piece
            }
        AddBlock(cells, dice, ["k2", "k3"], ["k1", "k4"]);
        AddBlock(cells, dice, ["", "", ""], ["", "", ""], [dice.Next(2) == 0 ? "u" : "w", "", ""]);
        AddTrain(cells, dice);
    }

    /// <summary>Over a whole row, where nothing else stands.</summary>
    static void AddTrain(string[,] cells, Random dice)
    {
        var (row, last) = (dice.Next(cells.GetLength(0)), cells.GetLength(1) - 1);
        if (!Enumerable.Range(0, last + 1).All(col => cells[row, col] == "*"))
            return;
        for (var col = 1; col < last; col++)
            cells[row, col] += "t2";
        (cells[row, 0], cells[row, last]) = ("t1", "t3");
        for (var tickets = 3; tickets > 0; tickets--)
        {
            ref var cell = ref cells[dice.Next(cells.GetLength(0)), dice.Next(last)];
            if (cell == "*")
                cell = "t4";
        }
    }

    /// <summary>What lies on several cells; only where there is a cell for each.</summary>
    static void AddBlock(string[,] cells, Random dice, params string[][] marks)
    {
        int row = dice.Next(cells.GetLength(0) - marks.Length + 1), col = dice.Next(cells.GetLength(1) - marks[0].Length + 1);
        var places = from r in Enumerable.Range(0, marks.Length) from c in Enumerable.Range(0, marks[0].Length) select (r, c);
        if (dice.Next(3) > 0 || places.Any(at => cells[row + at.r, col + at.c][0] is '.' or 'S'))
            return;
        foreach (var (r, c) in places)
            cells[row + r, col + c] += marks[r][c];
    }

    /// <param name="mechanics">Then there is a target for each of their pieces, too.</param>
    public static LevelConfig Create(int seed, bool mechanics = false) => Boards.LevelConfig(Draw(seed, mechanics), Legend, 15, "",
    [
        new(ItemType.Element, (int)ElementType.Jelly, 40, ElementColor.Red),
        .. mechanics ? Counted : [],
    ]);
}
