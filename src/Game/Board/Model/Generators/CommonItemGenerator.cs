namespace Tolmira;

/// <summary>
/// A generator of plain jellies in seven colours, which takes over late in the end-of-level bonus, whatever the level drops otherwise.
/// </summary>
public class CommonItemGenerator
{
    readonly List<ElementColor> availableColors =
        [ElementColor.Red, ElementColor.Blue, ElementColor.Green, ElementColor.Yellow, ElementColor.Purple, ElementColor.Brown, ElementColor.Pink];

    public ElementModel GenerateElementModel() => ElementModel.CreateJelly(availableColors[Chance.Int(0, availableColors.Count)]);
}
