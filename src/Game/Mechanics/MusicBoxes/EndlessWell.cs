namespace Tolmira;

/// <summary>A music box: each hit rings out a note, and it never breaks.</summary>
static class EndlessWell
{
    public const string Note = "Level/Elements/MusicNote";

    public static readonly ElementKind Kind = new(ElementType.EndlessWell)
    {
        Rules = ItemRules.Steady | ItemRules.Fixed,
        TakesTools = static _ => true,
        GivesWay = static (_, _) => 1,
        Command = static blow => new ElimEndlessWallCmd(blow.Element),

        View = static () => new ElementMusicBox(),
        Template = "Level/Elements/EndlessWell",
        Figure = static () => new()
        {
            Looks = [new("default", "board/music-box")], Moves = [[Motions.Sways("still", 1, 0), Motions.Nods("click"), Motions.Nods("strike")]],
        },
        Parts = new Dictionary<string, Func<FigureKind>>
        {
            [Note] = static () => new() { ShownAt = 1, Looks = [new("default", "board/note")], Moves = [Motions.Rests, Motions.Collected] },
        },
        Still = static (_, _) => Stance.Looping,
        Click = static (_, _) => "click",

        Collected = new(Shows: 0.2f, Curve: "MusicBalloonFlyCurve", Motion: "show", Then: "flying"),
        Target = (TargetTypeElement.EndlessWall, null),
        Icon = "board/music-box",
    };
}
