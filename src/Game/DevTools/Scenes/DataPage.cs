using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A tree to look into, and a sentence about it.</summary>
sealed class DataPage : Component
{
    public TreeView tree = null!;
    Text answer = null!;

    public static SceneObject Layout()
    {
        var page = new DataPage();
        return Box("Data", 1400, 900,
            Words("", 34, width: 1380, shrinks: true).Take(out page.answer).At(0, 410),
            TreeView.Layout(1400, 20).Take(out page.tree).At(0, -40)).With(page);
    }

    public void Show(string answer, TolmiraJSONObject? tree = null)
    {
        this.answer.Value = answer;
        if (tree is not null)
            this.tree.Show(tree);
        else
            this.tree.Refresh();
    }
}
