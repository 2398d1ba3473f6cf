namespace Tolmira;

/// <summary>Sets off the pieces of a list one after another, colour bombs first. It uses up the caller's own list.</summary>
public class TriggerBombCmd(List<ElementModel> elementsToBoom, float interval) : BaseCommand
{
    float _timer;

    public override void Start()
    {
        base.Start();
        // The last of the list goes off first.
        List<ElementModel> ordered = [.. elementsToBoom.OrderBy(static element => element.subType == (int)BombType.Color)];
        elementsToBoom.Clear();
        elementsToBoom.AddRange(ordered);
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        if (elementsToBoom.Count == 0)
        {
            Done();
            return;
        }
        _timer -= deltaTime;
        if (_timer >= 0)
            return;
        var element = elementsToBoom[^1];
        elementsToBoom.RemoveLast();
        if (!element.isDead && !element.isElimLocked && Engine.grid.GetCellAt(element.position) is { } cell)
            TriggerAt(cell);
    }

    void TriggerAt(CellModel cell)
    {
        Engine.Hit(cell, ElimSource.Undefined);
        _timer = interval;
    }
}
