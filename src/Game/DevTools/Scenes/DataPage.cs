using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A tree to look into, and a sentence about it.</summary>
sealed class DataPage : Component
{
    const float Width = 1060;                   // beside two columns of steps

    public TreeView tree = null!;
    Text answer = null!;

    public static SceneObject Layout()
    {
        var page = new DataPage();
        return Box("Data", Width, 900,
            Words("", 34, width: Width - 20, shrinks: true).Take(out page.answer).At(0, 410),
            TreeView.Layout(Width, 20).Take(out page.tree).At(0, -40)).With(page);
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
