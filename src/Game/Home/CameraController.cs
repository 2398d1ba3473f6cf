using System.Numerics;

namespace Tolmira;

/// <summary>Looks at the house: dragged with one finger, drawn closer with two, always within the rooms that are open.</summary>
public class CameraController : Component
{
    const float StepPixels = 10, GlideSeconds = 0.5f;
    const float NotchSeconds = 0.06f;                       // how long the house takes to come nearer by one notch of the wheel
    const float MostAhead = 3;                              // notches: as many as a finger turns before the house has followed

    /// <summary>Half the height of the view in which a task is shown, in units of the world.</summary>
    public const float TaskView = 6.5f;

    static readonly StageLocal<CameraController?> instance = new();

    public Camera camera = null!;
    public Vector2 minXY, maxXY;

    /// <summary>What one pixel of a pinch adds to the view's size, the smallest size, and the usual one, which is the largest.</summary>
    public float ratioView = 0.05f, minView = 4, defaultView = 8.64f;

    /// <summary>Half of what is seen, in units of the world.</summary>
    public float width, height;

    /// <summary>Whether the house is being dragged with one finger, or pinched with two.</summary>
    public bool isClick, isMultiClick;

    Vector2 startPos1, startPos2;
    float rolling;                                          // notches of the wheel that the house has yet to follow

    public static CameraController? Instance => instance.Value.Living;

    protected override void WhenCreated()
    {
        if (!Instance.Exists)
            instance.Value = this;
    }

    protected override void WhenStarted() => CalculateWidHeightCamera();

    public void UpdateCamera()
    {
        if (Input.Touches.Count == 0)
            return;
        isMultiClick &= Input.Touches is [_, { Phase: not TouchPhase.Began }];      // another second finger may come down anywhere
        if (!UIManager.Instance.IsPoiterUI())
        {
            if (Input.Touches is [var finger])
                Drag(finger);
            else if (Input.Touches is [var one, var other])
                Pinch(one.Position, other.Position);
        }
        if (Input.Touches[0].Phase is TouchPhase.Ended or TouchPhase.Cancelled)
            isClick = isMultiClick = false;
    }

    public void ZoomIn() => Step(-StepPixels);
    public void ZoomOut() => Step(StepPixels);

    /// <summary>
    /// Glides after the wheel. However little it turns, that is a notch at least, and a touchpad, which sends a great many turns, gets no further ahead
    /// than a wheel.
    /// </summary>
    public void FollowWheel(float turn)
    {
        if (turn != 0)
        {
            var way = MathF.Sign(turn);
            rolling = way * Math.Clamp(way * (rolling + turn), 1, MostAhead);
        }
        if (rolling == 0)
            return;
        var most = Clock.RealDelta / NotchSeconds;
        var share = Math.Clamp(rolling, -most, most);
        rolling -= share;
        Zoom(-StepPixels * share);
    }

    public void SetPosition(Vector3 target) => Object.LocalPosition = target;

    /// <summary>Glides to a task or, with another view, back to the whole room.</summary>
    public void MoveTo(Vector3 target, Action? done, float view = TaskView)
    {
        var from = camera.Size;
        Tween.Run(Object, GlideSeconds, share => camera.Size = float.Lerp(from, view, share)).Then(CalculateWidHeightCamera);
        Object.MoveTo(target, GlideSeconds).Then(() => done?.Invoke());
    }

    public void CalculateWidHeightCamera()
    {
        var (low, high) = (camera.ToWorld(default), camera.ToWorld(new(Screen.Width, Screen.Height)));
        (width, height) = (MathF.Abs(high.X - low.X) * 0.5f, MathF.Abs(high.Y - low.Y) * 0.5f);
    }

    void Drag(Touch finger)
    {
        if (finger.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
            return;
        if (isClick)                                        // the house sticks to the finger
            MoveWithin(Object.LocalPosition + new Vector3((startPos1 - finger.Position) * 2 * height / Screen.Height, 0));
        isClick = true;
        startPos1 = finger.Position;
    }

    void Pinch(Vector2 one, Vector2 other)
    {
        if (isMultiClick)
        {
            var pixels = Vector2.Distance(startPos1, startPos2) - Vector2.Distance(one, other);
            TolmiraDebug.LogFormat("{0} and {1}", pixels, pixels * ratioView);
            Zoom(pixels);
        }
        isMultiClick = true;
        (startPos1, startPos2) = (one, other);
    }

    void Step(float pixels)
    {
        Zoom(pixels);
        TolmiraDebug.LogFormat("{0} and {1}", width, height);
    }

    void Zoom(float pixels)
    {
        camera.Size = Math.Clamp(camera.Size + pixels * ratioView, minView, defaultView);
        CalculateWidHeightCamera();
        MoveWithin(Object.LocalPosition);
    }

    void MoveWithin(Vector3 to) => Object.LocalPosition = to with { X = Within(to.X, width, minXY.X, maxXY.X), Y = Within(to.Y, height, minXY.Y, maxXY.Y) };

    /// <summary>Keeps the camera within the open rooms in one direction.</summary>
    static float Within(float at, float half, float low, float high) => Math.Min(Math.Max(at, low + half), high - half);
}
