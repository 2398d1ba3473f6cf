using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with a list to be rolled by hand or by itself, with room beyond its ends.</summary>
static class ListScene
{
    const float Cell = 220, ViewWidth = 900, Room = 200;

    public static readonly TestScene Lists = new("Lists", Layout)
    {
        ["There is room beyond both ends"] = static scene => Stretch(scene.Find<Held>().scroll, Room),
        ["The list is shorter, but all of it can be reached"] = static scene => Stretch(scene.Find<Held>().scroll, -Room),
        ["It ends where its pictures end"] = static scene => Stretch(scene.Find<Held>().scroll, 0),
        ["It rolls to its end by itself"] = Roll,
        ["In a view half as wide it rolls further"] = static scene =>
        {
            scene.Find<Held>().scroll.UpdateScrollX(ViewWidth / 2);
            Roll(scene);
        },
        ["Other pictures take their place"] = static scene =>
        {
            scene.Find<Held>().scroll.SetContent(Row("chest", "chest-turquoise", "chest-coral", "clock", "day"), destroyOld: true);
            Stretch(scene.Find<Held>().scroll, 0);
        },
        ["The finger can't move it"] = static scene => scene.Find<Held>().scroll.SetActive(false),
        ["… and now it can"] = static scene => scene.Find<Held>().scroll.SetActive(true),
    };

    static SceneObject Layout()
    {
        var view = new ScrollView { Horizontal = true };
        var list = Well("List", ViewWidth, Cell, Box("Holder", 0, 0).Take(out LayoutRect holder)).With(new Mask()).With(view);
        view.Content = holder;
        var scroll = new ScrollHelper(view, holder);
        scroll.SetContent(Row("booster-bomb", "booster-drill", "booster-hammer", "booster-moves", "booster-parcel", "booster-potion"), destroyOld: false);
        Stretch(scroll, 0);
        return list.With(new Held { scroll = scroll });
    }

    static SceneObject Row(params string[] pictures)
    {
        var row = Box("Row", pictures.Length * Cell, Cell);
        for (var i = 0; i < pictures.Length; i++) row.Add(Picture("icons/" + pictures[i], Cell * 0.8f).At(Left, (i + 0.5f) * Cell, 0));
        return row;
    }

    static void Stretch(ScrollHelper scroll, float room) =>
        scroll.elasticRect = new(-room, 0, scroll.content!.Get<LayoutRect>()!.Size.X + 2 * room, Cell);

    static void Roll(TestScene scene)
    {
        var scroll = scene.Find<Held>().scroll;
        var end = scroll.GetCorrectedContentPos(new(float.MinValue, 0, 0));
        scroll.AutoScrollAction(interruptable: true, new TolmiraEaseSineInOut(new TolmiraMoveTo(1, end, false)));
    }

    sealed class Held : Component { public ScrollHelper scroll = null!; }
}
