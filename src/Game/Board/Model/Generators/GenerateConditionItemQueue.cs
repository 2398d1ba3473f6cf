namespace Tolmira;

/// <summary>Drops a queue of pieces <paramref name="cycles"/> times, before anything else but rolls of red carpet.</summary>
public class GenerateConditionItemQueue(ElementPrototypeHelper helper, List<ElementPrototype> prototypeQueue, int cycles) : IGenerateCondition
{
    int index;

    public bool Setup(bool startDone, bool basedOnSwap) => true;

    public bool IsConditionMet() => cycles > 0;

    public int GetPriority() => ItemGenerator.CON_ITEM_QUEUE;

    public ElementPrototype? GenerateElementPrototype(GridPosition position)
    {
        if (prototypeQueue.Count == 0)
            return null;
        var next = prototypeQueue[index++];
        if (index == prototypeQueue.Count)
        {
            cycles--;
            index = 0;
        }
        if (next.IsNotSpawnable && helper.GetSpawnablePrototypes(next) == null)
            TolmiraDebug.LogError("this happended!!");
        return helper.GetSpawnable(next);
    }

    public void OnDestroy()
    {
    }
}
