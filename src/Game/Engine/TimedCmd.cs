namespace Tolmira;

/// <summary>A command that reads as a story from top to bottom: each value that it yields is a wait in seconds. It is done where the story ends.</summary>
public abstract class TimedCmd : BaseCommand
{
    IEnumerator<float>? _story;
    float _wait;

    protected abstract IEnumerator<float> Play();

    public sealed override void Start()
    {
        _story = Play();
        GoOn();
    }

    public sealed override void Update(float deltaTime)
    {
        if (!isDone && (_wait -= deltaTime) <= 0)
            GoOn();
    }

    void GoOn()
    {
        if (_story!.MoveNext())
            _wait = _story.Current;
        else
            Done();
    }
}
