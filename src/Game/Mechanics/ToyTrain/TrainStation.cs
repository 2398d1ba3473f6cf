namespace Tolmira;

/// <summary>Where the toy train goes.</summary>
static class TrainStation
{
    public static readonly ElementKind Kind = new(ElementType.TrainStation)
    {
        Rules = ItemRules.Steady,

        BringsView = true,
        Template = "Level/Elements/SpineTrainStation",
        Figure = static () => new()
        {
            ShownAt = 0.61f,
            Looks = [new("default", "board/station")],
            Moves = [Motions.Rests, [Motions.Trembles("in_1"), Motions.Jumps("in_2")]],
            With = static station => station.Add(new ElementTrainStation()),
        },
        Icon = "board/station",
    };
}
