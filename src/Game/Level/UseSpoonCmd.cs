namespace Tolmira;

/// <summary>
/// The hammer strikes once a frame until what was on the cell when it came down is gone or withstands it. What arrives
/// there later is never touched.
/// </summary>
public class UseSpoonCmd(CellModel cell) : BaseCommand
{
    const float FallTime = 1.2f, ReceiveDelay = 0.334f;

    float delay = FallTime;
    bool isDown;
    Mark obstacle, element, addition;

    public override void Start()
    {
        base.Start();
        UsePropsCmd.Show(cell, "item0", 1.5f, "Effects/Particle/item0/item0");
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (isDone)
            return;
        if (!isDown)
        {
            delay -= deltaTime;
            if (delay < 0)
                Land();
        }
        else if (obstacle.TakesHit(cell.obstacle) || element.TakesHit(cell.element) || addition.TakesHit(cell.addition))
        {
            Engine.Instance.EliminateCell(cell, ElimSource.Spoon, false, null, null);
            Engine.Instance.SetCellRecvDelayTime(cell, ReceiveDelay);       // a cell without a piece would stay closed for good
            Engine.Instance.StartSideEliminate();
        }
        else
            Done();
    }

    void Land()
    {
        isDown = true;
        SoundManager.Instance.Living?.UsePropSpoon();
        CameraShake.Current?.StartShake(0);
        obstacle = new(cell.obstacle);
        element = new(cell.element);
        addition = new(cell.addition);
        if (cell.element is { } struck)
            Weaken(struck);
    }

    /// <summary>Pieces that would take many hits, or none, give way to the hammer.</summary>
    void Weaken(ElementModel struck)
    {
        var grid = Engine.Instance.grid;
        switch (struck.type)
        {
            case ElementType.Bomb when struck.isColorBomb:
            case ElementType.EndlessWell:
                element.hitsLeft = 1;
                break;
            case ElementType.Alternater or ElementType.Telephone:
                struck.isInvincible = false;
                break;
            case ElementType.MiceBox or ElementType.AntiqueBox:
                struck.hp = 1;
                break;
            case ElementType.Jelly or ElementType.MarkedJelly when struck.color == ElementColor.MagicMirror:
                struck.type = ElementType.Bomb;
                struck.subType = (int)BombType.Horizontal;
                break;
            case ElementType.Umbrella:
                struck.hp = 1;
                struck.umbrellaColorsGot.AddRange(struck.umbrellaColorsToGet);
                struck.umbrellaColorsToGet.Clear();
                break;
            case ElementType.Door:
                grid.UseSpoonOnDoor(struck);
                break;
            case ElementType.Lamp:
                element.hitsLeft = struck.hp == 1 ? 0 : 1;
                break;
            case ElementType.Lawnmower:
                element.hitsLeft = 0;
                grid.UseSpoonOnLawnmower(struck);
                break;
            case ElementType.TrainCarriage:
                element.hitsLeft = 0;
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
