namespace Tolmira;

/// <summary>A rug that recolours the piece standing on it.</summary>
public class DyeRug(ElementColor color)
{
    public ElementColor color { get; } = color;
    public GridPosition pos { get; private set; }

    public DyeRug(DyeRugConfig conf) : this(conf.color)
    {
    }

    public void SetPosition(int row, int col) => pos = new(row, col);

    public override string ToString() => $"[DyeRug pos:{pos} color:{color}]";
}
