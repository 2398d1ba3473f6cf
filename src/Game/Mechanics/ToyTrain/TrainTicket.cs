namespace Tolmira;

/// <summary>A ticket, which breaks when a match is made beside it and flies to the head of the train.</summary>
static class TrainTicket
{
    public static readonly ElementKind Kind = new(ElementType.TrainTicket)
    {
        Rules = ItemRules.Loose,
        Command = static blow => new ElimTicketCmd(blow.Element),

        View = static () => new ElementKey(),
        Template = "Level/Elements/SpineTrainTicket",
        Figure = static () => new()
        {
            Looks = [new("default", "board/ticket")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Collected, [Motions.Bursts("eliminate")]],
        },
        Skin = static (_, _) => "default",
        Hit = static (_, _) => new("eliminate"),
        Icon = "board/ticket",
    };
}
