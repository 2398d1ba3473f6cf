namespace Tolmira.Tests;

/// <summary>A level with pieces that act on a still board, with or without its views: both must play alike.</summary>
sealed class TriggerBoard : IDisposable
{
    /// <summary>A target that is never met, and one that grows with the honey on the board.</summary>
    static readonly TargetConfig[] Targets =
        [new(ItemType.Element, (int)ElementType.Jelly, 999, ElementColor.Red), new(ItemType.Addition, (int)AdditionType.Honey, 0, ElementColor.None)];

    readonly ShownBoard? shown;
    readonly RunningStage stage;

    public TriggerBoard(string drawn, string legend, bool views, params TargetConfig[] targets)
    {
        if (views)
        {
            shown = new(drawn, legend, targets: targets is [] ? Targets : targets);
            shown.ShowEffects();
            stage = shown.Stage;
            return;
        }
        stage = Boards.Stage();
        new SceneObject("Level").Add(new LevelController
        {
            level = Boards.Level(drawn, legend, targets: targets is [] ? Targets : targets), PlayStep = LevelPlayStep.Playing,
        });
    }

    public GridModel Model => Engine.Instance.grid;

    /// <summary>What the views show and the model does not hold; "" without views.</summary>
    public string Differences => shown?.Differences() ?? "";

    /// <summary>Gives all pieces of a kind the hits that they need to go off, and runs the round that follows to its end.</summary>
    public List<ElementModel> SetOff(ElementType kind)
    {
        List<ElementModel> triggers = [.. Model.ActiveCells().Select(static cell => cell.element).OfType<ElementModel>().Where(piece => piece.type == kind)];
        foreach (var trigger in triggers)
            while (!trigger.isReadyToTrigger)
                trigger.Eliminate();
        Run();
        return triggers;
    }

    /// <summary>Hits one cell as a blast does, and runs the round that follows to its end.</summary>
    public void Blast(int row, int col)
    {
        Engine.Instance.Hit(Model.GetCellAt(row, col), ElimSource.Bomb);
        Run();
    }

    public void Wait(float seconds) => stage.Step(1 / 60f, (int)(seconds * 60));

    public void Run()
    {
        var engine = Engine.Instance;
        engine.Run();
        for (var frames = 0; engine.isRoundRunning && frames < 1000; frames++)
            stage.Step(1 / 60f);
        Assert.True(engine.state == EngineState.RoundEnded, "the round does not end");
    }

    public void Dispose() => stage.Dispose();
}
