namespace Tolmira;

/// <summary>A curtain over 3 × 3 cells, up and to the right of its anchor; the nine cells share it.</summary>
public class CurtainModel : ItemModel
{
    public bool isOpen { get; set; }

    public CurtainModel(CurtainConfig conf, int row, int col)
    {
        isOpen = conf.isOpen;
        SetPosition(row, col);
        SetSize(3, 3);
    }
}
