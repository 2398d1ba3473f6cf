namespace Tolmira;

/// <summary>Waits, then puts a new piece in the place of one on the board, with the appearance that fits the new piece.</summary>
public class JammingTimeCmd(ElementModel rawElement, ElementModel newElement, float animTime, JammingTimeCmd.Source source) : BaseCommand
{
    /// <summary>What sends the new piece. JammingTime is the bonus after a win, in which moves that are left become bombs.</summary>
    public enum Source { Undefined, PopcornBucket, JammingTime }

    const float PopcornTime = 0.45f, SwallowTime = 0.5f;

    protected override IEnumerator<float> Play()
    {
        yield return animTime;
        // What was hit or replaced while this waited has no place left to give.
        if (rawElement is { isDead: true } or { alternateElement: not null })
            yield break;
        Replace();
        yield return source == Source.PopcornBucket ? PopcornTime : 0;
    }

    void Replace()
    {
        var gridView = Shown;
        gridView?.ShakeCurtain(Engine.grid.GetCellAt(rawElement.position));
        var oldView = gridView?.GetElement(rawElement);
        // A balloon is seen to swallow the old piece, so the old view stays for a moment.
        var isClimber = newElement.type == ElementType.Climber;
        Engine.ReplaceElement(rawElement, newElement, !isClimber, true);
        ShowArrival(gridView?.GetElement(newElement), oldView);
    }

    void ShowArrival(Element? newView, Element? oldView)
    {
        if (newView.Exists && newElement.type == ElementType.Climber)
        {
            newView.ShowAnim("Balloon_generate", setUpPose: false);
            newView.AddAnim("Balloon_still", true, 0);
            if (oldView.Exists)
            {
                oldView.ShowAnim("change_balloon", setUpPose: false);
                oldView.Object.RunActions(new TolmiraDelayTime(SwallowTime), new TolmiraCallFunc(() => Shown?.DestroyItem(oldView)));
            }
            return;
        }
        if (newView.Exists && newElement.isBomb)
        {
            if (newElement.isColorBomb)
                SoundManager.Instance?.CreateColorBomb();
            else
                SoundManager.Instance?.CreateStripedBomb();
            newView.ShowBombAnim();
        }
        else if (newView.Exists && source == Source.PopcornBucket)
        {
            newView.ShowAnim(newElement.isMarkedJelly ? "PopcornBucketReplace" : "arrived", setUpPose: false);
            return;
        }
        Effects?.ShowBombFormEffect(newElement.row, newElement.col);
    }
}
