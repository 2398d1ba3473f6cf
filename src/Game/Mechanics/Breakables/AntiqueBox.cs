using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A crate that loses plank after plank. Some hold a vase, which leaves with the last one.</summary>
static class AntiqueBox
{
    const float SizeInCrate = 0.62f;

    public static readonly ElementKind Kind = new(ElementType.AntiqueBox)
    {
        Rules = ItemRules.Fixed,
        Hits = 5,
        GivesWay = BreaksAtOnce,
        Closes = GameConfig.ANTIQUEBOX_RECV_DELAY,
        Gone = static (engine, it) =>
        {
            if (HoldsAntique(engine.grid.GetCellAt(it.position)) is { } cell)
                cell.ReleaseCollection();
        },

        Template = "Level/Elements/SpineAntique",
        Figure = static () => new()
        {
            Looks =
            [
                new("antiquebox_5", "board/crate-5"), .. Look.States("antiquebox_{0}", "board/crate-{0}", 2, 4),
                new("antiquebox_1_has", "board/crate-1"), new("antiquebox_1_none", "board/crate-1-empty"),
                new("antique", "board/antique"),
            ],
            Later = ["board/crate-1", "board/crate-1-empty", "board/crate-2", "board/crate-3", "board/crate-4", "board/antique"],
            Moves =
            [
                Motions.Rests,
                [
                    Motions.Nods("antiquebox_click"), Motions.Shatters("antiquebox_broken_1", 0.5f),
                    Motions.Breaks("antiquebox_broken_2_has", "board/crate-1"), Motions.Breaks("antiquebox_broken_2_none", "board/crate-1-empty"),
                    .. Enumerable.Range(3, 3).Select(static before => Motions.Breaks($"antiquebox_broken_{before}", $"board/crate-{before - 1}")),
                    Motions.Lifts("antiquebox_show", LevelController.FindShows, from: SizeInCrate).Show("body", 0, "board/antique"),
                ],
            ],
        },
        Skin = static (it, cell) => it.hp == 0 ? "antique" : $"antiquebox_{it.hp}{Ending(it, cell)}",
        Click = static (it, cell) => it.hp == 1 && HoldsAntique(cell) is not null ? "antiquebox_click" : null,

        Hit = static (it, cell) => new($"antiquebox_broken_{it.hp + 1}{Ending(it, cell)}", it.isDead ? 0.5f : 0.633f)
        {
            Wears = it.isDead ? HoldsAntique(cell) is null ? "antiquebox_1_none" : "antiquebox_1_has" : $"antiquebox_{it.hp + 1}",
            Effect = it.hp switch
            {
                0 or 4 => new($"antiquebox/antiquebox_break{it.hp + 1}", 1.4f),
                1 => HoldsAntique(cell) is null ? null : new Splinters("antiquebox/antiquebox_break2_has", 1.4f),
                2 or 3 => new("antiquebox/antiquebox_break4_3", 1.4f),
                _ => null,
            },
            Sound = static sound => sound.ElimAntiqueBox(),
        },
        Effects = ((string[])["1", "2_has", "4_3", "5"]).ToDictionary(
            static state => "antiquebox/antiquebox_break" + state,
            static state => (Func<SceneObject>)(state == "1" ? static () => Effect(Puff("effects/dust", 4, 0.5f, 1), Shards("board/crate-1-empty")) : Planks)),

        Icon = "board/crate-1-empty",
        Ready = [("Level/Elements/SpineAntique", 8)],
    };

    /// <summary>Leaves a single hit. Those that this saves count for the level, too, or it could not be won any more.</summary>
    public static int? BreaksAtOnce(ElementModel it, bool toMower)
    {
        for (; it.hp > 1; it.hp--)
            Engine.Instance.CountForTargets(it);
        return null;
    }

    /// <summary>The end of a skin's name: a crate on its last plank shows whether it holds a vase.</summary>
    static string Ending(ElementModel it, CellModel? cell) => it.hp != 1 ? "" : HoldsAntique(cell) is null ? "_none" : "_has";

    static CellModel? HoldsAntique(CellModel? cell) => cell is { collectionModel.type: CollectionType.Antique } ? cell : null;
}
