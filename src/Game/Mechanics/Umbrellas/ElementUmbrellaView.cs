namespace Tolmira;

/// <summary>The panels of an umbrella: those that it has, and those that a hit brings.</summary>
public class ElementUmbrellaView(Figure? figure, int subType)
{
    const int Colors = 7;

    /// <summary>The slot of each colour's panel while a hit brings it; with an "s" behind, the slot of a panel that has been collected.</summary>
    readonly string[] panels = [.. Enumerable.Range(0, Colors + 1).Select(color => Umbrella.Panel(Umbrella.ColoursOf(subType).Length, (ElementColor)color))];

    public void Reset(bool initial)
    {
        if (initial)
            figure?.Rest();
        foreach (var panel in panels)
        {
            figure?.Show(panel, null);
            if (initial)
                figure?.Show(panel + "s", null);
        }
    }

    public void UpdateView(IReadOnlyList<ElementColor> colors, int count)
    {
        Reset(false);
        foreach (var color in colors.Take(count))
            figure?.Show(panels[(int)color] + "s", panels[(int)color]);
    }

    public void ShowColor(IEnumerable<ElementColor> colors)
    {
        foreach (var color in colors)
            figure?.Show(panels[(int)color], panels[(int)color]);
    }
}
