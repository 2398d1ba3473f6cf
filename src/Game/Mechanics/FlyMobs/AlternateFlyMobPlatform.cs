namespace Tolmira;

/// <summary>Two twigs beside the board, on which moths wait for their turn.</summary>
public class AlternateFlyMobPlatform : Component
{
    const float Beside = 0.85f, Height = 0.7f;         // in cells from the outermost ones, and as a share of the board's height
    const float Sits = 0.12f;

    readonly SceneObject[] mobs = [new("flyMobHolder_0"), new("flyMobHolder_1")];

    /// <summary>Makes the twigs beside a board; null for boards on which moths stay where they are.</summary>
    public static AlternateFlyMobPlatform? Create(Grid? board)
    {
        if (board is not { model: { maxActiveFlyMobNum: > 0 } model })
            return null;
        var platform = new AlternateFlyMobPlatform();
        board.GetHolder(GridHolderType.OutElements).Add(new SceneObject("FlyMobPlatform") { platform });
        var active = model.activeRange;
        var row = active.minRow + (active.rowSpan - 1) * Height;
        for (var side = 0; side < platform.mobs.Length; side++)
        {
            var holder = platform.mobs[side];
            platform.Object.Add(holder);
            holder.LocalPosition = new(side == 0 ? active.maxCol + Beside : active.minCol - Beside, row, 0);
            platform.Object.Add(new SceneObject("Twig", holder.LocalPosition with { Z = 0.01f }) { new WorldImage { Sprite = Assets.Sprite("board/perch") } });
        }
        foreach (var flyMob in Engine.Instance.alternateFlyMobs)
            platform.AddMob(flyMob);
        return platform;
    }

    /// <summary>The holder of the moth on one of the two twigs; null for any other number.</summary>
    internal SceneObject? GetMobByIndex(int index) => mobs.ElementAtOrDefault(index);

    public void AddMob(ElementModel flyMob)
    {
        if (Array.Find(mobs, static holder => holder.ChildCount == 0) is not { } free)
            return;
        var view = AssetUtility.CreateElement(flyMob);
        free.Add(view.Object);
        view.Object.LocalPosition = new(0, Sits, 0);
        view.StopAnim();
    }

    /// <summary>Moves a moth from its twig to the board and answers its view; null when the moth sits on neither twig.</summary>
    public Element? Release(ElementModel flyMob)
    {
        foreach (var holder in mobs)
            if (holder.GetBelow<Element>() is { } view && view.model == flyMob && view.Board is { } board)
            {
                board.AddItem(view);
                board.GetHolder(GridHolderType.Elements).Add(view.Object, keepWorld: true);
                return view;
            }
        return null;
    }
}
