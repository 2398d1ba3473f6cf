namespace Tolmira;

/// <summary>Keeps one cell from dropping the same colour on and on.</summary>
public class ContinuedDropLimiter
{
    public const int MAX_CONTINUE_COLOR_DROP = 3;

    ElementColor lastColor;
    int lastCount;

    public bool ReachLimit(ElementColor color) => lastCount > MAX_CONTINUE_COLOR_DROP && color == lastColor;

    public void CountColor(ElementColor color)
    {
        lastCount = color != ElementColor.None && color == lastColor ? lastCount + 1 : 0;
        lastColor = color;
    }
}
