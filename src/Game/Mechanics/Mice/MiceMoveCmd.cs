namespace Tolmira;

/// <summary>
/// For developers only, because mice in levels run: a mouse vanishes from its box and turns up in another one, however far away that stands.
/// </summary>
public class MiceMoveCmd(CellModel origin, CellModel target) : BaseCommand
{
    const float brokeTime = 0.933f, arriveTime = 1.666f;

    protected override IEnumerator<float> Play()
    {
        yield return brokeTime;
        if (target.element is { isMiceHolder: true } box)
            ViewOf(box)?.SetAnimSkin($"MiceBox_{box.hp}_none", "MiceBox_move_u", false, 0);
        yield return arriveTime - brokeTime;
        if (origin.collectionModel is not { type: CollectionType.Mice } mouse || target.HasCollection)
            yield break;
        MouseMoveCmd.SwapData(mouse, origin, target);
        ViewOf(origin.element)?.UpdateView();
        ViewOf(target.element)?.UpdateView();
    }
}
