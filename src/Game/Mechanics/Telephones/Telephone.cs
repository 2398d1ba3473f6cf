using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>Telephones ring in turn, and only the one that rings can be answered.</summary>
static class Telephone
{
    const string Wave = "effects/ring";

    public static readonly ElementKind Kind = new(ElementType.Telephone)
    {
        Rules = ItemRules.Fixed,
        TakesTools = static _ => true,
        GivesWay = static (it, _) =>
        {
            it.isInvincible = false;
            return null;
        },
        Counts = Counted.LastHit,
        Gone = static (engine, it) =>
        {
            if (!engine.grid.IsCurrentTelephone(it))        // the ringing one leaves when the next one rings
                engine.grid.telephoneSorted.Remove(it);
        },

        View = static () => new ElementTelephone(),
        Template = "Level/Elements/SpineTelephone",
        Figure = static () => new()
        {
            Looks = [new("default", "board/telephone")],
            Shared = [("halo", Wave, Wave)],
            Moves =
            [
                Motions.Rests, [Motions.Still("still_1"), Motions.Rings("still_2", Wave)], Motions.Collected,
                [
                    Motions.Nods("click"), Motions.Shakes("strike_1"), Motions.Nods("strike_2"), Motions.FallsApart("eliminate"),
                    Motions.Lifts("eliminate_collect"),
                ],
            ],
        },

        Hit = static (it, _) => new(IsWanted(it) ? "eliminate_collect" : "eliminate", Seconds: 0.5f) { Effect = new("Telephone/Telephone_eliminate", 2.7f) },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Telephone/Telephone_eliminate"] = static () => Effect(Ring(2), Burst("effects/metal-1", 6), Burst("effects/note", 4, 0.34f, 3, 1, 1.1f)),
        },

        Collected = new(Shows: 0.2f, Curve: "TelephoneFlyCurve", Motion: "show", Then: "flying"),
        Copy = static _ => ElementModel.Create(ElementType.Telephone),
        Target = (TargetTypeElement.Telephone, null),
        Icon = "board/telephone",
        Ready = [("Effects/Particle/Telephone/Telephone_eliminate", 4)],
        BreaksInTurn = true,
    };

    /// <summary>Whether the level still asks for this telephone, which then makes ready to fly.</summary>
    static bool IsWanted(ElementModel it) =>
        LevelController.Current?.level.CheckThenGetRemainNumOfTarget(ItemType.Element, (int)ElementType.Telephone, it.color) > 0;
}
