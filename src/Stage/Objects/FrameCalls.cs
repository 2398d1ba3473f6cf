namespace Tolmira.Stage;

/// <summary>The components that are called in a frame, in the order of <see cref="Component.CallOrder"/>, then of creation.</summary>
sealed class FrameCalls(RunningStage stage)
{
    readonly Roster<Component> toStart = new();
    readonly Roster<IEveryFrame> everyFrame = new();
    readonly Roster<IAfterFrame> afterFrame = new();

    internal void OweStart(Component it) => toStart.Add(it.CallKey, it);
    internal void DropStart(Component it) => toStart.Remove(it.CallKey);

    internal void Join(Component it)
    {
        if (it is IEveryFrame each) everyFrame.Add(it.CallKey, each);
        if (it is IAfterFrame late) afterFrame.Add(it.CallKey, late);
    }

    internal void Leave(Component it)
    {
        if (it is IEveryFrame) everyFrame.Remove(it.CallKey);
        if (it is IAfterFrame) afterFrame.Remove(it.CallKey);
    }

    /// <summary>
    /// Starts all components that haven't started yet, also those that come meanwhile, but none that is destroyed at the end of this frame.
    /// </summary>
    internal void Start()
    {
        for (var more = true; more;)
        {
            more = false;
            for (int i = 0, count = toStart.Settle(); i < count; i++)
            {
                if (toStart[i] is not { } it || it.Object.IsDoomed) continue;
                toStart.Remove(it.CallKey);
                it.Begin();
                more = true;
            }
        }
    }

    internal void EveryFrame()
    {
        for (int i = 0, count = everyFrame.Settle(); i < count; i++)
            if (everyFrame[i] is { } it)
                try { it.EveryFrame(); } catch (Exception fault) { stage.Report(fault, it as Component); }
    }

    internal void AfterFrame()
    {
        for (int i = 0, count = afterFrame.Settle(); i < count; i++)
            if (afterFrame[i] is { } it)
                try { it.AfterFrame(); } catch (Exception fault) { stage.Report(fault, it as Component); }
    }
}
