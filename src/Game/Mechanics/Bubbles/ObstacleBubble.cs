namespace Tolmira;

/// <summary>The view of a bubble, which sets out for its target at once, without showing itself first.</summary>
public class ObstacleBubble : Obstacle
{
    const float Rises = 0.4f;

    public override bool ShowCollectAnim(TargetModel? target)
    {
        if (target is null || EffectController.Current is not { } effects)
            return false;
        var bubble = AssetUtility.CreateBubble();
        bubble.Position = Object.Position;
        GiveWay();
        effects.ItemFlyToTarget(bubble, target, Rises);
        return true;
    }
}
