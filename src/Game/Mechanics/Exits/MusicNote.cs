namespace Tolmira;

/// <summary>A note, which falls with the pieces and counts when it leaves the board through an exit.</summary>
static class MusicNote
{
    public static readonly ElementKind Kind = new(ElementType.MusicNote)
    {
        Rules = ItemRules.Swappable | ItemRules.Movable | ItemRules.Exitable,
        TakesTools = static _ => true,
        GivesWay = static (_, toMower) => toMower ? 0 : null,
        AnyColour = true,

        Template = "Level/Elements/SpineChandelier",
        Figure = static () => new()
        {
            Looks = [new("default", "board/note")],
            Moves = [[Motions.Sways("still", 4)], Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Collected, [Motions.Bursts("eliminate")]],
        },
        Still = static (_, _) => Stance.Looping,
        Hit = static (_, _) => new("eliminate", 0.33f),

        Copy = static _ => ElementModel.Create(ElementType.MusicNote),
        Target = (TargetTypeElement.MusicNote, null),
        Icon = "board/note",
    };
}
