using System.Numerics;

namespace Tolmira;

public partial class ElementTrainCarriage
{
    /// <summary>
    /// Takes a carriage along its path: it gathers speed, rolls and brakes. Into the station it only gets faster. What the
    /// head pushes shrinks away before it and grows again behind the tail.
    /// </summary>
    public class MoveController(ElementTrainCarriage carriage, GridToyTrain train)
    {
        /// <summary>One cell of a path, as it was when the train was about to leave it.</summary>
        public class Node
        {
            public readonly CellModel cell;
            public readonly Vector2 inDirection, outDirection, curDirection;
            public readonly Element? nextElementOnTrack;

            /// <summary>How far along the path the cell begins, in cells.</summary>
            public readonly float beginLength;
            public bool halfPassed;

            public Node(CellModel cell, float beginLength, ToyTrainModel train, Grid board)
            {
                (this.cell, this.beginLength) = (cell, beginLength);
                var next = train.NextTrack(cell);
                nextElementOnTrack = board.GetElement(next?.element);
                inDirection = Way(train.PreTrack(cell), cell);
                outDirection = next is null ? inDirection : Way(cell, next);
                if (inDirection == Vector2.Zero)
                    inDirection = outDirection;
                curDirection = inDirection == outDirection ? inDirection : inDirection + outDirection;
            }

            static Vector2 Way(CellModel? from, CellModel to) => from is null ? Vector2.Zero : new(to.col - from.col, to.row - from.row);
        }

        const float ShrinksInStation = 0.35f;

        readonly List<Node> nodes = [];
        TrainRide ride;
        int current;
        float passTime;

        public bool IsOver { get; private set; } = true;
        public Vector2 inDirection => nodes[current].inDirection;
        public Vector2 outDirection => nodes[current].outDirection;

        public void Init(List<Node> path, in TrainRide ride)
        {
            nodes.Clear();
            nodes.AddRange(path);
            this.ride = ride;
            current = 0;
            passTime = 0;
            IsOver = true;
        }

        public void Begin()
        {
            IsOver = ride.Cells <= 0;
            if (!IsOver)
                ShowMoving(nodes[0]);
        }

        public void Update(float deltaTime)
        {
            if (IsOver)
                return;
            passTime += deltaTime;
            var curLength = ride.At(passTime);
            SetVolume();
            while (current + 1 < nodes.Count && nodes[current + 1].beginLength <= curLength)
            {
                Regrow(nodes[current], 1);
                current++;
                ShowMoving(nodes[current]);
            }

            var node = nodes[current];
            var inCell = curLength - node.beginLength;
            IsOver = passTime >= ride.Seconds;
            var last = nodes[^1].cell;
            var place = IsOver ? new Vector2(last.col, last.row) : new Vector2(node.cell.col, node.cell.row) + node.outDirection * inCell;
            TransformUtil.SetPositionXY(carriage.Object, place.X, place.Y);
            if (IsOver)
            {
                Regrow(node, 1);
                return;
            }
            MoveOthers(node, inCell);
            if (inCell >= 0.5f && !node.halfPassed)
            {
                node.halfPassed = true;
                if (current + 1 < nodes.Count)
                    ShowTurning(nodes[current + 1]);
            }
            // Posed by the way and not by the clock: each half of a cell shows the motion once.
            if (carriage.anim is { } figure)
                figure.Pose(carriage.curAnimation, figure.LengthOf(carriage.curAnimation) * 2 * (inCell % 0.5f));
        }

        /// <summary>Lets the rolling sound grow while the head sets out, and fade while the tail comes to rest.</summary>
        void SetVolume()
        {
            if (carriage.isHead && ride.Ends != TrainRide.End.SpeedsUp && passTime < ride.Ease)
                train.SetMovingSoundVolume(passTime / ride.Ease);
            else if (carriage.isTail && ride.Ends == TrainRide.End.Brakes && ride.Seconds - passTime < ride.Ease)
                train.SetMovingSoundVolume((ride.Seconds - passTime) / ride.Ease);
        }

        void MoveOthers(Node node, float inCell)
        {
            if (carriage._state == State.InStation)
            {
                if (node.nextElementOnTrack.Living is not ElementTrainStation station)
                    return;
                Resize(carriage, 1 - ShrinksInStation * inCell);
                if (inCell >= 0.5f && !node.halfPassed)
                    station.OneCarriageIn();
            }
            else
            {
                if (carriage.isHead && !node.halfPassed && node != nodes[^1] && node.nextElementOnTrack.Living is { } pushed)
                    Resize(pushed, Math.Max(1 - 2 * inCell, 0));
                if (inCell > 0.5f)
                    Regrow(node, Math.Clamp((inCell - 0.5f) * 2 + 0.1f, 0, 1));
            }
        }

        /// <summary>Lets the piece that the head has pushed away grow again behind the tail.</summary>
        void Regrow(Node node, float size)
        {
            if (!carriage.isTail || carriage._state == State.InStation || node == nodes[^1]
                || carriage.Board.Living?.GetElement(node.cell.element) is not { } pushed || pushed is ElementTrainCarriage)
                return;
            pushed.ResetPosition();
            Resize(pushed, size);
        }

        static void Resize(Element view, float size)
        {
            if (view.childNode.Exists)
                view.childNode.LocalScale = (view.childNOdeInitLocalScale * size) with { Z = view.childNOdeInitLocalScale.Z };
            else
                view.Object.LocalScale = new(AssetUtility.LargeItemScale * size, AssetUtility.LargeItemScale * size, 1);
        }

        void ShowMoving(Node node) => SetMotion(node.curDirection, Facing(node.curDirection).name, Facing(node.outDirection).name);

        void ShowTurning(Node next) => SetMotion(next.curDirection, Facing(next.inDirection).name, Facing(next.curDirection).name);

        void SetMotion(Vector2 facing, string? from, string? to)
        {
            carriage.Face(facing);
            carriage.curAnimation = from == to ? "go_" + from : $"go_{from}_{to}";
        }
    }
}
