namespace Tolmira;

/// <summary>How often a colour comes as a marked jelly.</summary>
public class ElementColorPairWeight
{
    public int markedColorWeight, normalAndMarkedColorWeight;

    /// <summary>Whether the next piece of the colour is a marked one.</summary>
    public bool RandomMarked() => markedColorWeight != 0 && Chance.Int(0, normalAndMarkedColorWeight) < markedColorWeight;
}
