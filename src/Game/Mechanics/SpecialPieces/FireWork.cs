using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A candlestick: every hit beside it lights a candle, and with the third one it sends its flames to where the level needs them.</summary>
static class FireWork
{
    /// <summary>Seconds from the last hit until the candlestick bursts, just before its flames set out, and how long it bursts.</summary>
    const float Strikes = ElimFireWorkCmd.StrikeTime, GoesUp = 0.33f;

    public static readonly ElementKind Kind = new(ElementType.FireWork)
    {
        Rules = ItemRules.Loose,
        Hits = 3,
        Counts = Counted.LastHit,
        Command = static blow => new ElimFireWorkCmd(blow.Element, Engine.Instance.SharedFireWorkFinders),
        Closes = GameConfig.FIREWORK_RECV_DELAY,

        View = static () => new ElementCandlestick(),
        Template = "Level/Elements/SpineCandle",
        Figure = static () => new()
        {
            Looks = [.. Look.States("candlelabra_{0}", "board/candles-{0}", 0, 3)],
            Later = Enumerable.Range(1, 3).Select(static lit => $"board/candles-{lit}"),
            Moves =
            [
                [Motions.Sways("still", 1, 0.01f)], Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Collected,
                Enumerable.Range(0, 3).Select(static lit => Motions.Breaks($"break_{lit}_{lit + 1}", $"board/candles-{lit + 1}")),
                [Motions.Bursts("eliminate", GoesUp).Show("body", 0, "board/candles-3")],
            ],
        },
        Skin = static (it, _) => $"candlelabra_{3 - it.hp}",
        Still = static (_, _) => Stance.Looping,

        Hit = static (it, _) => new($"break_{3 - it.lastHp}_{3 - it.hp}", it.isDead ? Strikes + GoesUp : 1.2f)
        {
            Then = it.isDead ? ("eliminate", Strikes) : null,
            Sound = it.isDead
                ? static sound => sound.PlayCandelabraSound(SoundManager.CandelabraSoundType.LitThirdCandle)
                : static sound => sound.PlayCandelabraSound(SoundManager.CandelabraSoundType.LitFirstOrSecondCandle),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Candlelabra/candlelabra_break"] = static () => Effect([Flash(2.6f, 0.5f), Ring(2.2f), .. Confetti(2, 4)]),
        },

        Collected = new(Wait: Strikes, Shows: 0.2f, Motion: "show", Then: "flying"),
        Copy = static _ => ElementModel.CreateFireWork(0),
        Icon = "board/candles-3",
        Ready = [("Level/Elements/SpineCandle", 4), ("Effects/Particle/Candlelabra/candlelabra_flying", 6)],
    };
}

/// <summary>The view of a candlestick. When it falls, the candle that was just being lit burns at once.</summary>
public class ElementCandlestick : Element
{
    public override void ShowFallingAnim(System.Numerics.Vector2 direction)
    {
        FinishHit();
        base.ShowFallingAnim(direction);
    }
}
