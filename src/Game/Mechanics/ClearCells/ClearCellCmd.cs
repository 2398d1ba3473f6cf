namespace Tolmira;

/// <summary>
/// Strips a cell: it is hit once a frame until what lay there at first is gone or withstands it. What arrives there later is
/// never touched. A lawnmower does so with every cell that it passes, and the hammer with one.
/// </summary>
public class ClearCellCmd(CellModel cell, float recieveDelayTime, ElimSource source = ElimSource.Lawnmower) : BaseCommand
{
    bool isBegun;
    Mark obstacle, element, addition;

    /// <summary>By an obstacle that takes no hit itself, like a chain.</summary>
    bool IsShielded => cell.obstacle is { isPassElim: false };

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        if (!isBegun)
            Begin();
        else if (obstacle.TakesHit(cell.obstacle) || (!IsShielded && (element.TakesHit(cell.element) || addition.TakesHit(cell.addition))))
        {
            Engine.Instance.EliminateCell(cell, source, false, null, null);
            Engine.Instance.SetCellRecvDelayTime(cell, recieveDelayTime);       // a cell without a piece would stay closed for good
            Engine.Instance.StartSideEliminate();
        }
        else
            Done();
    }

    protected virtual void Begin()
    {
        isBegun = true;
        obstacle = new(cell.obstacle);
        element = new(cell.element);
        addition = new(cell.addition);
        if (cell.element is { } struck)
            Weaken(struck);
    }

    /// <summary>Pieces that would take many hits, or none, give way.</summary>
    void Weaken(ElementModel struck)
    {
        var grid = Engine.Instance.grid;
        var byMower = source == ElimSource.Lawnmower;
        switch (struck.type)
        {
            case ElementType.MusicNote when byMower:
                element.hitsLeft = 0;
                break;
            case ElementType.Bomb when struck.isColorBomb:
                element.hitsLeft = byMower ? 0 : 1;
                break;
            case ElementType.EndlessWell:
                element.hitsLeft = 1;
                break;
            case ElementType.Alternater or ElementType.Telephone:
                struck.isInvincible = false;
                break;
            case ElementType.MiceBox or ElementType.AntiqueBox:
                struck.hp = 1;
                break;
            case ElementType.Jelly or ElementType.MarkedJelly when struck.color == ElementColor.MagicMirror && !byMower:
                struck.type = ElementType.Bomb;
                struck.subType = (int)BombType.Horizontal;
                break;
            case ElementType.Umbrella:
                struck.hp = 1;
                struck.umbrellaColorsGot.AddRange(struck.umbrellaColorsToGet);
                struck.umbrellaColorsToGet.Clear();
                break;
            case ElementType.Door:
                if (byMower)
                    struck.hp = 1;
                grid.UseSpoonOnDoor(struck);
                break;
            case ElementType.Lamp:
                element.hitsLeft = struck.hp == 1 ? 0 : 1;
                break;
            case ElementType.Lawnmower:
                element.hitsLeft = 0;
                grid.UseSpoonOnLawnmower(struck);
                if (Engine.Instance.currGridView.Living?.GetElement(struck).Living is ElementLawnmower mower)
                    mower.FullProgressValue();
                else
                    ElementLawnmower.Charge(struck);
                break;
            case ElementType.TrainCarriage when struck == grid.trainModel.GetTrainHead():
                element.hitsLeft = 0;
                if (Engine.Instance.currGridView.Living?.toyTrain.Living is { } train)
                    train.UseSpoon();
                else
                    grid.trainModel.CollectAll();
                break;
        }
    }

    /// <summary>An item of the cell, and how many more hits it may take.</summary>
    struct Mark(ItemModel? item)
    {
        public int hitsLeft = 999;

        public bool TakesHit(ItemModel? present) => present is not null && present == item && present.CanUseProp(PropsType.Spoon) && hitsLeft-- > 0;
    }
}
