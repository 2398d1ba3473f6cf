using System.Numerics;
using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A moth: the first hit makes it dizzy, the second one drives it away.</summary>
static class FlyMob
{
    public static readonly ElementKind Kind = new(ElementType.FlyMob)
    {
        Rules = ItemRules.Swappable | ItemRules.ElimByMatch | ItemRules.SideElimByMatch | ItemRules.ElimByBomb,
        Hits = 2,
        Closes = GameConfig.FLYMOB_RECV_DELAY,

        View = static () => new ElementFlyMob(),
        Template = "Level/Elements/SpineFlyMob",
        Figure = static () => new()
        {
            Looks = [.. Look.Colours("FlyMob{0}", "board/moth-{0}").Zip(
                Look.Colours("{0}", "board/moth-dizzy-{0}"),
                static (awake, dizzy) => new Look(awake.Name, awake.Pictures[0], ("dizzy", dizzy.Pictures[0].Picture)))],
            Slots = [new("dizzy", "body")],
            Moves =
            [
                [
                    Motions.Sways("still", 3, 0.03f), Motions.Jumps("idle"), Motions.Sways("flying", 10, 0.06f, 0.5f), Motions.Nods("landing"),
                    Dizzy(Motions.Sways("stun_A", 9, 0, 1.2f)),
                    Dizzy(Motions.Shakes("stun_B")), Motions.Shakes("hit", 0.467f), Motions.FallsApart("eliminate", 0.767f),
                ],
                Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Travels("move1A"), Motions.Travels("move1B").Select(Dizzy),
            ],
        },
        Skin = static (it, _) => $"FlyMob{(int)it.color}",
        Still = static (it, _) => it.hp == 1 ? dizzy : TolmiraFastRandom.Looks.Next(100) < 15 ? idle : Stance.Plain,

        Hit = static (it, _) => it.isDead
            ? new("eliminate", Seconds: 0.767f) { Effect = new($"fly_mob/eliminate_effect_{(int)it.color}"), Sound = static sound => sound.ElimMonster() }
            : new("hit", Seconds: 0.467f) { Sound = static sound => sound.MonsterDizzy() },
        Effects = EachColour(
            "fly_mob/eliminate_effect_{0}",
            static colour => Effect(Puff("effects/dust", 5, 0.5f, 1.4f), Burst($"effects/drop-{colour}", 5), Sparkles(5))),

        Copy = static it => ElementModel.CreateFlyMob(it.color),
        Icon = "board/moth-{0}",
        IconName = "FlyMob{0}",
    };

    /// <summary>
    /// The endings in the names of a moth's five paths: up, up and aside, aside, down, down and aside. To the left the paths are mirrored.
    /// </summary>
    public static readonly string[] Headings = ["u", "ru", "m", "d", "rd"];

    /// <summary>The ending in the name of the path on which a moth flies in a direction.</summary>
    internal static string HeadingOf(Vector2 way) => float.RadiansToDegrees(MathF.Atan2(MathF.Abs(way.X), MathF.Abs(way.Y))) switch
    {
        < 10 => way.Y > 0 ? "u" : "d",
        < 80 => way.Y > 0 ? "ru" : "rd",
        _ => "m",
    };

    static readonly Stance dizzy = new("stun_A", Loops: true), idle = new("idle");

    static Motion Dizzy(Motion motion) => motion.Show("body", 0, null).Show("dizzy", 0, "dizzy");
}

/// <summary>The view of a moth, which moves differently while it is dizzy and is seen above all others when it is hit.</summary>
public class ElementFlyMob : Element
{
    const float DustStays = 0.5f;

    public override void ShowMoveAnim(bool active, Vector2 direction, float startTime) =>
        ShowAnim($"move1{(model.hp == 1 ? "B" : "A")}{GetDirectionalName(direction, true)}", startTime: startTime);

    /// <summary>Shows the moth wide awake again once it has come to.</summary>
    public override void OnAnimCompleteDelegate(Track track)
    {
        base.OnAnimCompleteDelegate(track);
        if (track.Name == "stun_B")
            ShowStillAnim();
    }

    protected override void Show(Hit hit)
    {
        base.Show(hit);
        EffectController.Current?.gridEffectsHolder.Add(Object);
    }

    /// <summary>Puts the moth back among the other pieces after a hit that has left it dizzy.</summary>
    public override void UpdateView()
    {
        base.UpdateView();
        if (Board is { } board)
            UpdateHolder(board);
    }

    /// <summary>Flies to a cell along the path for that direction, head first. The dust from its wings stays for a moment after the flight.</summary>
    public void Fly(CellModel target)
    {
        ShowAnim("flying", loop: true);
        SoundManager.Instance?.MonsterFly();
        if (EffectController.Current is not { } effects)
            return;
        var start = effects.gridEffectsHolder.ToLocal(Object.Position);
        var way = new Vector2(target.col - start.X, target.row - start.Y);
        var heading = FlyMob.HeadingOf(way);
        var seconds = effects.AddPathEffectToEffectWithCallBack(
            Object, "Effects/Path/FlyMob_GameObject_" + heading, "FlyMob_path_" + heading, start with { Z = 0 }, new(way, 0), way.X < 0, new(LeavePath));
        effects.Show($"fly_mob/FlyMob_bubble_{(int)element!.color}", 0, 0, seconds + DustStays, parent: Object);
    }

    /// <summary>Keeps the moth from vanishing with its path, which may end a frame before the moth lands.</summary>
    void LeavePath()
    {
        if (!this.Exists || Board is not { } board)
            return;
        Object.StopParticle();                  // a moth that sits raises no dust
        board.GetHolder(GridHolderType.Elements).Add(Object, keepWorld: true);
        Object.LocalAngles = default;
    }

    public void Land()
    {
        SoundManager.Instance?.MonsterEat();
        if (Board is { } board)
            UpdateHolder(board);
        ResetPosition();
        ShowAnim("landing");
        AddAnim("still", true, 0);
    }
}
