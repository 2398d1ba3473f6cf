namespace Tolmira;

/// <summary>Lets all figures below its object play the same motion, one after the other.</summary>
public sealed class SpineAnimOneByOne : Component
{
    /// <summary>Seconds between one figure and the next, and before the first.</summary>
    public float deltaTime, delay;
    public string animName = "still";

    Figure[] skeleAnims = [];
    Action<string>? CallBackWhenFinish;
    int CountOfSpine;

    /// <summary>Plays the motion on all figures in turn; none is seen before its turn.</summary>
    public void PlayAnim(Action<string>? callback)
    {
        StopRoutines();
        foreach (var figure in skeleAnims) figure.Completed -= OnSpineAnimEnd;
        skeleAnims = [.. Object.GetAllBelow<Figure>(inactive: true)];
        foreach (var figure in skeleAnims)
        {
            figure.Completed += OnSpineAnimEnd;
            figure.Object.Active = false;
        }
        CallBackWhenFinish = callback;
        if (Object.ActiveInScene) StartRoutine(Play());
    }

    IEnumerator<Wait> Play()
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        CountOfSpine = 0;
        foreach (var figure in skeleAnims)
        {
            if (!figure.Exists) continue;
            figure.Object.Active = true;
            figure.Clear();
            figure.Play(animName);
            if (deltaTime > 0) yield return Wait.Seconds(deltaTime);
        }
    }

    void OnSpineAnimEnd(Track track)
    {
        if (++CountOfSpine == skeleAnims.Length) CallBackWhenFinish?.Invoke(track.Name);
    }
}
