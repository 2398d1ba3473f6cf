namespace Tolmira.Stage;

/// <summary>
/// A value that each running stage has for itself. The game's mutable statics are <c>static readonly</c> ones of these
/// behind a property, so that a new stage starts fresh and tests run side by side.
/// </summary>
public sealed class StageLocal<T>(Func<T>? first = null)
{
    readonly int slot = RunningStage.NewLocal();

    public T Value
    {
        get => Mine.Value;
        set => Mine.Value = value;
    }

    Box Mine
    {
        get
        {
            ref var mine = ref RunningStage.Current.Local(slot);
            if (mine is Box known) return known;
            var made = new Box(first is null ? default! : first());
            RunningStage.Current.Local(slot) = made;            // asked anew: making the value may have made others
            return made;
        }
    }

    sealed class Box(T value) { public T Value = value; }
}
