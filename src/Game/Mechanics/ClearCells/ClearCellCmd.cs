namespace Tolmira;

/// <summary>
/// Strips a cell: it is hit once a frame until what lay there at first is gone or withstands it. What arrives there later is
/// never touched. A lawnmower does so with every cell that it passes, and the hammer with one.
/// </summary>
/// <param name="recieveDelayTime">Seconds for which the emptied cell takes no falling pieces.</param>
public class ClearCellCmd(CellModel cell, float recieveDelayTime, ElimSource source = ElimSource.Lawnmower) : BaseCommand
{
    bool isBegun;
    Mark obstacle, element, addition;

    /// <summary>Whether an obstacle that takes no hit itself, like a chain, protects what lies below it.</summary>
    bool IsShielded => cell.obstacle is { isPassElim: false };

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        if (!isBegun)
            Begin();
        else if (obstacle.TakesHit(cell.obstacle) || (!IsShielded && (element.TakesHit(cell.element) || addition.TakesHit(cell.addition))))
            Engine.Hit(cell, source, recieveDelayTime);
        else
            Done();
    }

    protected virtual void Begin()
    {
        isBegun = true;
        obstacle = new(cell.obstacle);
        element = new(cell.element);
        addition = new(cell.addition);
        if (cell.obstacle is { isInvincible: true })
            element.hitsLeft = addition.hitsLeft = 0;           // also if the chain opens before the first hit
        else if (cell.element is { Kind.GivesWay: { } givesWay } struck && givesWay(struck, source == ElimSource.Lawnmower) is { } hits)
            element.hitsLeft = hits;
    }

    /// <summary>An item of the cell, and how many more hits it may take.</summary>
    struct Mark(ItemModel? item)
    {
        public int hitsLeft = 999;

        public bool TakesHit(ItemModel? present) => present is not null && present == item && present.CanUseProp(PropsType.Spoon) && hitsLeft-- > 0;
    }
}
