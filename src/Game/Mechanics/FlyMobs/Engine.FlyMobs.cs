namespace Tolmira;

/// <summary>
/// Moths on boards that let them fly. After a swap each that is wide awake flies to a piece of its colour and takes its place; dizzy ones come to,
/// and those that wait beside the board join in while there is room.
/// </summary>
public partial class Engine
{
    const int MostWaitingFlyMobs = 2;

    readonly List<ElementModel> _alternateFlyMobs = [];

    /// <summary>Fly mobs that wait beside the board.</summary>
    public IReadOnlyList<ElementModel> alternateFlyMobs => _alternateFlyMobs;

    void CreateAlternateFlyMobs(bool hasAnim)
    {
        while (_alternateFlyMobs.Count < MostWaitingFlyMobs && _level?.CreateFlyMob() is { } color and not ElementColor.None)
        {
            var flyMob = ElementModel.CreateFlyMob(color);
            _alternateFlyMobs.Add(flyMob);
            if (hasAnim)
                Scene?.alternateFlyMobPlatform.Living?.AddMob(flyMob);
        }
    }

    bool FlyMobsAction()
    {
        var room = grid.maxActiveFlyMobNum;
        if (room == 0)
            return false;
        List<CellModel> awake = [], meals = [];
        foreach (var cell in grid.ActiveCells())
        {
            if (cell.flyMobTarget)
                meals.Add(cell);
            if (cell.element is not { isFlyMob: true } flyMob)
                continue;
            room--;
            if (flyMob.hp < flyMob.maxHp)
                ComeTo(flyMob);
            else if (!cell.HasObstacle)
                awake.Add(cell);
        }

        meals.RandomShuffle();
        if (Chance.Float() < 0.5f)                          // else the one that came last goes first
            _alternateFlyMobs.RandomShuffle();
        var acted = false;
        for (var i = _alternateFlyMobs.Count - 1; i >= 0 && room > 0; i--)
            if (TryFlyMobAction(_alternateFlyMobs[i], meals, null))
            {
                _alternateFlyMobs.RemoveAt(i);
                room--;
                acted = true;
            }
        foreach (var cell in awake)
            acted |= TryFlyMobAction(cell.element!, meals, cell);
        CreateAlternateFlyMobs(true);
        return acted;
    }

    /// <summary>Lets a dizzy moth come to, after it has missed a whole round.</summary>
    void ComeTo(ElementModel flyMob)
    {
        flyMob.recoverHp = !flyMob.recoverHp;
        if (flyMob.recoverHp)
            return;
        flyMob.hp++;
        SoundManager.Instance?.MonsterRevive();
        currGridView?.GetElement(flyMob)?.ShowAnim("stun_B");
    }

    /// <summary>
    /// Sends a moth to a piece of its colour, if there is one: to a plain one first, then to a special one, so that tagged pieces stay longest.
    /// </summary>
    bool TryFlyMobAction(ElementModel flyMob, List<CellModel> meals, CellModel? from)
    {
        // The kinds are numbered in this order.
        if (meals.Where(cell => cell.element!.color == flyMob.color).MinBy(static cell => cell.element!.type) is not { } target)
            return false;
        meals.Remove(target);
        Begin(new FlyMobActionCmd(flyMob, from, target));
        return true;
    }
}
