namespace Tolmira;

/// <summary>Plain jellies of seven colours, whatever the level drops otherwise: it takes over late in the end-of-level bonus.</summary>
public class CommonItemGenerator
{
    readonly List<ElementColor> availableColors =
        [ElementColor.Red, ElementColor.Blue, ElementColor.Green, ElementColor.Yellow, ElementColor.Purple, ElementColor.Brown, ElementColor.Pink];

    public ElementModel GenerateElementModel() => ElementModel.CreateJelly(availableColors[Chance.Int(0, availableColors.Count)]);
}
