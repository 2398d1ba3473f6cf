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
        "Lock Red", "Door hp 5", "Key Red", "TrainTicket", "TrainStation", "Fairy", "Lollipop", "FairyDestination", "PowerSupply", "Lampe",
        "IceLayer hp 2", "Tiles hp 3", "Cloud hp 3", "Pretzel hp 2", "Bubble", "Container hp 3", "IceBlock hp 2",
    ];

    [Fact]
    public void Whatever_a_level_may_hold_has_its_record()
    {
        Assert.All(Enum.GetValues<ElementType>().Except([ElementType.None]), static type => Assert.Equal(type, ItemKinds.Of(type).Type));
        Assert.All(Enum.GetValues<ObstacleType>().Except([ObstacleType.None]), static type => Assert.Equal(type, ItemKinds.Of(type).Type));
        Assert.All(Enum.GetValues<AdditionType>().Except([AdditionType.None]), static type => Assert.Equal(type, ItemKinds.Of(type).Type));
    }

    /// <summary>Only carriages and chains are left out: neither stands without its train or its lock.</summary>
    [Fact]
    public void Whatever_a_level_may_hold_is_filmed() =>
        Assert.Empty(Enum.GetNames<ElementType>().Concat(Enum.GetNames<ObstacleType>()).Concat(Enum.GetNames<AdditionType>())
            .Except(["None", "TrainCarriage", "Chain"]).Except(kinds.Select(static kind => kind.Split(' ')[0])));

    /// <summary>Whether something else takes the piece's place at once: its blast, or the copy that flies to the moves.</summary>
    static bool IsReplaced(string kind) => kind.StartsWith("Bomb") || kind.StartsWith("AddStep");

    /// <summary>No piece goes before its last motion ends, long after that or without one, and nothing of it stays behind.</summary>
    [Fact]
    public void Pieces_go_when_their_last_motion_ends() => Check(rushed: false);

    /// <summary>Pieces that a target wants fly there as copies, and even when hit follows hit nothing of them may stay on the board.</summary>
    [Fact]
    public void Wanted_pieces_leave_nothing_behind() => Check(rushed: true);

    /// <summary>When a target counts a piece, a copy flies there in its place, and nobody may see how the two change places.</summary>
    [Theory]
    [InlineData("Jelly Red")]
    [InlineData("MarkedJelly Red")]
    [InlineData("FlyMob Red")]
    [InlineData("FireWork hp 3")]
    [InlineData("Waffle hp 2")]
    [InlineData("CupCake")]
    [InlineData("Lamp hp 2")]
    [InlineData("Statue hp 3")]
    [InlineData("CuckooClock hp 2")]
    [InlineData("Telephone")]
    [InlineData("Clock Red subType 5")]
    [InlineData("AddStep subType 3")]
    [InlineData("Alternater subType 1")]
    [InlineData("Climber Red")]
    [InlineData("MusicNote")]
    [InlineData("Button hp 4")]
    [InlineData("Umbrella")]
    [InlineData("Table hp 8")]
    [InlineData("Pretzel hp 2")]
    [InlineData("Bubble")]
    [InlineData("Lawnmower Red hp 3 direction Left")]
    [InlineData("Lawnmower Red hp 3 direction Right")]
    public void A_wanted_piece_and_its_copy_change_places_unseen(string kind)
    {
        using var film = new Film(kind, rushed: false, wanted: true);
        Assert.True(film.Seam is null, $"{film.Seam}\n{film}");
    }

    static void Check(bool rushed)
    {
        var faults = string.Join('\n', kinds.Select(kind => Fault(kind, rushed)).Where(static fault => fault != ""));
        Assert.True(faults == "", faults);
    }

    static string Fault(string kind, bool rushed)
    {
        using var film = new Film(kind, rushed, wanted: rushed);
        var fault = rushed || IsReplaced(kind) ? film.Leftovers : film.Fault + film.Leftovers;
        return fault == "" ? "" : $"{kind}: {fault}\n{film}";
    }
}
