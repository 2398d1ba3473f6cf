using System.Runtime.CompilerServices;

namespace Tolmira.Tests;

/// <summary>Every kind is struck until it is gone, and filmed.</summary>
public class FilmTests
{
    static readonly string[] kinds =
    [
        "Jelly Red", "Jelly MagicMirror", "MarkedJelly Red", "Gift Red", "Fish Red Horizontal", "Fish Red Square", "WaterPot Red", "Mushroom", "Mushroom subType 1", "ColorCopier",
        "Bomb Horizontal", "Bomb Vertical", "Bomb Square", "Bomb Color", "Bomb Cross", "Bomb BigBomb2x2 2x2 hp 8", "FireWork hp 3", "Stone hp 2", "Book Red 3x3", "FlyMob Red",
        "Waffle hp 6", "Treasure hp 5", "CupCake", "AntiqueBox hp 5", "MiceBox hp 4", "CottonCandy", "CottonCandyCreator",
        "Umbrella", "Umbrella subType 4", "Lamp hp 2", "Table hp 8", "Statue hp 3", "CuckooClock hp 2", "Telephone",
        "Clock Red subType 5", "AddStep subType 3", "Alternater subType 1", "EndlessWell", "Climber Red", "MusicNote", "Button hp 4",
        "JamJar", "PopcornBucket", "BubbleNozzle", "HoneyJar", "Honey", "Lawnmower Red hp 3 direction Right", "RedCarpetRolls", "RedCarpet",
        "Lock Red", "Door hp 5", "Key Red", "TrainTicket", "TrainCarriage", "TrainStation", "Fairy", "Lollipop", "FairyDestination", "PowerSupply", "Lampe",
        "IceLayer hp 2", "Tiles hp 3", "Cloud hp 3", "Pretzel hp 2", "Bubble", "Container hp 3", "IceBlock hp 2",
    ];

    [Fact]
    public void Whatever_a_level_may_hold_has_its_record()
    {
        Assert.All(Enum.GetValues<ElementType>().Except([ElementType.None]), static type => Assert.Equal(type, ItemKinds.Of(type).Type));
        Assert.All(Enum.GetValues<ObstacleType>().Except([ObstacleType.None]), static type => Assert.Equal(type, ItemKinds.Of(type).Type));
        Assert.All(Enum.GetValues<AdditionType>().Except([AdditionType.None]), static type => Assert.Equal(type, ItemKinds.Of(type).Type));
    }

    /// <summary>Their blast takes their place.</summary>
    static bool IsBlast(string kind) => kind.StartsWith("Bomb");

    /// <summary>Gone before the last motion has ended, long after it, or without one.</summary>
    [Fact]
    public void Pieces_go_when_their_last_motion_ends()
    {
        var faults = kinds.Where(static kind => !IsBlast(kind)).Select(static kind => (kind, fault: Fault(kind))).Where(static it => it.fault is not null);
        Assert.Equal("", string.Join('\n', faults.Select(static it => $"{it.kind} {it.fault}")));

        static string? Fault(string kind)
        {
            using var film = new Film(kind, rushed: false);
            return film.Fault;
        }
    }

    [KeptFilms]
    public void Films_are_those_that_were_kept()
    {
        var now = string.Concat(kinds.SelectMany(static kind => new[] { Text(kind, false), Text(kind, true) }));
        if (Environment.GetEnvironmentVariable("FILMS") == "keep")
            File.WriteAllText(Kept(), now);
        Assert.Equal(File.ReadAllText(Kept()), now);

        static string Text(string kind, bool rushed)
        {
            using var film = new Film(kind, rushed);
            return film.ToString();
        }
    }

    static string Kept([CallerFilePath] string here = "") => Path.ChangeExtension(here, ".txt");

    /// <summary>While the kinds move into their records: <c>FILMS=compare</c>, and <c>FILMS=keep</c> for what was changed on purpose.</summary>
    sealed class KeptFilms : FactAttribute
    {
        public KeptFilms()
        {
            if (Environment.GetEnvironmentVariable("FILMS") is null)
                Skip = "Only for those who change what a kind shows.";
        }
    }
}
