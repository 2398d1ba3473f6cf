namespace Tolmira;

/// <summary>A key, which matches by its colour and flies to the door that waits for one.</summary>
static class DoorKey
{
    public static readonly ElementKind Kind = new(ElementType.Key)
    {
        Rules = ItemRules.Matches | ItemRules.MoveToLawnmower,
        Command = static blow => new ElimKeyCmd(blow.Element),

        View = static () => new ElementKey(),
        Template = "Level/Elements/SpineKey",
        Figure = static () => new()
        {
            Looks = [.. Look.Colours("key_{0}", "board/key-{0}")],
            Moves =
            [
                Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Taken, Motions.Collected,
                [Motions.Bursts("eliminate"), Motions.Turns("arrived")],
            ],
        },
        Skin = static (it, _) => $"key_{(int)it.color}",
        Hit = static (it, _) => new("eliminate") { Effect = new(Jelly.SplashOf(it)) },
        Icon = "board/key-{0}",
        IconName = "Key_{0}",
    };
}
