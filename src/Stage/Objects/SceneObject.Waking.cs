using System.Runtime.InteropServices;

namespace Tolmira.Stage;

/// <summary>Waking, sleeping and dying: which components hear what, and in which order.</summary>
public sealed partial class SceneObject
{
    bool doomed;

    /// <summary>
    /// Destroys the object and all that hangs below it at the end of the frame, or once <paramref name="after"/> game seconds are over. Until that
    /// moment it exists, is found and is stepped.
    /// </summary>
    public void Destroy(float after = 0)
    {
        if (Gone) return;
        if (after > 0)
        {
            Stage.Doomed.Add((this, Stage.Clock.Now + after));
            return;
        }
        if (doomed) return;
        doomed = true;
        Stage.Doomed.Add((this, double.NegativeInfinity));
    }

    /// <summary>Whether the object goes at the end of this frame; a component that has not started yet never will.</summary>
    internal bool IsDoomed => doomed || Parent is { IsDoomed: true };

    /// <summary>Wakes complete trees together: all are created, parents first, before any is enabled.</summary>
    internal static void WakeAll(RunningStage stage, ReadOnlySpan<SceneObject> roots)
    {
        var waking = stage.Changing;
        var first = waking.Count;
        foreach (var root in roots)
            if (root.ShouldBeActive) root.Mark(true, waking);
        Tell(waking, first, woken: true);
    }

    /// <summary>Numbers the components in tree order, whatever the order in which they were made.</summary>
    internal void Number()
    {
        foreach (var component in Components)
            if (!component.Created) component.Serial = Stage.NextSerial();
        foreach (var child in children) child.Number();
    }

    /// <summary>Destroys the object now. Parents hear of it while their children still exist: a child that is moved out then lives on.</summary>
    internal void Perish()
    {
        if (Gone) return;
        PerishBelow();
        Siblings?.Remove(this);
        Parent?.Rearranged();
        home = null;
    }

    void PerishBelow()
    {
        if (ActiveInScene)
        {
            ActiveInScene = false;
            foreach (var component in Components) component.Vanish();
            for (var i = 0; i < Components.Count; i++) Components[i].TurnOff();
        }
        for (var i = 0; i < Components.Count; i++) Components[i].End();
        foreach (var component in Components) component.Gone = true;
        Gone = true;
        for (var i = 0; i < children.Count;)
        {
            var child = children[i];
            if (!child.Gone) child.PerishBelow();
            i = i < children.Count && children[i] == child ? i + 1 : 0;
        }
    }

    bool ShouldBeActive => active && !Gone && (Parent?.ActiveInScene ?? home != null);

    /// <summary>Brings the tree from here down in line with its switches and its place, and tells the components.</summary>
    void Refresh()
    {
        var now = ShouldBeActive;
        if (now == ActiveInScene) return;
        var affected = Stage.Changing;
        var first = affected.Count;
        Mark(now, affected);
        Tell(affected, first, now);
    }

    void Mark(bool now, List<Component> affected)
    {
        ActiveInScene = now;
        foreach (var component in Components)
        {
            affected.Add(component);
            if (now) component.Appear(); else component.Vanish();
        }
        foreach (var child in children)
            if (child.ActiveInScene != now && (child.active || !now)) child.Mark(now, affected);
    }

    /// <summary>
    /// Tells the components from <paramref name="first"/> on of a change. Callbacks may cause further ones: these use the same list, behind what is
    /// being told.
    /// </summary>
    static void Tell(List<Component> affected, int first, bool woken)
    {
        var end = affected.Count;
        if (woken)
        {
            for (var i = first; i < end; i++) affected[i].Create();
            for (var i = first; i < end; i++) affected[i].TurnOn();
        }
        else
            for (var i = first; i < end; i++) affected[i].TurnOff();
        CollectionsMarshal.SetCount(affected, first);
    }
}
