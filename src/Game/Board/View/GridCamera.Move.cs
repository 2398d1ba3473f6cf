using System.Numerics;

namespace Tolmira;

public partial class GridCamera
{
    /// <summary>One way through the camera's points: it speeds up, cruises and slows down over the whole length.</summary>
    public class CameraMoveController
    {
        public enum State { NotStarted, HeadWaiting, Moving, TailWaing, Over }

        const float a = 12, maxSpeed = 10;                          // world units and seconds
        const float justEaseMaxLength = maxSpeed * maxSpeed / a;    // shorter ways never reach full speed

        readonly record struct Node(GridCameraPointConfig pointConfig, Vector2 pos, Vector2 direction, float beginLength);

        readonly GridCamera camera;
        readonly Node[] nodes;
        readonly float length, easeTime, totalTime;
        Vector2 curPos;
        float passTime, tailWaitTime;
        int curNode;

        public float headWaitTime;
        public Action? overCallBack;

        public State state { get; private set; }

        public GridCameraPointConfig EndPoint => nodes[^1].pointConfig;

        /// <summary>Plans a way through the points. A single point is a jump: over at the camera's next step.</summary>
        public CameraMoveController(GridCamera camera, IReadOnlyList<GridCameraPointConfig> points)
        {
            this.camera = camera;
            nodes = new Node[points.Count];
            for (var i = 0; i < nodes.Length; i++)
            {
                var pos = points[i].pos * camera.scale;
                var way = i + 1 < nodes.Length ? points[i + 1].pos * camera.scale - pos : Vector2.Zero;
                nodes[i] = new(points[i], pos, way == Vector2.Zero ? way : Vector2.Normalize(way), length);
                length += way.Length();
            }
            curPos = nodes[0].pos;
            var eased = Math.Min(length, justEaseMaxLength);
            easeTime = 2 * MathF.Sqrt(eased / a);
            totalTime = easeTime + (length - eased) / maxSpeed;
            state = nodes.Length == 1 ? State.Over : State.NotStarted;
        }

        public bool IsOver() => state == State.Over;

        /// <summary>Ends the move where the camera is.</summary>
        internal void ImmediatelyOver() => state = State.Over;

        public void Start()
        {
            state = State.HeadWaiting;
            RefreshCurCameraId();
        }

        /// <summary>
        /// Moves on along the way and answers the new place. Each phase takes a frame at least, so even the shortest move reports its end.
        /// </summary>
        public Vector2 UpdatePos(float deltaTime)
        {
            switch (state)
            {
                case State.HeadWaiting:
                    headWaitTime -= deltaTime;
                    if (headWaitTime <= 0)
                        state = State.Moving;
                    break;
                case State.Moving:
                    Move(deltaTime);
                    break;
                case State.TailWaing:
                    tailWaitTime -= deltaTime;
                    if (tailWaitTime <= 0)
                        state = State.Over;
                    break;
            }
            return curPos;
        }

        void Move(float deltaTime)
        {
            passTime += deltaTime;
            var distance = DistanceAt(passTime);
            while (curNode + 1 < nodes.Length && distance >= nodes[curNode + 1].beginLength)
            {
                curNode++;
                RefreshCurCameraId();
            }
            if (passTime >= totalTime)
            {
                curPos = nodes[^1].pos;
                state = State.TailWaing;
                return;
            }
            var node = nodes[curNode];
            curPos = node.pos + node.direction * (distance - node.beginLength);
        }

        float DistanceAt(float time)
        {
            if (time < easeTime / 2)
                return a * time * time / 2;
            var left = totalTime - time;
            return left <= easeTime / 2
                ? length - a * left * left / 2
                : (time - easeTime / 2) * maxSpeed + justEaseMaxLength / 2;
        }

        /// <summary>Makes the point ahead the board's current one; id 0, the only point of a board that names none, doesn't count.</summary>
        void RefreshCurCameraId()
        {
            if (curNode + 1 < nodes.Length && nodes[curNode].pointConfig.predefinedId > 0)
                camera.board.cameraInfo.curCameraTarget = nodes[curNode + 1].pointConfig.predefinedId;
        }
    }
}
