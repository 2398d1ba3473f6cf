namespace Tolmira;

/// <summary>The view of a bubble nozzle beside the board; it points at its cell.</summary>
public class OutBubbleNozzle : ItemView
{
    /// <summary>Seconds until the bubble has grown and reached the cell.</summary>
    public const float Pops = Draws + Blows;

    const float Draws = 0.1f, Blows = 0.3f, Smallest = 0.1f;

    public override void UpdateView() => Object.LocalAngles = new(0, 0, DirectionUtil.v2ToDir(((OutBubbleNozzleModel)model).direction) switch
    {
        Direction.Down => 180,
        Direction.Left => 90,
        Direction.Right => 270,
        _ => 0,
    });

    public void ShowPopAnim()
    {
        ShowAnim("launch");
        var bubble = AssetUtility.CreateBubble();
        Object.Add(bubble);
        var size = bubble.LocalScale;
        (bubble.LocalPosition, bubble.LocalScale) = (new(0, 0, -0.01f), size * Smallest);
        bubble.RunActions(
            new TolmiraDelayTime(Draws),
            new TolmiraSpawn(new TolmiraMoveTo(Blows, new(0, 1, -0.01f), false), new TolmiraScaleTo(Blows, size.X)),
            new TolmiraDestroy(0));
        EffectController.Current?.Show("Bubble/bubble_flying", 0, 0, Pops, parent: bubble);
    }
}
