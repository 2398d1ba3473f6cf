namespace Tolmira.Tests;

public class CommanderTests
{
    readonly List<string> heard = [];

    [Fact]
    public void Commands_start_in_the_call_after_their_delay_or_at_the_end_of_the_step()
    {
        using var stage = Boards.Stage();
        var commander = new Commander();
        commander.AddCommand(Cmd("now"));
        commander.AddCommand(Cmd("waiting"), 0.5f);
        commander.AddCommand(Cmd("later"), 0, true);
        Assert.Equal(["now started"], heard);

        Assert.Equal(["now", "later started"], Step(commander));
        Assert.Equal(["now", "later"], Step(commander));
        Assert.Equal(["now", "waiting started", "later"], Step(commander));     // 0.5 s are over in the third step of 0.2 s
        Assert.Equal(["now", "waiting", "later"], Step(commander));
    }

    [Fact]
    public void What_a_command_adds_is_stepped_from_the_next_frame_and_what_is_done_leaves()
    {
        using var stage = Boards.Stage();
        var commander = new Commander();
        commander.AddCommand(Cmd("first", cmd =>
        {
            commander.AddCommand(Cmd("second", it => it.Done()));
            cmd.Done();
        }));
        heard.Clear();

        Assert.Equal(["first", "second started"], Step(commander));
        Assert.False(commander.isEmpty);
        Assert.Equal(["second"], Step(commander));
        Assert.True(commander.isEmpty);
    }

    [Fact]
    public void Clearing_in_the_middle_of_a_step_drops_everything()
    {
        using var stage = Boards.Stage();
        var commander = new Commander();
        commander.AddCommand(Cmd("first", _ => commander.ClearAllCommand()));
        commander.AddCommand(Cmd("second"));
        commander.AddCommand(Cmd("waiting"), 1);
        heard.Clear();

        Assert.Equal(["first"], Step(commander));
        Assert.True(commander.isEmpty);
        Assert.Empty(Step(commander));
    }

    [Fact]
    public void A_command_that_throws_does_not_stop_the_board_for_ever()
    {
        using var stage = Boards.Stage();
        var commander = new Commander();
        commander.AddCommand(Cmd("broken", _ => throw new InvalidOperationException()));
        Assert.Throws<InvalidOperationException>(() => commander.Update(0.2f));
        Assert.True(commander.isEmpty);
    }

    [Fact]
    public void A_story_goes_on_after_each_wait_and_is_not_told_again_when_it_breaks_off()
    {
        using var stage = Boards.Stage();
        var commander = new Commander();
        commander.AddCommand(new Story(heard));
        Assert.Equal(["begins"], heard);

        Assert.Empty(Step(commander));
        Assert.Equal(["goes on"], Step(commander));
        Assert.Throws<InvalidOperationException>(() => commander.Update(0.2f));
        Assert.True(commander.isEmpty);
    }

    [Fact]
    public void A_blast_counts_the_time_that_it_is_given()
    {
        using var stage = Boards.Stage();
        Engine.Instance.grid = Boards.Of("r b r b r b r b");
        var commander = new Commander();
        var blast = new ElimStripedCmd(0, 0, BombType.Horizontal, ElementColor.None, null);
        commander.AddCommand(blast);
        for (var steps = 0; steps < 3; steps++)
            Step(commander);
        Assert.True(blast.isDone);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(0.1f, false)]
    [InlineData(0, true)]
    public void A_command_that_cannot_start_does_not_stop_the_board_for_ever(float delay, bool delayStart)
    {
        using var stage = Boards.Stage();
        var commander = new Commander();
        Assert.Throws<InvalidOperationException>(() =>
        {
            commander.AddCommand(new Unstartable(), delay, delayStart);
            commander.Update(0.2f);
        });
        Assert.True(commander.isEmpty);
    }

    [Theory]
    [InlineData(0.334f, 0.5f)]
    [InlineData(0.5f, 0.334f)]
    public void An_emptied_cell_stays_closed_for_the_longest_time_asked_for(float first, float second)
    {
        using var stage = Boards.Stage();
        var cell = Boards.Of("r")[0, 0]!;
        cell.element!.hp = 0;
        cell.OnEliminateElement();
        var commander = new Commander();
        commander.SetCellRecvDelayTime(cell, first);
        commander.SetCellRecvDelayTime(cell, second);

        commander.Update(0.4f);
        Assert.True(cell.isForbidReceive && commander.IsContainDelayRecvs(cell));
        Assert.False(commander.isEmpty);
        commander.Update(0.1f);
        Assert.True(cell.isAllowReceive && !commander.IsContainDelayRecvs(cell));
        Assert.True(commander.isEmpty);
    }

    [Fact]
    public void One_wave_hits_an_item_once_for_each_of_its_cells()
    {
        using var stage = Boards.Stage();
        var checker = new ElimChecker();
        var small = new ItemModel();
        var big = new ItemModel { size = new(1, 2) };

        Assert.True(checker.PassMultipleHit(ElimSource.Match, small, new(0, 0)));
        Assert.False(checker.PassMultipleHit(ElimSource.Bomb, small, new(0, 0)));
        Assert.True(checker.PassMultipleHit(ElimSource.FireWork, small, new(0, 0)));
        Assert.True(checker.PassMultipleHit(ElimSource.Bomb, big, new(0, 0)));
        Assert.True(checker.PassMultipleHit(ElimSource.Side, big, new(0, 1)));
        Assert.False(checker.PassMultipleHit(ElimSource.Match, big, new(0, 1)));
        checker.Refresh();
        Assert.True(checker.PassMultipleHit(ElimSource.Bomb, small, new(0, 0)));
    }

    List<string> Step(Commander commander)
    {
        heard.Clear();
        commander.Update(0.2f);
        return heard;
    }

    Spoken Cmd(string name, Action<BaseCommand>? whenStepped = null) => new(name, heard, whenStepped);

    sealed class Story(List<string> heard) : BaseCommand
    {
        protected override IEnumerator<float> Play()
        {
            heard.Add("begins");
            yield return 0.3f;
            heard.Add("goes on");
            yield return 0;
            throw new InvalidOperationException();
        }
    }

    sealed class Unstartable : BaseCommand
    {
        public override void Start() => throw new InvalidOperationException();
    }

    sealed class Spoken(string name, List<string> heard, Action<BaseCommand>? whenStepped) : BaseCommand
    {
        public override void Start() => heard.Add(name + " started");

        public override void Update(float deltaTime)
        {
            heard.Add(name);
            whenStepped?.Invoke(this);
        }
    }
}
