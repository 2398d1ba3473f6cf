namespace Tolmira;

/// <summary>Sets off the pieces of a list one after another, colour bombs first. It uses up the caller's own list.</summary>
public class TriggerBombCmd(List<ElementModel> elementsToBoom, float interval) : BaseCommand
{
    protected override IEnumerator<float> Play()
    {
        // The last of the list goes off first.
        List<ElementModel> ordered = [.. elementsToBoom.OrderBy(static element => element.subType == (int)BombType.Color)];
        elementsToBoom.Clear();
        elementsToBoom.AddRange(ordered);
        yield return 0;
        while (elementsToBoom.Count > 0)
        {
            var element = elementsToBoom[^1];
            elementsToBoom.RemoveLast();
            var goesOff = element is { isDead: false, isElimLocked: false };
            if (goesOff)
                Engine.Hit(Engine.grid.GetCellAt(element.position), ElimSource.Undefined);
            yield return goesOff && elementsToBoom.Count > 0 ? interval : 0;
        }
    }
}
