using System.Numerics;

namespace Tolmira;

/// <summary>Rolls a list by itself, one move after the other, until the player takes it in hand.</summary>
public sealed class ScrollHelper
{
    readonly ScrollView scrollRect;
    readonly LayoutRect contentHolder;

    TolmiraActionState? autoScroll;
    bool autoScrollActionInterruptable;

    public ScrollHelper(ScrollView scrollRect, LayoutRect contentHolder)
    {
        (this.scrollRect, this.contentHolder) = (scrollRect, contentHolder);
        scrollRect.Moved += OnScrolling;
    }

    /// <summary>The place nearest to the wanted one to which the list can be rolled.</summary>
    public Vector3 GetCorrectedContentPos(Vector3 pos) => new(scrollRect.Within(new(pos.X, pos.Y)), pos.Z);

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
