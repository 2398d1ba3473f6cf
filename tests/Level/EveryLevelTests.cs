using System.Numerics;

namespace Tolmira.Tests;

/// <summary>Robots don't touch: here a finger goes over every level as players have it before them.</summary>
public class EveryLevelTests
{
    const float Frame = 1 / 30f;

    [Fact]
    public void Every_cell_of_every_level_can_be_touched_and_every_booster_used()
    {
        List<int> levels;
        using (new RunningStage(Game.Options with { FirstScene = null }))
        {
            GameConfig.Instance.Load();
            levels = GameConfig.Instance.levelIdList;
        }
        string[] faults = [.. levels.AsParallel().SelectMany(static level => new Visit(level).Faults).Order()];
        Assert.True(faults is [], string.Join('\n', faults));
    }

    /// <summary>One level in its scene, from its opening on.</summary>
    sealed class Visit
    {
        public readonly List<string> Faults = [];

        readonly RunningStage stage;
        readonly LevelController play;
        readonly int number;
        int finger;

        public Visit(int number)
        {
            this.number = number;
            using (stage = new(Game.Options with { FirstScene = null, Strict = true, Seed = number }))
            {
                GameConfig.Instance.Load();
                GameConfig.Instance.GetLevel(number)!.SetSeeds(GameConfig.Instance.GetConfig("level" + number)!["seeds"]);
                var user = UserConfig.Instance;
                (user.LevelPlay, Booster.WithinLevel[0].Amount, Booster.WithinLevel[1].Amount, Booster.WithinLevel[2].Amount) = (number, 9, 9, 9);
                Scenes.Load(nameof(SceneType.LevelScene));
                stage.Step(Frame, 2);
                UIManager.Instance.HideUILoadingOverlay();
                play = LevelController.Current!;
                Rest("the opening");
                play.level.targets.Add(new(new() { type = ItemType.Collection, num = 1 }));     // nothing meets it: the level stays open
                SwipeAMove();
                UseBoosters();
                TouchEachCell();
            }
        }

        GridModel Board => play.level.currentGrid;

        void SwipeAMove()
        {
            if (Engine.Instance.GetAllSwapablePairs(Board.activeRange) is not [var swap, ..])
                return;
            var moved = false;
            play.OperationEvent += deed => moved |= deed.success;
            Press(PlaceOf(swap.activeCell));
            stage.Drag(PlaceOf(swap.passiveCell), finger);
            Rest($"the swipe from {swap.activeCell.pos}");
            Expect(moved, $"the swipe from {swap.activeCell.pos} to {swap.passiveCell.pos} is no move");
        }

        void UseBoosters()
        {
            foreach (var type in (PropsType[])[PropsType.Spoon, PropsType.Cross, PropsType.ColorBomb])
            {
                var prop = Booster.Of(type)!;
                if (!prop.IsUnlocked)
                    continue;
                foreach (var refusing in Board.ActiveCells().Where(cell => cell.HasElement && !cell.CanUseProp(type)).DistinctBy(static cell => cell.obstacle?.type + cell.element!.name))
                {
                    var before = Shown(refusing);
                    Use(type, refusing);
                    stage.Step(Frame);
                    Expect(prop.Amount == 9 && !before.SequenceEqual(Shown(refusing)), $"{type} gets no answer from {refusing.element} {refusing.obstacle}");
                    Rest($"{type} was refused");
                }
                if (Board.ActiveCells().FirstOrDefault(cell => cell.CanUseProp(type)) is not { } target)
                    continue;
                Use(type, target);
                Expect(prop.Amount == 8, $"{type} doesn't reach {target.pos}");
                Rest($"{type} on {target.pos}");
            }
        }

        void Use(PropsType type, CellModel cell)
        {
            Press(Camera.Main!.ToScreen(LevelBottomBar.Current!.PlaceOf(type)!.Value));
            stage.Release(finger);
            stage.Step(Frame, 2);
            Press(PlaceOf(cell));
        }

        /// <summary>How the piece and its cover look.</summary>
        IEnumerable<(Vector3?, Vector3?, string?)> Shown(CellModel cell) =>
            [.. from view in (ItemView?[])[play.currGridView!.GetElement(cell.element), play.currGridView.GetObstacle(cell.obstacle)]
                select (view?.Object.LocalPosition, view?.childNode?.LocalPosition, view?.anim?.Current()?.Name)];

        void TouchEachCell()
        {
            foreach (var part in Board.cameraTargets.Keys.Select(Math.Abs).DefaultIfEmpty())
            {
                if (part != 0)
                    play.gridCamera.LookAt(part, immediately: true);
                Rest($"part {part}");
                foreach (var cell in Board.ActiveCells())
                {
                    play.swapActiveCell = Board.AllCells().First(other => Math.Abs(other.row - cell.row) + Math.Abs(other.col - cell.col) > 1);
                    Press(PlaceOf(cell));
                    Expect(play.swapActiveCell == (cell.swapable ? cell : null), $"{cell.pos} takes no touch");
                }
            }
        }

        /// <summary>With the other finger: so the last one may still lie on the board.</summary>
        void Press(Vector2 place)
        {
            stage.Release(finger);
            finger = 1 - finger;
            stage.Press(place, finger);
            stage.Step(Frame);
        }

        void Rest(string after)
        {
            stage.Release(finger);
            for (var frames = 0; frames < 10 || !play.IsOperatable(true); frames++)
            {
                if (frames > 3000)
                    throw new InvalidOperationException($"Level {number} never comes to rest after {after}.");
                stage.Step(Frame);
            }
        }

        Vector2 PlaceOf(CellModel cell) => Camera.Main!.ToScreen(play.currGridView!.Object.ToWorld(new(cell.col, cell.row, 0)));

        void Expect(bool holds, string fault)
        {
            if (!holds)
                Faults.Add($"level {number:000}: {fault}");
        }
    }
}
