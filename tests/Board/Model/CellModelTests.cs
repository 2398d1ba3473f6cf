namespace Tolmira.Tests.Board.Model;

public class CellModelTests
{
    const string Legend = "C Chain hp 5; P Pretzel; B Bubble; X Container; K curtain closed; O curtain open; H Honey; T Tiles hp 2; D Door; L Lawnmower Red; M Mushroom subType 1; W EndlessWell; S shaft";

    /// <summary>What the engine asks about a cell, each question with a short name.</summary>
    static readonly (string name, Func<CellModel, bool> answer)[] Questions =
    [
        ("swap", cell => cell.swapable),
        ("match", cell => cell.matchable),
        ("move", cell => cell.moveable),
        ("byMatch", cell => cell.isElimByMatch),
        ("bySide", cell => cell.isSideElimByMatch),
        ("byBomb", cell => cell.isElimByBomb),
        ("honey", cell => cell.CanHoney),
        ("form", cell => cell.CanCellFormComplex()),
        ("Spoon", cell => cell.CanUseProp(PropsType.Spoon)),
        ("Cross", cell => cell.CanUseProp(PropsType.Cross)),
        ("Color", cell => cell.CanUseProp(PropsType.ColorBomb)),
    ];

    [Theory]
    [InlineData("r", "swap match move byMatch byBomb honey form Spoon Cross Color")]
    [InlineData("rC", "match honey")]                                                   // the chain answers for all that it covers
    [InlineData("rB", "swap match move byMatch byBomb honey form Spoon Cross Color")]
    [InlineData("rP", "match byMatch byBomb honey Spoon Cross Color")]
    [InlineData("rX", "match bySide byBomb honey Spoon Cross")]
    [InlineData("P", "byBomb honey Spoon Cross")]
    [InlineData("rK", "match move byMatch byBomb honey form Color")]              // tools stay outside, the potion gets in
    [InlineData("rO", "swap match move byMatch byBomb honey form Spoon Cross Color")]
    [InlineData("-", "swap move byBomb honey form Spoon")]
    [InlineData("@", "swap move honey form Spoon")]
    [InlineData("rT", "swap match move byMatch byBomb form Spoon Cross Color")]
    [InlineData("T", "Spoon Cross")]
    [InlineData("H", "")]
    [InlineData("L", "honey form Spoon Cross")]
    [InlineData("M", "honey form")]
    [InlineData("W", "bySide byBomb form Spoon Cross")]
    [InlineData("S", "")]
    [InlineData("_", "honey")]
    public void Every_layer_has_its_say(string drawn, string answers)
    {
        using var stage = Boards.Stage();
        var cell = new CellModel(0, 0, Boards.Config(drawn, Legend).cells[0][0]!);
        Assert.Equal(answers, string.Join(' ', Questions.Where(question => question.answer(cell)).Select(question => question.name)));
    }

    [Fact]
    public void A_cell_stays_closed_while_its_dead_piece_explodes_and_while_another_is_on_its_way()
    {
        using var stage = Boards.Stage();
        var cell = Boards.Of("r")[0, 0]!;
        Assert.True(cell.isForbidReceive);

        cell.OnEliminateElement();
        Assert.True(cell.HasElement);                   // it lives
        cell.element!.Eliminate();
        cell.OnEliminateElement();
        Assert.True(cell is { HasElement: false, isForbidReceive: true, hasSoundFlag: true });

        cell.WaitToReceive();
        cell.RemoveElement();
        Assert.True(cell.isWaitReceive);
        cell.AllowToReceive();
        cell.AddOneRecieveLocker();
        Assert.False(cell.isAllowReceive);
        cell.RemoveOneRecieveLocker();
        Assert.True(cell.isAllowReceive);
    }

    [Fact]
    public void What_is_added_to_the_floor_makes_it_stronger_or_takes_its_place()
    {
        using var stage = Boards.Stage();
        var cell = Boards.Of("r")[0, 0]!;
        Assert.Null(cell.AddAddition(AdditionType.Tiles, 1));
        Assert.Equal(cell.addition, cell.AddAddition(AdditionType.Tiles, 1));
        Assert.Equal(2, cell.addition!.hp);
        Assert.Equal(AdditionType.Tiles, cell.AddAddition(AdditionType.Honey, 1)!.type);
        Assert.Equal((AdditionType.Honey, 1), (cell.addition.type, cell.addition.hp));
    }

    [Theory]
    [InlineData("Waffle hp 9", 6, 9, "Waffle")]
    [InlineData("JamJar hp 103", 1, 1, "JamJar")]
    [InlineData("Umbrella subType 4", 7, 7, "Umbrella")]
    [InlineData("Bomb Square Red", 1, 1, "BombSquare")]     // special pieces have no colour
    [InlineData("Gift Green subType 3", 1, 1, "GiftFishGreen")]
    [InlineData("FlyMob Blue", 2, 1, "FlyMobBlue")]
    [InlineData("MusicNote", 1, 1, "MusicNoteNone")]
    public void Pieces_begin_with_the_hits_and_the_name_of_their_kind(string piece, int hp, int lastHp, string name)
    {
        using var stage = Boards.Stage();
        var element = new ElementModel(Boards.Config("a", "a " + piece).cells[0][0]!.element!);
        Assert.Equal((hp, lastHp, name), (element.hp, element.lastHp, element.name));
    }

    [Fact]
    public void Items_that_only_levels_bring_can_be_made_as_well()
    {
        using var stage = Boards.Stage();
        ItemModel[] made =
        [
            ElementModel.CreateMiceHolder(3), ElementModel.CreateGift(ElementColor.Green, GiftType.Fish, 1), ElementModel.CreateTrainTicket(),
            ElementModel.CreateMushroom(), ObstacleModel.CreatePretzel(),
        ];
        Assert.Equal(
            ["MiceBox 3", "GiftFishGreen 1", "TrainTicket 1", "MushroomMushroomColor 1", "Pretzel 1"],
            made.Select(static item => $"{item.name} {item.hp}"));
    }

    [Fact]
    public void A_trigger_piece_counts_hits_down_without_losing_any()
    {
        using var stage = Boards.Stage();
        var jar = ElementModel.Create(ElementType.JamJar, hp: 102);
        jar.Eliminate();
        Assert.False(jar.isReadyToTrigger);
        jar.Eliminate();
        Assert.True(jar is { isReadyToTrigger: true, hp: 1 });
        Assert.False(jar.CanUseProp(PropsType.Spoon));
        jar.ResetTriggerCD();
        Assert.Equal(3, jar.triggerCD);
    }
}
