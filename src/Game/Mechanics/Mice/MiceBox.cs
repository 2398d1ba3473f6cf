using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A box in which mice hide; when it is hit, they run to the next one.</summary>
static class MiceBox
{
    public static readonly ElementKind Kind = new(ElementType.MiceBox)
    {
        Rules = ItemRules.Fixed,
        Hits = 4,
        GivesWay = AntiqueBox.BreaksAtOnce,
        Closes = GameConfig.MICEBOX_RECV_DELAY,

        Template = "Level/Elements/SpineMiceBox",
        Figure = static () => new()
        {
            Looks = [.. Enumerable.Range(1, 4).SelectMany(static left => (Look[])
            [
                new($"MiceBox_{left}_has", $"board/mouse-box-{left}"), new($"MiceBox_{left}_none", $"board/mouse-box-{left}-empty"),
            ])],
            Moves =
            [
                Motions.Rests, [Motions.Nods("MiceBox_click"), Motions.Shatters("MiceBox_broken_1", 0.5f)],
                Motions.Each(static name => Motions.Shakes(name), "MiceBox_broken_2", "MiceBox_broken_3", "MiceBox_broken_4"),
                Motions.ThrowsToAllSides("MiceBox_move"),
            ],
        },
        Skin = static (it, cell) => it.isDead ? null : SkinAt(it.hp, cell),
        Click = static (_, cell) => cell is { HasMice: true } ? "MiceBox_click" : null,

        Hit = static (it, cell) => new($"MiceBox_broken_{it.hp + 1}", it.isDead ? 0.5f : 0.833f)
        {
            Wears = SkinAt(it.hp + 1, cell),
            Effect = new($"MiceBox_broken/MiceBox_broken_{it.hp + 1}"),
            Sound = static sound => sound.ElimMiceBox(),
        },
        Effects = Enumerable.Range(1, 4).ToDictionary(static state => $"MiceBox_broken/MiceBox_broken_{state}",
            static state => (Func<SceneObject>)(state == 1 ? static () => Effect(Puff("effects/dust", 3, 0.4f), Shards("board/mouse-box-1-empty")) : Splinter)),

        Icon = "board/mouse-box-1",
        Ready = [("Level/Elements/SpineMiceBox", 8)],
    };

    /// <summary>Shows whether a mouse looks out of the box now, without ending the motion that the box plays.</summary>
    public static void LookAgain(CellModel cell) => Engine.Instance.currGridView?.GetElement(cell.element)?.UpdateAnimSkin(null, false, 0);

    /// <summary>The skin of a box with so many hits left. A mouse looks out, unless it is running or ducking.</summary>
    static string SkinAt(int hits, CellModel? cell) =>
        $"MiceBox_{hits}{(cell is { HasMice: true, MouseState: not MouseState.MouseMoving } ? "_has" : "_none")}";

    static SceneObject Splinter() => Effect(Puff("effects/dust", 3, 0.4f), Burst("effects/crumb-2", 7, 0.3f));
}
