namespace Tolmira;

/// <summary>The station to which the toy train goes.</summary>
static class TrainStation
{
    public static readonly ElementKind Kind = new(ElementType.TrainStation)
    {
        Rules = ItemRules.Steady,

        View = static () => new ElementTrainStation(),
        Depth = -0.06f,
        Template = "Level/Elements/SpineTrainStation",
        Figure = static () => new()
        {
            Looks = [new("default", "board/station")],
            Moves = [Motions.Rests, [Motions.Trembles("in_1"), Motions.Jumps("in_2")]],
        },
        Icon = "board/station",
    };
}
