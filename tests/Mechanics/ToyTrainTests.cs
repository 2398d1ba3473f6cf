namespace Tolmira.Tests;

public class ToyTrainTests
{
    /// <summary>
    /// Small letters are pieces of the road: its beginning, its end, and the ways through a cell. On the board the carriages are
    /// numbered from the head, and the station knows where the road comes in.
    /// </summary>
    const string Legend = "C TrainCarriage; H TrainCarriage subType 1; K TrainCarriage subType 2; S TrainStation; D TrainStation subType 1; T TrainTicket; % Pretzel hp 2; W Stone hp 2; L Lawnmower Red hp 3 direction Left; " +
        "a road None Right; e road Left Right; z road Left None; u road Left Up; t road Down Right; n road Down None; o road None Up";

    static readonly TargetConfig[] Trains =
        [new(ItemType.Element, (int)ElementType.TrainCarriage, 1, ElementColor.None), new(ItemType.Element, (int)ElementType.Jelly, 999, ElementColor.Red)];

    [Theory]
    [InlineData("two tickets take it two cells", 2, "Ca Ce re ge be Sz", "r g K H b D", 0)]
    [InlineData("an obstacle stops it, and the other tickets are lost", 3, "Ca Ce re g%e be Sz", "r K H g% b D", 0)]
    [InlineData("a piece that stands fast stops it at once", 2, "Ca Ce We ge Sz", "K H W g D", 0)]
    [InlineData("the end of the road stops it", 5, "Ca Ce rz g b", "r K H g b", 0)]
    [InlineData("it drives into the station", 2, "Ca Ce re Sz g", "r _ _ D g", 1)]
    [InlineData("from just before it, too", 1, "Ca Ce Sz g", "_ _ D g", 1)]
    [InlineData("round two bends, alone", 9, ". gt be Sz / Ca ru . .", ". b _ D / r g . .", 1)]
    [InlineData("a carriage behind a gap doesn't belong to it", 1, "Ca re Ce ge Sz", "r H C g D", 0)]
    public void A_train_rolls_as_far_as_its_tickets(string what, int tickets, string before, string after, int arrived)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(before, Legend, views, Trains);
            board.Model.trainModel.ticketCount = tickets;
            var (start, sounds) = (Boards.Text(board.Model, Legend), new List<string>());
            RunningStage.Current.Listener = voice => sounds.Add(voice.Clip.Name);
            board.Run();
            board.Wait(1);
            Assert.True(Boards.Tidy(after) == Boards.Text(board.Model, Legend), $"{what}, views {views}:\n{Boards.Text(board.Model, Legend)}");
            Assert.Equal((0, arrived), (board.Model.trainModel.ticketCount, LevelController.Current!.level.targets[0].numElim));
            Assert.All(board.Model.ActiveCells(), static cell => Assert.False(cell.isReciveLocked || cell.isDropLocked));
            Assert.Equal("", board.Differences);
            Assert.Equal(views && start != Boards.Text(board.Model, Legend), sounds.Contains("Train_Forward"));
        }
    }

    [Fact]
    public void The_station_trembles_until_the_first_carriage_is_in()
    {
        using var board = new ShownBoard("Ca Ce re Sz g", Legend, targets: Trains);
        board.ShowEffects();
        board.Model.trainModel.ticketCount = 2;
        var station = board.Piece(0, 3);
        List<string?> motions = [ShownBoard.Plays(station)];
        Engine.Instance.Run();
        for (var frames = 0; frames < 600 && station.Exists; frames++)
        {
            if (ShownBoard.Plays(station) is { } motion && motion != motions[^1])
                motions.Add(motion);
            board.Stage.Step(1 / 60f);
        }
        Assert.Equal(["still", "in_1", "in_2"], motions);
    }

    [Theory]
    [InlineData(0, true, true, false)]      // the last one hasn't heard of it yet
    [InlineData(1, false, false, false)]
    public void A_tap_on_the_head_runs_through_the_train(int tapped, params bool[] answers)
    {
        using var board = new ShownBoard("Ca Ce Ce re Sz", Legend, targets: Trains);
        var carriages = board.Grid.toyTrain!.carriages;
        carriages[tapped].ShowClickAnim();
        board.Wait(0.15f);
        Assert.Equal(answers, carriages.Select(static carriage => carriage.TestState(ElementTrainCarriage.State.Click)));
        board.Wait(1);
        Assert.All(carriages, static carriage => Assert.True(carriage.TestState(ElementTrainCarriage.State.Still)));
    }

    [Theory]
    [InlineData(0.5f, 2, 0.577f)]           // too short for the full speed
    [InlineData(1, 1.5f, 0.917f)]
    [InlineData(2, 2, 1.333f)]
    [InlineData(3, 2, 1.833f)]
    public void A_train_gathers_speed_and_brakes(float cells, float speed, float seconds)
    {
        var ride = new TrainRide(cells, TrainRide.End.Brakes, speed);
        Assert.Equal(seconds, ride.Seconds, 3);
        foreach (var share in (float[])[0.1f, 0.3f, 0.5f])
            Assert.Equal(cells - ride.At(share * ride.Seconds), ride.At((1 - share) * ride.Seconds), 3);
        Assert.Equal(0.03f, ride.At(0.1f), 3);
    }

    [Fact]
    public void Tickets_fly_to_the_train_and_then_it_rolls()
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard("T W y W / Ca re ge Sz", Legend, views, Trains);
            board.Blast(1, 0);
            board.Wait(2);
            Assert.Equal("_ W y W\nr H g D", Boards.Text(board.Model, Legend));
            Assert.Equal("", board.Differences);
        }
    }

    [Fact]
    public void A_ticket_counts_without_a_train_too()
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard("T W y W", Legend, views, Trains);
            board.Blast(0, 0);
            Assert.Equal(1, board.Model.trainModel.ticketCount);
        }
    }

    [Theory]
    [InlineData("Ca Ce re Le Sz", "_ _ _ _ D", 1)]
    [InlineData("g Cn g / r Co~ L", "_ _ _ / g _ g", 1)]
    [InlineData("g Cn g / r Co L", "_ H _ / g K g", 0)]         // a carriage behind the head, and no ice: it drives past
    public void A_lawnmower_takes_the_whole_train_where_the_hammer_would(string before, string after, int taken)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(before, Legend, views, Trains);
            for (var jellies = 0; jellies < 3; jellies++)
                Engine.Instance.AddCollectJellyForLawnmoverCmd(ElementModel.CreateJelly(ElementColor.Red));
            board.Run();
            board.Wait(1);
            Assert.Equal(Boards.Tidy(after), Boards.Text(board.Model, Legend));
            Assert.Equal(taken, LevelController.Current!.level.targets[0].numElim);
            Assert.Equal("", board.Differences);
        }
    }

    /// <summary>The hammer works on any carriage that stands on ice, and must not leave half a train.</summary>
    [Theory]
    [InlineData("Ca Ce re Sz", 1)]
    [InlineData("Ca~ Ce re Sz", 0)]
    public void The_hammer_takes_the_whole_train(string drawn, int struck)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(drawn, Legend, views, Trains);
            var cell = board.Model.GetCellAt(0, struck)!;
            Assert.True(cell.CanUseProp(PropsType.Spoon));
            Engine.Instance.UseProps(PropsType.Spoon, cell);
            board.Wait(3);
            Assert.Equal("_ _ r D", Boards.Text(board.Model, Legend));
            Assert.Equal(1, LevelController.Current!.level.targets[0].numElim);
            Assert.Equal("", board.Differences);
        }
    }
}
