namespace Tolmira;

/// <summary>The carpet's layer: its rounded corners.</summary>
public class RedCarpetSmoothGrid : BaseSmoothGrid
{
    protected override SceneObject? Holder => LevelController.Current.Living?.currGridView.Living?.GetHolder(GridHolderType.RedCarpet);

    protected override string GetAssetPath(int code) => $"Level/RedCarpetSmooth/RedCarpetSmooth{code}";
}
