namespace Tolmira;

/// <summary>The plain piece that fills the boards; it matches by its colour.</summary>
static class Jelly
{
    public static readonly ElementKind Kind = new(ElementType.Jelly)
    {
        Rules = ItemRules.Matches | ItemRules.MoveToLawnmower,
        GivesWay = SetsOff,
        Gone = Collect,

        Template = "Level/Elements/SpineBrick",
        Figure = static () => new()
        {
            Looks = [.. Look.Colours("brick{0}_0", "board/jelly-{0}"), new("FireworkPillows", "board/pillow")],
            Moves =
            [
                Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Taken,
                [
                    Motions.Bursts("eliminate"), Motions.Bursts("FireworkPillows_eliminate"), Motions.Turns("change"), Motions.TurnsUp("reflected"),
                    Motions.TurnsAway("change_balloon"), Motions.Turns("arrived"),
                ],
            ],
        },
        Skin = static (it, _) => IsPillow(it) ? "FireworkPillows" : $"brick{(int)it.color}_0",
        Hit = static (it, _) => new("eliminate", GameConfig.ELIMINATE_TIME)
        {
            Effect = new(IsPillow(it) ? "FireworkPillows/FireworkPillows_eliminate" : SplashOf(it)),
        },

        Copy = static it => ElementModel.CreateJelly(it.color),
        Icon = "board/jelly-{0}",
        IconName = "brick{0}",
    };

    /// <summary>The effect of drops in the jelly's colour.</summary>
    public static string SplashOf(ElementModel it) => $"brick_eliminate/brick{(int)it.color}_eliminate";

    /// <summary>Counts an eliminated jelly for the level's statistics and for the lawnmower of its colour.</summary>
    public static void Collect(Engine engine, ElementModel it)
    {
        if (it.color <= ElementColor.Pink && LevelController.Current is { levelLog: { } log })
            log.jellies[(int)it.color]++;
        engine.AddCollectJellyForLawnmoverCmd(it);
    }

    /// <summary>Turns a pillow that the hammer hits into a rocket, which then goes off. Always null: it takes as many hits as it needs.</summary>
    public static int? SetsOff(ElementModel it, bool toMower)
    {
        if (IsPillow(it) && !toMower)
            (it.type, it.subType) = (ElementType.Bomb, (int)BombType.Horizontal);
        return null;
    }

    static bool IsPillow(ElementModel it) => it.color == ElementColor.MagicMirror;
}
