namespace Tolmira;

/// <summary>After a swap small mushrooms grow.</summary>
public partial class Engine
{
    bool LittleMushroomGrowUp()
    {
        var mushrooms = grid.GetAllLittleMushroomModels();
        foreach (var mushroom in mushrooms)
        {
            mushroom.subType--;
            currGridView?.GetElement(mushroom).Living?.UpdateView();
        }
        return mushrooms.Count > 0;
    }
}
