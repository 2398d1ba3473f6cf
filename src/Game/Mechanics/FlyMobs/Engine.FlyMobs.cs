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
        var acted = false;
        foreach (var flyMob in _alternateFlyMobs.ToArray())
            if (room > 0 && TryFlyMobAction(flyMob, meals, null))
            {
                _alternateFlyMobs.Remove(flyMob);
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
    /// Sends a moth to a piece of its colour, if there is one: to a plain one first, so that tagged and special pieces stay longer.
    /// </summary>
    bool TryFlyMobAction(ElementModel flyMob, List<CellModel> meals, CellModel? from)
    {
        var target = meals.Find(cell => cell.element!.isJelly && cell.element.color == flyMob.color) ?? meals.Find(cell => cell.element!.color == flyMob.color);
        if (target is null)
            return false;
        meals.Remove(target);
        Begin(new FlyMobActionCmd(flyMob, from, target));
        return true;
    }
}
