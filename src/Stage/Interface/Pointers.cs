using System.Numerics;

namespace Tolmira.Stage;

[Flags] public enum PointerNews { Down = 1, Up = 2, Click = 4, DragStart = 8, Drag = 16, DragEnd = 32, Drop = 64, Enter = 128, Exit = 256 }

/// <summary>
/// Hears the pointer. News goes up the tree from the object under it to the first one with a component that wants it,
/// and there to every such component.
/// </summary>
public interface IPointerTarget
{
    PointerNews Wants { get; }
    void On(PointerNews news, Pointer pointer);
}

/// <summary>A finger on the interface, from press to release. The mouse, finger 0, is followed between presses, too.</summary>
public sealed class Pointer
{
    /// <summary>How far a finger may move and still tap, in pixels of the picture.</summary>
    public const float TapPixels = 25;

    internal Pointer(int finger) => Finger = finger;

    public int Finger { get; }
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    /// <summary>The object that lies under the finger now.</summary>
    public SceneObject? Under { get; internal set; }
    /// <summary>The object that took the press or, where none did, would take the click.</summary>
    public SceneObject? Pressed { get; internal set; }
    public SceneObject? DragTarget { get; internal set; }
    public bool Dragging { get; internal set; }
    public bool MayClick { get; internal set; }
    /// <summary>How often the finger has pressed the same object in quick succession.</summary>
    public int ClickCount { get; internal set; }
    /// <summary>Real time of the last press.</summary>
    public float ClickTime { get; internal set; } = float.NegativeInfinity;

    internal bool IsDown;
    internal SceneObject? Entered, LastPressed;

    /// <summary>What was clicked last; null once something else was pressed, or the finger has travelled.</summary>
    internal SceneObject? Clicked;

    /// <summary>Whether the press came too late for what it meant, and so clicks nothing.</summary>
    internal bool IsLate;
}

/// <summary>
/// Decides which touches the interface serves and which clicks pass. Without such a module in the scene, all are served and all pass.
/// </summary>
public class PointerModule : Component
{
    /// <summary>Whether that finger is on something of the interface. False already in the frame of its release.</summary>
    public static bool IsOver(int finger) => RunningStage.Current.Pointers.Find(finger) is { IsDown: true, Under: not null };

    /// <summary>
    /// Whether that finger has pressed a second time where it has just clicked something that is gone by now. Such a press isn't meant for what lies
    /// there instead: the interface lets itself be dragged by it, but not clicked.
    /// </summary>
    public static bool IsLate(int finger) => RunningStage.Current.Pointers.Find(finger) is { IsDown: true, IsLate: true };

    /// <summary>The object of the interface that a press at a point of the picture would meet.</summary>
    public static SceneObject? At(Vector2 point) => RunningStage.Current.Arrange().CatcherAt(point)?.Object;

    /// <summary>Whether the interface serves this touch. Asked once per frame for each, in their order.</summary>
    protected virtual bool Serves(Touch touch) => true;
    protected virtual bool LetsClick(SceneObject pressed) => true;

    internal bool Admits(Touch touch) => Serves(touch);
    internal bool Passes(SceneObject pressed) => LetsClick(pressed);
}

/// <summary>Turns touches into news for the interface.</summary>
sealed class PointerState(RunningStage stage)
{
    const float CountSeconds = 0.3f;            // presses closer together count as double clicks
    const float HasteSeconds = 0.5f;            // after a press, in which another one there may be the second half of a double click

    readonly List<Pointer> pointers = [];       // one for each finger that was ever down
    readonly PointerModule plain = new();

    internal Pointer? Find(int finger)
    {
        foreach (var pointer in pointers)
            if (pointer.Finger == finger) return pointer;
        return null;
    }

    /// <summary>The finger that drags this object, or would if it moved.</summary>
    internal Pointer? Holding(SceneObject target)
    {
        foreach (var pointer in pointers)
            if (pointer.IsDown && pointer.DragTarget == target) return pointer;
        return null;
    }

    internal void Serve()
    {
        var touches = stage.Input.Touches;
        if (touches.Count == 0)
        {
            if (stage.Input.MouseMoved) Hover(stage.Input.Mouse);
            return;
        }
        var picture = stage.Arrange();
        var module = FindModule();
        foreach (var touch in touches)
        {
            var pointer = Take(touch.Finger);
            var moved = pointer.Position != touch.Position;
            pointer.Position = touch.Position;
            pointer.Under = picture.CatcherAt(touch.Position)?.Object;
            var served = false;
            try { served = module.Admits(touch); } catch (Exception fault) { stage.Report(fault); }

            if (touch.Phase == TouchPhase.Began)
            {
                pointer.IsDown = true;
                if (served) Press(pointer);
            }
            else if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
            {
                // A finger that isn't served lets go, too: it may have pressed something before the module came.
                Release(pointer, module, cancelled: !served || touch.Phase == TouchPhase.Cancelled);
                pointer.IsDown = false;
                pointer.Under = null;
            }
            else if (served)
            {
                Enter(pointer);
                if (moved) Drag(pointer);
            }
        }
    }

    /// <summary>Tells the object under the mouse that the mouse is there, so that the object can look ready to be pressed.</summary>
    void Hover(Vector2 at)
    {
        var mouse = Take(finger: 0);
        mouse.Position = at;
        mouse.Under = stage.Arrange().CatcherAt(at)?.Object;
        Enter(mouse);
    }

    Pointer Take(int finger)
    {
        var pointer = Find(finger);
        if (pointer is null) pointers.Add(pointer = new(finger));
        return pointer;
    }

    void Press(Pointer it)
    {
        it.IsLate = ComesLate(it);
        it.MayClick = !it.IsLate;
        it.Dragging = false;
        it.PressPosition = it.Position;
        if (!it.IsLate) Meet(it);
        it.DragTarget = Receiver(it.Under, PointerNews.Drag);
    }

    /// <summary>Tells the object under the finger of the press, which may become a click.</summary>
    void Meet(Pointer it)
    {
        // The clicked button stays noted when it is pressed again: it may go before the release, and a third press is then late, too.
        if (Receiver(it.Under, PointerNews.Click) != it.Clicked) it.Clicked = null;
        Enter(it);

        it.Pressed = Receiver(it.Under, PointerNews.Down);
        Send(it.Pressed, PointerNews.Down, it);
        it.Pressed ??= Receiver(it.Under, PointerNews.Click);

        var now = stage.Clock.RealNow;
        it.ClickCount = it.Pressed == it.LastPressed && now - it.ClickTime < CountSeconds ? it.ClickCount + 1 : 1;
        it.ClickTime = (float)now;
        it.LastPressed = it.Pressed;
    }

    /// <summary>
    /// Whether a press is the second half of a double click on a button, and would meet something else. Who has clicked anything else, like the
    /// surroundings of a panel to close it, may mean what comes to light there.
    /// </summary>
    bool ComesLate(Pointer it) => it.Clicked?.Get<Button>() is not null && stage.Clock.RealNow - it.ClickTime < HasteSeconds
        && Vector2.Distance(it.Position, it.PressPosition) < Pointer.TapPixels && Receiver(it.Under, PointerNews.Click) != it.Clicked;

    /// <summary>
    /// Called when a finger that is down has moved. One that travels is a swipe, also where nothing can be dragged: it clicks nothing,
    /// and lets go of what it pressed, unless that is what it drags.
    /// </summary>
    void Drag(Pointer it)
    {
        if (!it.Dragging)
        {
            if (Vector2.Distance(it.PressPosition, it.Position) < Pointer.TapPixels) return;
            it.Dragging = true;
            it.MayClick = false;
            it.Clicked = null;
            Send(it.DragTarget, PointerNews.DragStart, it);
        }
        if (it.Pressed != it.DragTarget)
        {
            Send(it.Pressed, PointerNews.Up, it);
            it.Pressed = null;
        }
        Send(it.DragTarget, PointerNews.Drag, it);
    }

    void Release(Pointer it, PointerModule module, bool cancelled)
    {
        Send(it.Pressed, PointerNews.Up, it);
        if (!cancelled)
        {
            if (it is { MayClick: true, Pressed: { } pressed } && Receiver(it.Under, PointerNews.Click) == pressed)
            {
                it.Clicked = pressed;
                if (module.Passes(pressed)) Send(pressed, PointerNews.Click, it);
            }
            else if (it is { DragTarget: not null, Dragging: true }) Send(Receiver(it.Under, PointerNews.Drop), PointerNews.Drop, it);
        }
        it.IsLate = it.MayClick = false;
        it.Pressed = null;
        if (it.Dragging) Send(it.DragTarget, PointerNews.DragEnd, it);
        it.DragTarget = null;
        it.Dragging = false;
        Send(it.Entered, PointerNews.Exit, it);
        it.Entered = null;
    }

    void Enter(Pointer it)
    {
        var now = Receiver(it.Under, PointerNews.Enter);
        if (now == it.Entered) return;
        Send(it.Entered, PointerNews.Exit, it);
        it.Entered = now;
        Send(now, PointerNews.Enter, it);
    }

    internal static SceneObject? Receiver(SceneObject? under, PointerNews news)
    {
        for (var it = under; it != null; it = it.Parent)
            foreach (var component in it.Components)
                if (Wants(component, news)) return it;
        return null;
    }

    void Send(SceneObject? to, PointerNews news, Pointer pointer)
    {
        if (to is not { ActiveInScene: true }) return;
        for (var i = 0; i < to.Components.Count; i++)
            if (Wants(to.Components[i], news))
                try { ((IPointerTarget)to.Components[i]).On(news, pointer); } catch (Exception fault) { stage.Report(fault); }
    }

    static bool Wants(Component it, PointerNews news) => it is { Enabled: true } and IPointerTarget target && (target.Wants & news) != 0;

    PointerModule FindModule()
    {
        var all = stage.Census.Of<PointerModule>();
        for (int i = 0, count = all.Settle(); i < count; i++)
            if (all[i] is { Enabled: true } module) return module;
        return plain;
    }
}
