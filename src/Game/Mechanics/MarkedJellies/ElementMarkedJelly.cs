namespace Tolmira;

/// <summary>The view of a jelly with a tag, which counts twice: both may fly to a target.</summary>
public class ElementMarkedJelly : Element
{
    /// <summary>Sends the jelly below the tag to its own target; false when nothing can fly.</summary>
    public bool ShowCollectAnimOriginal(TargetModel target)
    {
        if (EffectController.Current is null || AssetUtility.CreateFlyingTargetByTargetModel(target, element) is not { } jelly)
            return false;
        SendOff(jelly, target, Collecting.Plain);
        return true;
    }
}
