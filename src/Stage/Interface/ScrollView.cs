using System.Numerics;

namespace Tolmira.Stage;

/// <summary>
/// Moves its content with the finger or the mouse wheel, between the ends at which it still covers its parent, the view.
/// Disabled, it leaves the content alone.
/// </summary>
public sealed class ScrollView : Component, IPointerTarget, IEveryFrame
{
    const float Slowing = 0.135f;               // what a second leaves of the speed after the finger has let go
    const float Slowest = 10;                   // units per second
    const float Notch = 700;                    // what a notch of the wheel adds to the speed

    Vector2 grip;                               // from the finger to the content, in the view's axes
    Vector2 speed, last;

    public LayoutRect? Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; }

    /// <summary>How far the content may go beyond its left and lower end; <see cref="BeyondHigh"/> is for its right and upper one.</summary>
    public Vector2 BeyondLow { get; set; }
    public Vector2 BeyondHigh { get; set; }

    /// <summary>Raised when the player begins to drag the content, or turns the wheel over it.</summary>
    public event Action? Moved;

    PointerNews IPointerTarget.Wants => PointerNews.DragStart | PointerNews.Drag;

    void IPointerTarget.On(PointerNews news, Pointer pointer)
    {
        if (!Content.Exists) return;
        if (news == PointerNews.DragStart)
        {
            // The grip is where the way became too long for a tap, not where the finger is by now: a flick may be over within one frame.
            var way = pointer.Position - pointer.PressPosition;
            grip = Place - InView(pointer.PressPosition + way * (Pointer.TapPixels / way.Length()));
            Moved?.Invoke();
        }
        else Place = grip + InView(pointer.Position);
    }

    public void EveryFrame()
    {
        var seconds = Clock.RealDelta;
        if (seconds <= 0 || !Content.Exists) return;
        if (Input.Wheel is not 0 and var notches && IsUnder(Input.Mouse))
        {
            speed += notches * (Horizontal ? new Vector2(Notch, 0) : new Vector2(0, -Notch));
            Moved?.Invoke();
        }
        if (Object.Stage.Pointers.Holding(Object) is { } finger)
        {
            speed = finger.Dragging ? Vector2.Lerp(speed, (Place - last) / seconds, Math.Min(1, 10 * seconds)) : default;
            last = Place;
        }
        else if (speed != default)
        {
            speed *= MathF.Pow(Slowing, seconds);
            var before = Place;
            Place += speed * seconds;
            if (Place == before || speed.Length() < Slowest) speed = default;
        }
    }

    bool IsUnder(Vector2 mouse)
    {
        for (var it = PointerModule.At(mouse); it != null; it = it.Parent)
            if (it == Object) return true;
        return false;
    }

    Vector2 Place
    {
        get => Flat(Content!.Object.LocalPosition);
        set => Content!.Object.LocalPosition = new(Within(value), Content.Object.LocalPosition.Z);
    }

    /// <summary>The place nearest to the wanted one that the content may take: it covers the view, but for the room beyond its ends.</summary>
    public Vector2 Within(Vector2 place)
    {
        var at = Flat(Content!.Object.LocalPosition);
        if (Content.Object.Parent?.Layout is not { } view) return at;
        var size = Content.Size * Flat(Content.Object.LocalScale);
        var lowest = view.Size * (Vector2.One - view.Pivot) - size * (Vector2.One - Content.Pivot);     // the upper right corners meet
        var highest = size * Content.Pivot - view.Size * view.Pivot;                                    // the lower left ones
        lowest -= BeyondHigh;
        highest += BeyondLow;
        if (Horizontal && lowest.X <= highest.X) at.X = Math.Clamp(place.X, lowest.X, highest.X);
        if (Vertical && lowest.Y <= highest.Y) at.Y = Math.Clamp(place.Y, lowest.Y, highest.Y);
        return at;
    }

    Vector2 InView(Vector2 finger)
    {
        Matrix3x2.Invert(Camera.View(Camera.Main), out var toWorld);
        var view = Content!.Object.Parent ?? Object;
        return Flat(view.ToLocal(new(Vector2.Transform(finger, toWorld), view.Position.Z)));
    }

    static Vector2 Flat(Vector3 it) => new(it.X, it.Y);
}
