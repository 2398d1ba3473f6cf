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

    /// <summary>Plays a motion on all figures in turn.</summary>
    /// <param name="name">Null stands for <see cref="animName"/>.</param>
    /// <param name="needAutoHide">Hides each figure until its turn has come.</param>
    /// <param name="callback">Called with the motion's name when all figures have ended it.</param>
    public void PlayAnim(string? name, bool needAutoHide, Action<string>? callback)
    {
        StopRoutines();
        foreach (var figure in skeleAnims) figure.Completed -= OnSpineAnimEnd;
        skeleAnims = [.. Object.GetAllBelow<Figure>(inactive: true)];
        foreach (var figure in skeleAnims)
        {
            figure.Completed += OnSpineAnimEnd;
            if (needAutoHide) figure.Object.Active = false;
        }
        CallBackWhenFinish = callback;
        if (Object.ActiveInScene) StartRoutine(Play(name ?? animName));
    }

    /// <summary>Seconds until all figures have begun, and the gap after the last one.</summary>
    public float GetDuration(bool calculateDelay) => (calculateDelay ? delay : 0) + deltaTime * Object.GetAllBelow<Figure>(inactive: true).Count;

    IEnumerator<Wait> Play(string name)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        CountOfSpine = 0;
        foreach (var figure in skeleAnims)
        {
            if (!figure.Exists) continue;
            figure.Object.Active = true;
            figure.Clear();
            figure.Play(name);
            if (deltaTime > 0) yield return Wait.Seconds(deltaTime);
        }
    }

    void OnSpineAnimEnd(Track track)
    {
        if (++CountOfSpine == skeleAnims.Length) CallBackWhenFinish?.Invoke(track.Name);
    }
}
