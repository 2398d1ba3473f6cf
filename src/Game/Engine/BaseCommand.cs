namespace Tolmira;

/// <summary>
/// A timed change of the board: made with all it needs, started once, stepped every frame until it is done. Most are told as a story,
/// from top to bottom; the others override <see cref="Start"/> and <see cref="Update"/>.
/// </summary>
public class BaseCommand
{
    public delegate void DoneDelegate(BaseCommand cmd);
    public event DoneDelegate? DoneEvent;

    IEnumerator<float>? story;
    float wait;

    public bool isDone { get; private set; }

    /// <summary>
    /// Seconds since the last step, for a story that acts in every frame. Their sum keeps exact time; waits don't, because each begins where a late
    /// frame ended.
    /// </summary>
    protected float Delta { get; private set; }

    protected static Engine Engine => Engine.Instance;

    /// <summary>The board's view; null when the board plays without one.</summary>
    protected static Grid? Shown => Engine.currGridView;
    protected static EffectController? Effects => EffectController.Current;

    /// <summary>Seconds that something flies from one piece to the other: the further, the longer, up to some eleven cells.</summary>
    protected static float FlyTime(ElementModel from, ElementModel to, float shortest = 1, float longest = 1.8f)
    {
        const float Nearest = 1, Farthest = 120;            // squared, in cells
        int rows = to.row - from.row, cols = to.col - from.col;
        return float.Lerp(shortest, longest, Math.Clamp((rows * rows + cols * cols - Nearest) / (Farthest - Nearest), 0, 1));
    }

    protected static Element? ViewOf(ElementModel? piece) => Shown?.GetElement(piece);

    /// <summary>
    /// The command as a story, from top to bottom: each value that it yields is a wait in seconds. At its end the command is done; without a story it
    /// is done with its first step.
    /// </summary>
    protected virtual IEnumerator<float>? Play() => null;

    public virtual void Start()
    {
        story = Play();
        if (story is not null)
            GoOn();
    }

    /// <summary>Moves the command on by a frame. One that is done already is stepped once more before it is dropped.</summary>
    public virtual void Update(float deltaTime)
    {
        Delta = deltaTime;
        if (!isDone && (wait -= deltaTime) <= 0)
            GoOn();
    }

    /// <summary>Ends the command. An override does its own finishing work first.</summary>
    public virtual void Done()
    {
        isDone = true;
        DoneEvent?.Invoke(this);
    }

    public override string ToString() => GetType().Name;

    void GoOn()
    {
        if (story?.MoveNext() == true)
            wait = story.Current;
        else
            Done();
    }
}
