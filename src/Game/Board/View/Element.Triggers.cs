namespace Tolmira;

/// <summary>Jam jars, popcorn buckets and bubble nozzles: how they fill up with hits, and how they fire.</summary>
public partial class Element
{
    public void OnTriggerCDChange()
    {
        if (element is not { } piece)
            return;
        switch (piece.type)
        {
            case ElementType.JamJar or ElementType.BubbleNozzle:
                UpdateAnimSkin("strike", false, 0);
                this.RunActions(new TolmiraDelayTime(0.4f), new TolmiraCallFunc(ShowStillAnim));
                break;
            case ElementType.PopcornBucket when piece.triggerCD >= 0:
                this.StopAction(ActionStillLater);
                ShowAnim($"broken_{2 - piece.triggerCD}_{3 - piece.triggerCD}", false, 0, true);
                this.RunAction(new TolmiraSequence(new TolmiraDelayTime(0.9f), new TolmiraCallFunc(UpdateView)) { Tag = ActionStillLater });
                break;
        }
        EffectController.Current.Living?.PlayElimElementEffect(this);
    }

    public void ShowTriggerAnim(IReadOnlyList<CellModel>? triggers, float flyTime)
    {
        switch (element?.type)
        {
            case ElementType.JamJar or ElementType.BubbleNozzle:
                ShowAnim("launch", false, 0, true);
                this.RunActions(new TolmiraDelayTime(0.74f), new TolmiraCallFunc(UpdateView));
                if (element.type == ElementType.JamJar)
                    ShowEffect("Effects/Particle/jam/jam_launch", 1.5f);
                break;
            case ElementType.PopcornBucket:
                SoundManager.Instance?.PopcornBucketEruption();
                this.StopAction(ActionStillLater);
                ShowAnim("broken_3_0", false, 0, true);
                this.RunActions(new TolmiraDelayTime(0.87f), new TolmiraCallFunc(UpdateView));
                break;
        }
    }

    void ShowEffect(string path, float seconds) => EffectController.Current.Living?.ShowEffectAndDestroy(path, row, col, 0, seconds, 1, null);
}
