namespace Tolmira;

/// <summary>The picture of one cell of a belt, which looks wet below the water's surface.</summary>
public class ConveyorView : Component
{
    const int WIND_FLOW = 0, WATER_FLOW = 1;

    static readonly Color wet = new(0.7f, 0.95f, 1);

    public required Conveyor model;

    int form;

    public bool IsWet => form == WATER_FLOW;

    /// <summary>Makes a dry belt look wet, and a wet one dry.</summary>
    public void ChangeForm()
    {
        form = IsWet ? WIND_FLOW : WATER_FLOW;
        Object.GetBelow<WorldImage>(inactive: true)?.Color = IsWet ? wet : new(1, 1, 1);
    }
}
