using System.Numerics;

namespace Tolmira;

public partial class ElementTrainCarriage
{
    /// <summary>
    /// Takes a carriage along its path: it gathers speed, rolls and brakes, but for its last way into the station. What the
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

            /// <summary>Where on the path it begins.</summary>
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

        const float a = 6;                              // cells a second, each second
        const float LongestFrame = 0.05f;               // a slow frame must not make it jump over cells
        const float WayIntoHighStation = 0.24f, ShrinksInStation = 0.35f;
        const float LoudAfter = 0.4f;

        static readonly StageLocal<float> _maxSpeed = new(() => 2);

        readonly List<Node> nodes = [];
        int current;
        float length, curLength, easeTime, passTime, totalTime, lastSpeedWin;

        public static float maxSpeed { get => _maxSpeed.Value; set => _maxSpeed.Value = value; }

        public bool IsOver { get; private set; } = true;
        public Vector2 inDirection => nodes[current].inDirection;
        public Vector2 outDirection => nodes[current].outDirection;

        public void Init(List<Node> path)
        {
            nodes.Clear();
            nodes.AddRange(path);
            current = 0;
            curLength = passTime = 0;
            length = path.Count - 1;
            IsOver = true;
            if (length <= 0)
                return;
            if (carriage._state == State.InStation && path[^1].cell.element is { type: ElementType.TrainStation, subType: 4 })
                length += WayIntoHighStation;
            easeTime = 2 * maxSpeed / a;
            totalTime = easeTime + (length - maxSpeed * maxSpeed / a) / maxSpeed;
        }

        public void Begin()
        {
            IsOver = length <= 0;
            if (!IsOver)
                ShowMoving(nodes[0]);
        }

        public void Update(float deltaTime)
        {
            if (IsOver)
                return;
            deltaTime = Math.Min(deltaTime, LongestFrame);
            passTime += deltaTime;
            curLength = Math.Min(train.model.win ? Accelerated(deltaTime) : Eased(), length);
            while (current + 1 < nodes.Count && nodes[current + 1].beginLength <= curLength)
            {
                Regrow(nodes[current], 1);
                current++;
                ShowMoving(nodes[current]);
            }

            var node = nodes[current];
            var inCell = curLength - node.beginLength;
            IsOver = curLength >= length || (!train.model.win && passTime >= totalTime);
            var last = nodes[^1].cell;
            var place = IsOver ? new Vector2(last.col, last.row) : new Vector2(node.cell.col, node.cell.row) + node.outDirection * inCell;
            TransformUtil.SetPositionXY(carriage.Object, place.X, place.Y, true);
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
                    ShowTurning(node, nodes[current + 1]);
            }
            // Posed by the way and not by the clock: each half of a cell shows the motion once.
            if (carriage.anim is { } figure)
                figure.Pose(carriage._curAnimation, figure.LengthOf(carriage._curAnimation) * 2 * (inCell % 0.5f));
        }

        /// <summary>Into the station it only grows faster.</summary>
        float Accelerated(float deltaTime)
        {
            if (carriage.isHead)
                train.SetMovingSoundVolume(passTime / LoudAfter);
            lastSpeedWin += deltaTime * a;
            if (carriage._state != State.InStation)
                lastSpeedWin = Math.Min(lastSpeedWin, maxSpeed);
            return curLength + deltaTime * lastSpeedWin;
        }

        float Eased()
        {
            var ease = easeTime / 2;
            if (passTime < ease)
            {
                if (carriage.isHead)
                    train.SetMovingSoundVolume(passTime / ease);
                return a * passTime * passTime / 2;
            }
            if (passTime < totalTime - ease)
                return (passTime - ease / 2) * maxSpeed;
            var left = Math.Max(totalTime - passTime, 0);
            if (carriage.isTail)
                train.SetMovingSoundVolume(left / ease);
            return length - a * left * left / 2;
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

        /// <summary>What was pushed comes out behind the tail.</summary>
        void Regrow(Node node, float size)
        {
            if (!carriage.isTail || carriage._state == State.InStation || node == nodes[^1]
                || carriage.Board.Living?.GetElement(node.cell.element).Living is not { } pushed || pushed is ElementTrainCarriage)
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

        void ShowTurning(Node node, Node next) => SetMotion(next.curDirection, Facing(next.inDirection).name, Facing(next.curDirection).name);

        void SetMotion(Vector2 facing, string? from, string? to)
        {
            carriage.Face(facing);
            carriage._curAnimation = from == to ? "go_" + from : $"go_{from}_{to}";
        }
    }
}
