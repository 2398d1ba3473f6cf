using System.Numerics;

namespace Tolmira.Tests;

/// <summary>Goes over every level with a finger, as players see it: the robot of other tests touches nothing.</summary>
public class EveryLevelTests
{
    const float Frame = 1 / 30f;
    const int Rounds = 4, FlightFrames = 75, Many = 50, Few = 4;

    [Fact]
    public void Every_level_obeys_the_hand_and_shows_what_it_holds()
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
        readonly Random dice;
        readonly BoardCheck rules = new();
        int finger;

        public Visit(int number)
        {
            this.number = number;
            dice = new(number);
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
                TouchEachCell();
                SwipeAMove();
                UseBoosters();
                PlayWildly();
                SeeOtherParts();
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

        /// <summary>
        /// Plays with a restless hand, and makes a good move now and then: whatever it does, all that is seen agrees with the model when the board
        /// rests.
        /// </summary>
        void PlayWildly()
        {
            for (var round = 0; round < Rounds && !play.IsDecided; round++)
            {
                GiveTime(Many);
                for (var deeds = dice.Next(8); deeds > 0; deeds--)
                {
                    var place = PlaceOf(dice.Next(-1, Board.rowSpan + 1) + dice.NextSingle(), dice.Next(-1, Board.colSpan + 1) + dice.NextSingle());
                    if (dice.Next(2) == 0)
                        Press(place);
                    else
                        stage.Drag(place, finger);
                    stage.Step(Frame, dice.Next(1, 20));
                }
                Rest("wild hands");
                GiveTime(Few);
                SwipeAMove();
                stage.Step(Frame, FlightFrames);
                Rest("the last flights");
                Compare();
            }
        }

        /// <summary>Sets the moves that are left and the numbers of all clocks: with few left clocks tremble, and the fairy worries.</summary>
        void GiveTime(int moves)
        {
            play.level.moves = moves;
            foreach (var clock in Board.ActiveCells().Select(static cell => cell.element).Where(static piece => piece is { type: ElementType.Clock }))
            {
                clock!.subType = moves;
                play.currGridView!.GetElement(clock)!.UpdateView();
            }
        }

        void Compare()
        {
            LevelController.StopHint();
            try
            {
                rules.Run();
            }
            catch (InvalidOperationException fault)
            {
                Expect(false, fault.Message);
            }
            var house = LevelTopBar.Current!;
            Expect(house.movesPanel!.currentMoves == play.level.moves, $"the house says {house.movesPanel.currentMoves} moves of {play.level.moves}");
            foreach (var (target, slot) in play.level.targets.Zip(house.requires).Where(static shown => shown.Second.Active))
            {
                var shown = slot.Get<Require>()!;
                Expect(shown.num == target.GetRemainNum() && shown.Completed == target.isComplete, $"the house says {shown.num} of {target.GetRemain()}");
            }
            foreach (var view in Board.ActiveCells().SelectMany(Views).OfType<ItemView>().Distinct())
            {
                var depth = view.Object.LocalPosition.Z;
                view.AdjustZOrder(play.currGridView!);
                Expect(depth == view.Object.LocalPosition.Z, $"{view.model} lies at the depth {depth}, not {view.Object.LocalPosition.Z}");
                Expect(view.anim?.Current()?.Name.StartsWith("hint") != true, $"{view.model} still hints at a swap");
                if (Appearance.Fault(view) is { } fault)
                    Expect(false, fault);
            }
        }

        ItemView?[] Views(CellModel cell) => [play.currGridView!.GetElement(cell.element), play.currGridView.GetObstacle(cell.obstacle)];

        void UseBoosters()
        {
            foreach (var type in (PropsType[])[PropsType.Spoon, PropsType.Cross, PropsType.ColorBomb])
            {
                var prop = Booster.Of(type)!;
                if (!prop.IsUnlocked)
                    continue;
                var kinds = Board.ActiveCells().Where(static cell => cell.HasElement).DistinctBy(static cell => cell.obstacle?.type + cell.element!.name);
                foreach (var refusing in kinds.Where(cell => !cell.CanUseProp(type)).ToList())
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
            [.. from view in Views(cell) select (view?.Object.LocalPosition, view?.childNode?.LocalPosition, view?.anim?.Current()?.Name)];

        void TouchEachCell()
        {
            foreach (var cell in Board.ActiveCells())
            {
                play.swapActiveCell = Board.AllCells().First(other => Math.Abs(other.row - cell.row) + Math.Abs(other.col - cell.col) > 1);
                Press(PlaceOf(cell));
                Expect(play.swapActiveCell == (cell.swapable ? cell : null), $"{cell.pos} takes no touch");
            }
            Rest("touches");
        }

        /// <summary>Moves the camera of a large board to the parts where it has not been yet, and touches their cells.</summary>
        void SeeOtherParts()
        {
            foreach (var part in Board.cameraTargets.Keys.Select(Math.Abs).Where(part => part > Board.cameraInfo.curCameraTarget).Order().ToList())
            {
                play.gridCamera.LookAt(part, immediately: true);
                Rest($"the way to part {part}");
                TouchEachCell();
            }
        }

        /// <summary>Lifts the last finger and presses with the other one, both in the same frame.</summary>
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
            for (var frames = 0; frames < 10 || !play.IsOperatable(true) && !play.IsDecided; frames++)
            {
                if (frames > 3000)
                    throw new InvalidOperationException($"Level {number} never comes to rest after {after}.");
                stage.Step(Frame);
            }
        }

        Vector2 PlaceOf(CellModel cell) => PlaceOf(cell.row, cell.col);
        Vector2 PlaceOf(float row, float col) => Camera.Main!.ToScreen(play.currGridView!.Object.ToWorld(new(col, row, 0)));

        void Expect(bool holds, string fault)
        {
            if (!holds)
                Faults.Add($"level {number:000}: {fault}");
        }
    }
}
