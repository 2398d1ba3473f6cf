namespace Tolmira;

/// <summary>The carpet of one board as a whole: its rounded corners.</summary>
public class RedCarpetSmoothGrid(Grid board) : BaseSmoothGrid
{
    protected override SceneObject? Holder => board.Living?.GetHolder(GridHolderType.RedCarpet);

    protected override string GetAssetPath(int code) => $"Level/RedCarpetSmooth/RedCarpetSmooth{code}";
}
