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
            currGridView?.GetElement(mushroom)?.UpdateView();
        }
        if (mushrooms.Count > 0)
            SoundManager.Instance?.PopMushroom();
        return mushrooms.Count > 0;
    }
}
