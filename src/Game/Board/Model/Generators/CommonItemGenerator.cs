namespace Tolmira;

/// <summary>Plain jellies of seven colours, whatever the level drops otherwise: it takes over late in the end-of-level bonus.</summary>
public class CommonItemGenerator
{
    readonly List<ElementColor> availableColors =
        [ElementColor.Red, ElementColor.Blue, ElementColor.Green, ElementColor.Yellow, ElementColor.Purple, ElementColor.Brown, ElementColor.Pink];

    /// <summary>Colours to bring in one by one; there are none.</summary>
    readonly List<ElementColor> waitingColors = [];

    public ElementModel GenerateElementModel() => ElementModel.CreateJelly(availableColors[Chance.Int(0, availableColors.Count)]);

    public bool AddOneColor()
    {
        if (waitingColors.Count == 0)
            return false;
        availableColors.Add(waitingColors[^1]);
        waitingColors.RemoveAt(waitingColors.Count - 1);
        return true;
    }
}
