namespace Tolmira;

/// <summary>The view of a jelly with a tag, which counts twice: both may fly to a target.</summary>
public class ElementMarkedJelly : Element
{
    /// <summary>The jelly below the tag; false when nothing can fly.</summary>
    public bool ShowCollectAnimOriginal(TargetModel target)
    {
        if (EffectController.Current is not { } effects || AssetUtility.CreateFlyingTargetByTargetModel(target, element) is not { } jelly)
            return false;
        var (start, wait, size) = Departure;
        jelly.Position = OutOfSight;
        jelly.GetBelow<Figure>()?.Layer = GridDisplayData.AboveGrid_SortingLayer;
        ShowCollectEffect();
        ShowAnim("still", false, 0, true);
        jelly.RunActions(new TolmiraDelayTime(wait), new TolmiraCallFunc(() =>
        {
            jelly.Position = start;
            jelly.LocalScale *= size;
            effects.ItemFlyToTargetByAnimCurve(jelly, target);
        }));
        return true;
    }
}
