namespace Tolmira;

/// <summary>A lawnmower: charged by jellies of its colour, it drives off and takes along all that lies before it.</summary>
static class Lawnmower
{
    static readonly FigureKind[] figures = [.. Enumerable.Range(0, 4).Select(Build)];

    public static readonly ElementKind Kind = new(ElementType.Lawnmower)
    {
        Hits = 999,
        TakesTools = static _ => true,
        GivesWay = static (it, _) =>
        {
            Engine.Instance.grid.UseSpoonOnLawnmower(it);
            Charge(it);
            return 0;
        },
        AnyColour = true,
        Command = static _ => null,
        Counts = Counted.Elsewhere,
        Gone = static (engine, it) => engine.Begin(new TriggerLawnmowerCmd(it)),
        StaysClosed = static it => it.direction == Direction.Down ? 1.1f : 0.634f,

        BringsView = true,
        Template = "Level/Elements/SpineLawnmower",
        Figure = static () => figures[0],
        Click = static (it, _) => it.isInvincible ? null : "click",     // a full one goes on trembling

        Copy = static it => ElementModel.Create(ElementType.Lawnmower, color: it.color, direction: it.direction),
        Icon = "icons/mowers",
    };

    /// <summary>Charges a mower by one jelly; its hit points are the jellies that it still needs.</summary>
    public static void TakeJelly(ElementModel mower)
    {
        if (mower.hp == 1)
        {
            Charge(mower);
            return;
        }
        mower.hp--;
        Show(mower);
    }

    /// <summary>Charges a mower fully, as its last jelly, the hammer and other mowers do. It drives off once the board is at rest.</summary>
    static void Charge(ElementModel mower)
    {
        if (mower.isInvincible)
            return;
        mower.hp = 1;
        mower.isInvincible = true;
        mower.readyAt = Clock.Now + ElementLawnmower.GaugeFills;
        Show(mower);
    }

    static void Show(ElementModel mower) => Engine.Instance.currGridView?.GetElement(mower)?.OnHPChange();

    /// <summary>The figure whose arrow is turned by so many quarter turns, anticlockwise from pointing down.</summary>
    public static FigureData Facing(int quarterTurns) => figures[quarterTurns].Data;

    static FigureKind Build(int quarterTurns) => new()
    {
        ShownAt = 0.61f,
        Looks = [.. Look.Colours("Cart_{0}", "board/mower-{0}").Select(static look => new Look(look.Name, look.Pictures[0], ("arrow", "board/exit")))],
        Bones = [new("way", "body", Angle: 90 * quarterTurns), new("arrow", "way", new(0, quarterTurns == 0 ? -0.45f : -0.33f)) { Scale = new(0.4f, 0.4f) }],
        Slots = [new("arrow", "arrow", "arrow")],
        Moves = [Motions.Rests, [Motions.Nods("click"), Motions.Nods("collect"), Motions.Trembles("shake"), Motions.Trembles("go")]],
        With = ElementLawnmower.AddTo,
    };
}
