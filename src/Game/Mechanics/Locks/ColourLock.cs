using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A lock, opened by a match of its colour beside it or by a blast. Chains that no other lock holds then fall.</summary>
static class ColourLock
{
    public static readonly ElementKind Kind = new(ElementType.Lock)
    {
        Rules = ItemRules.Fixed | ItemRules.BlockConveyor,
        TakesSideHit = static (it, side) => it.color == side?.color,
        Command = static blow => new ElimLockCmd(blow.Element),

        View = static () => new ElementLock(),
        Template = "Level/Elements/SpineLock",
        Figure = static () => new()
        {
            Looks = [.. Look.Colours("ColorLock_{0}", "board/lock-{0}")],
            Moves = [Motions.Rests, [Motions.Nods("click"), Motions.FallsApart("eliminate", 0.6f)]],
        },
        Skin = static (it, _) => $"ColorLock_{(int)it.color}",
        Click = static (_, _) => "click",

        Hit = static (_, _) => new("eliminate", Seconds: 0.6f)
        {
            Effect = new("Lock/Lock_eliminate"), Sound = static sound => sound.PlaySoundDoorAndKey(SoundManager.DoorAndKeySoundType.ClearLock, 0),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Lock/Lock_eliminate"] = static () => Effect(Flash(1.4f), Ring(1.3f), Burst("effects/metal-1", 7)),
        },
        Icon = "board/lock-{0}",
        IconName = "Lock_{0}",
    };
}

/// <summary>The view of a lock, which lies over its chains.</summary>
public class ElementLock : Element
{
    public override void UpdateHolder(Grid grid)
    {
        base.UpdateHolder(grid);
        grid.GetHolder(GridHolderType.Locks).Add(Object);
        AdjustZOrder(grid);
    }
}
