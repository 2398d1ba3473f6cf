using System.Numerics;

namespace Tolmira.Tests;

public class DoorTests
{
    /// <summary>Each key opens the next door in turn: three keys are enough for these two doors, and a fourth finds none that needs it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Keys_open_the_doors_in_their_order(bool views)
    {
        using var board = new TriggerBoard("S S S S / D S E S / S K S K / K S K S", "D Door hp 2; E Door hp 1 subType 1; K Key Red; S Stone hp 2", views);
        int Doors() =>
            board.Model.ActiveCells().Select(static cell => cell.element)
                .Where(static piece => piece is { type: ElementType.Door }).Distinct().Sum(static door => door!.hp);
        foreach (var left in (ReadOnlySpan<int>)[2, 1, 0, 0])
        {
            var key = board.Model.ActiveCells().First(static cell => cell.element is { type: ElementType.Key });
            board.Blast(key.row, key.col);
            Assert.Equal(left, Doors());
        }
        board.Wait(4);
        Assert.Equal("", board.Differences);
    }

    [Fact]
    public void A_key_flies_to_its_door()
    {
        using var board = new ShownBoard("S S S S / D S S S / S S S K", "D Door hp 2; K Key Red; S Stone hp 2");
        board.ShowEffects();
        _ = new SceneObject("Flights") { new AnimCurveManager() };
        var (key, last) = (board.Piece(0, 3).Object, Vector3.Zero);
        Engine.Instance.Hit(board.Cell(0, 3), ElimSource.Bomb);
        Engine.Instance.Run();
        for (var frames = 0; key.Exists && frames < 600; frames++)
        {
            last = key.Position;
            board.Wait(1 / 60f);
        }
        Assert.InRange(Vector3.Distance(last with { Z = 0 }, new(0.5f, 1.5f, 0)), 0, 0.5f);         // the middle of the door
    }

    [Fact]
    public void Keys_that_set_out_together_arrive_at_a_door_one_after_the_other()
    {
        using var board = new TriggerBoard("r", "", views: false);
        ElementModel door = ElementModel.Create(ElementType.Door), other = ElementModel.Create(ElementType.Door);
        Assert.Equal([1, 1.2f, 1.4f, 1.6f], Enumerable.Range(0, 4).Select(_ => MathF.Round(Engine.Instance.CorrectFlyTime(door, 1, 0.2f), 3)));
        Assert.Equal(1, Engine.Instance.CorrectFlyTime(other, 1, 0.2f));
        board.Wait(2);
        Assert.Equal(1.5f, Engine.Instance.CorrectFlyTime(door, 1.5f, 0.2f));
        Assert.Equal(0.7f, Engine.Instance.CorrectFlyTime(door, 1.2f, 0.2f), 3);
        Assert.Equal(0.15f, Engine.Instance.CorrectFlyTime(door, 0.2f, 0.2f), 3);          // a key still flies, however many are on their way
    }
}
