using System.Numerics;

namespace Tolmira;

/// <summary>Gives a list room beyond its ends, and rolls it by itself, one move after the other, until the player takes it in hand.</summary>
public sealed class ScrollHelper
{
    TolmiraActionState? autoScroll;
    bool autoScrollActionInterruptable;

    // How far from the middle the list may be rolled, in its own units; null leaves it to the scroll view.
    float? maxScrollX, maxScrollY;

    public ScrollHelper(ScrollView scrollRect, LayoutRect contentHolder)
    {
        (ScrollRect, this.contentHolder) = (scrollRect, contentHolder);
        scrollRect.Moved += OnScrolling;
    }

    public ScrollView ScrollRect { get; }

    /// <summary>The rectangle that the scroll view moves.</summary>
    public LayoutRect contentHolder { get; }

    /// <summary>The pictures and words of the list; null while it is empty.</summary>
    public SceneObject? content { get; private set; }

    /// <summary>
    /// The rectangle within which the list can be rolled, counted from the content's upper left corner. One that is larger than the
    /// content leaves room round it; one below 1 × 1 takes that room away.
    /// </summary>
    public Rect elasticRect
    {
        get;
        set
        {
            field = value;
            UpdateContentPos();
            ScrollRect.BeyondLow = ScrollRect.BeyondHigh = Vector2.Zero;
            contentHolder.SizeOffset = HasRoom ? new(value.Width, value.Height) : Vector2.Zero;
            if (!HasRoom || !content.Exists)
                return;
            // What lies outside can still be rolled into view.
            var size = content.Get<LayoutRect>()!.Size;
            ScrollRect.BeyondLow = Vector2.Max(Vector2.Zero, new(value.X, size.Y - value.Y - value.Height));
            ScrollRect.BeyondHigh = Vector2.Max(Vector2.Zero, new(size.X - value.X - value.Width, value.Y));
            var view = ScrollRect.Object.Get<LayoutRect>()!.Size;
            UpdateScrollX(view.X);
            UpdateScrollY(view.Y);
        }
    }

    bool HasRoom => elasticRect is { Width: >= 1, Height: >= 1 };

    /// <summary>Puts other content into the list. The old one is destroyed, or only taken out.</summary>
    public void SetContent(SceneObject? content, bool destroyOld)
    {
        if (content != this.content)
        {
            if (destroyOld)
                this.content.Living?.Destroy();
            else
                this.content.Living?.Detach();
            this.content = content;
            if (content is not null)
                contentHolder.Object.Add(content);
        }
        UpdateContentPos();
    }

    public void UpdateContentPos()
    {
        if (!content.Exists)
            return;
        var (size, room) = (content.Get<LayoutRect>()!.Size, elasticRect);
        var place = HasRoom ? new Vector2(size.X - room.Width - 2 * room.X, 2 * room.Y + room.Height - size.Y) / 2 : Vector2.Zero;
        content.LocalPosition = new(place, content.LocalPosition.Z);
    }

    /// <summary>Lets the list be rolled as far as a view of that width needs.</summary>
    public void UpdateScrollX(float scrollerSize) => maxScrollX = Math.Max(0, elasticRect.Width - scrollerSize) / 2;

    /// <summary>Lets the list be rolled as far as a view of that height needs.</summary>
    public void UpdateScrollY(float scrollerSize) => maxScrollY = Math.Max(0, elasticRect.Height - scrollerSize) / 2;

    /// <summary>Whether the player can move the list.</summary>
    public void SetActive(bool value) => ScrollRect.Enabled = value;

    /// <summary>The place nearest to the wanted one to which the list can be rolled.</summary>
    public Vector3 GetCorrectedContentPos(Vector3 pos)
    {
        var within = ScrollRect.Within(new(pos.X, pos.Y));
        return new(Near(pos.X, maxScrollX) ?? within.X, Near(pos.Y, maxScrollY) ?? within.Y, pos.Z);

        static float? Near(float place, float? most) => most is { } far ? Math.Clamp(place, -far, far) : null;
    }

    public void AutoScrollAction(bool interruptable, params TolmiraFiniteTimeAction[] moves)
    {
        StopAutoScrollAction();
        autoScrollActionInterruptable = interruptable;
        autoScroll = contentHolder.Object.RunAction(new TolmiraSequence(moves));
    }

    public void StopAutoScrollAction()
    {
        TolmiraActionManager.StopAction(autoScroll);
        autoScroll = null;
    }

    void OnScrolling()
    {
        if (autoScrollActionInterruptable)
            StopAutoScrollAction();
    }
}
