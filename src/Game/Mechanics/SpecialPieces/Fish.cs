namespace Tolmira;

/// <summary>A clover: eliminated, it sends two others to the cells that the level needs most.</summary>
static class Fish
{
    public static readonly ElementKind Kind = new(ElementType.Fish)
    {
        Rules = ItemRules.Matches,
        Command = static blow => new ElimFishCmd(blow.Element, Engine.Instance.SharedFishFinders),

        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [.. Look.Colours("clover{0}_0", "board/clover-{0}")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, [Motions.Bursts("eliminate"), Motions.Whirls("cloverA_flying")]],
        },
        Skin = static (it, _) => $"clover{(int)it.color}_0",
        Born = static (sound, _) => sound.CreateQuadBomb(),
        Hit = static (_, _) => new("eliminate", GameConfig.ELIMINATE_TIME),
        Icon = "board/clover-{0}",
        IconName = "Fish_{0}",
    };
}
