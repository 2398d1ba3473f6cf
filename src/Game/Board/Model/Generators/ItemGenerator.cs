namespace Tolmira;

/// <summary>One generator: its conditions, the most urgent first.</summary>
public class ItemGenerator
{
    public const int CON_RED_CARPET_ROLLS = 600, CON_ITEM_QUEUE = 500, CON_ITEM_KEEP = 450, CON_ROUND_BASED = 400, CON_ITEM_ELIM = 300, CON_DEFAULT = 100;

    readonly List<IGenerateCondition> generateConditions;
    readonly bool[] conditionActive;

    public int ID { get; }
    public GenerateConditionDefault? conditionDefault { get; }

    public ItemGenerator(List<IGenerateCondition> conditions, int gid)
    {
        ID = gid;
        generateConditions = [.. conditions.OrderByDescending(condition => condition.GetPriority())];        // equal ones stay in file order
        conditionActive = new bool[conditions.Count];
        conditionDefault = generateConditions.OfType<GenerateConditionDefault>().FirstOrDefault();
    }

    public void Setup(bool basedOnSwap, bool startDone)
    {
        for (var i = 0; i < generateConditions.Count; i++)
            conditionActive[i] = generateConditions[i].Setup(startDone, basedOnSwap);
    }

    public ElementPrototype? GenerateElementPrototype(GridPosition position)
    {
        for (var i = 0; i < generateConditions.Count; i++)
            if (conditionActive[i] && generateConditions[i].IsConditionMet() && generateConditions[i].GenerateElementPrototype(position) is { } prototype)
                return prototype;
        return null;
    }

    public bool HasKeepGenerateCondition() => generateConditions.Exists(condition => condition is GenerateConditionKeep);

    public void OnDestroy() => generateConditions.ForEach(condition => condition.OnDestroy());

    public override string ToString() => "ItemGenerator:\n" + string.Concat(generateConditions.Select(condition => condition + "  "));
}
