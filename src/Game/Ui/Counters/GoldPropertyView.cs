using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The coin counter of a scene. It listens to the balance, and runs up or down to it; coins that still fly towards it
/// count when they land.
/// </summary>
public sealed class GoldPropertyView : PropertyView<int>
{
    const int Steps = 10;
    const float StepSeconds = 0.02f, SeenFor = 0.5f;
    const float BumpSize = 1.35f, SwellSeconds = 0.04f, ShrinkSeconds = 0.12f;

    public SceneObject icon = null!;
    public SceneObject plus = null!;
    public Text number = null!;
    public Particles sparkles = null!;

    int shown;
    Routine? running;

    /// <summary>The coin counter of the running scene; null between two scenes.</summary>
    public static GoldPropertyView? Current => UIManager.Instance.coinInfo.Living?.Get<GoldPropertyView>();

    /// <summary>The player's coins, without those that are still on their way to the counter.</summary>
    int Arrived => UserConfig.Instance.Coin - DelayInfo.Sum(static info => info.Value);

    /// <summary>Whether the number on the counter is still running up or down to the balance.</summary>
    public bool IsCounting => running is { Running: true };

    /// <param name="clicked">Called when the counter is pressed; leads to where more coins can be had.</param>
    public static SceneObject Layout(Action clicked)
    {
        var view = new GoldPropertyView();
        var counter = Counter("ui/coin", 298, clicked, size: 104).Take(out view.number).Part("Picture", out view.icon).Part("Plus", out view.plus);
        return counter.With(Box("Sparkles", 0, 0).At(Left, 52, 0).With(view.sparkles = new Particles
        {
            Sprite = Assets.Sprite("effects/sparkle"), PlaysAtOnce = false, Burst = 12, Radius = 20, Life = new(0.4f, 0.8f), Size = new(30, 70),
            Speed = new(60, 220), Spin = new(-120, 120), SizeOverLife = Curve.Line((0, 0), (0.2f, 1), (1, 0)),
        })).With(view);
    }

    protected override void WhenCreated()
    {
        onDelayComplete += PlayArrivedAni;
        onDelayInfoChanged += UpdateView;
        ModelBinder.BindProp(nameof(ModelPropKey.UserCash), OnInfoChanged);
    }

    protected override void WhenDestroyed()
    {
        if (ModelBinder.IsInstantiated)
            ModelBinder.UnbindProp(nameof(ModelPropKey.UserCash), OnInfoChanged);
    }

    /// <summary>Shows the balance at once: while the counter was hidden, nobody saw its number run.</summary>
    protected override void WhenEnabled() => Write(Arrived);

    /// <summary>Gives or takes coins while the counter runs.</summary>
    /// <param name="isOnlyDisplay">True lets the counter run from what it shows, and stores nothing.</param>
    /// <param name="action">Called half a second after the counter has run, or at once while it is hidden.</param>
    public void AddGold(int coinAdd, bool isOnlyDisplay, Action? action = null)
    {
        if (!isOnlyDisplay)
            UserConfig.Instance.AddGold(coinAdd);           // the counter hears of it, and runs
        if (!Object.ActiveInScene)
        {
            action?.Invoke();
            return;
        }
        if (isOnlyDisplay)
        {
            running?.Stop();
            running = StartRoutine(Run(shown, coinAdd));
        }
        if (action is not null)
            StartRoutine(CallWhenRun(action));
    }

    IEnumerator<Wait> CallWhenRun(Action action)
    {
        yield return Wait.Until(() => running is not { Running: true });
        yield return Wait.Seconds(SeenFor);
        action();
    }

    void OnInfoChanged(object? coins) => UpdateView();

    void UpdateView()
    {
        running?.Stop();
        if (!Object.ActiveInScene || Arrived == shown)
            return;
        running = StartRoutine(Run(shown, Arrived - shown));
    }

    IEnumerator<Wait> Run(int from, int amount)
    {
        var steps = Math.Min(Math.Abs(amount), Steps);
        for (var step = 1; step <= steps; step++)
        {
            yield return Wait.Seconds(StepSeconds);
            if (step == 1 && amount > 0)
                sparkles.Play();
            Write(step == steps ? from + amount : from + amount / steps * step);
        }
    }

    void Write(int coins)
    {
        shown = coins;
        number.Value = $"{coins}";
    }

    /// <summary>Shows the plus if more coins can be had now. Without it the counter can't be pressed.</summary>
    public void ShowPlus(bool shown)
    {
        Kit.ShowPlus(plus, number, shown);
        Object.Get<Image>()!.Catches = shown;
    }

    /// <summary>Lets the counter wait for coins that fly to it one after the other, the first for so many seconds.</summary>
    public void AwaitStream(int coins, float seconds)
    {
        var shares = FlyPropsManager.Shares(coins);
        for (var i = 0; i < shares.Length; i++)
            AddDelayInfo(seconds + i * FlyPropsManager.BetweenCoins, shares[i], delayTimeNotSure: false);
    }

    /// <summary>
    /// Lets the counter sound and its picture swell for coins that land. The next coins come before the picture has shrunk, so it swells from the
    /// size it has, and fast: else it would just stay large.
    /// </summary>
    public void PlayArrivedAni()
    {
        SoundManager.Instance?.GainCoins();
        Tween.StopAll(icon);
        icon.ScaleTo(new(BumpSize, BumpSize, 1), SwellSeconds).Then(() => icon.ScaleTo(Vector3.One, ShrinkSeconds));
    }

    /// <summary>Where flying coins land: the picture's place at rest, not where an effect has moved it.</summary>
    public Vector3 GetPropFlyTargetPos()
    {
        var moved = Object.Get<UIElementEffect>() is { } effect ? effect.EffectViewCurrLocalPosition - effect.EffectViewOriginalLocalPosition : default;
        return icon.Parent!.ToWorld(icon.LocalPosition - moved);
    }
}
