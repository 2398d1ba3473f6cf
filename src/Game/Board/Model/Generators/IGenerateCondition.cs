namespace Tolmira;

/// <summary>One reason for a generator to drop something. A generator asks its conditions by priority, the highest first.</summary>
public interface IGenerateCondition
{
    /// <summary>Prepares the condition for a round that starts; false when the condition takes no part in that round.</summary>
    bool Setup(bool startDone, bool basedOnSwap);

    /// <summary>Whether the condition wants to drop a piece now. Some count it when they are asked, so ask once for every piece.</summary>
    bool IsConditionMet();

    /// <summary>What to drop at the cell; null for nothing, and the next condition is asked.</summary>
    ElementPrototype? GenerateElementPrototype(GridPosition position);

    int GetPriority();

    /// <summary>Stops listening for events.</summary>
    void OnDestroy();
}
