namespace Tolmira;

/// <summary>A jelly with a tag counts twice: the tag as the board counts every piece, the jelly below it by itself.</summary>
public class ElementMarkedJelly : Element
{
    /// <summary>Counts the jelly below the tag of a piece that has one, seen or not.</summary>
    public static void CollectOriginal(ElementModel piece, Element? view)
    {
        if (!piece.isMarkedJelly || LevelController.Current.Living?.level is not { } level)
            return;
        level.Collect(
            ItemType.Element, (int)ElementType.Jelly, piece.color,
            target => view.Living is ElementMarkedJelly marked && marked.ShowCollectAnimOriginal(target));
        if (level.CheckThenGetRemainNumOfTarget(ItemType.Element, (int)ElementType.MarkedJelly, piece.color) <= 0)
            EffectController.Current?.Show("brick_eliminate/PillowTags_eliminate", piece.row, piece.col, 2);
    }

    /// <summary>False when nothing can fly.</summary>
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
