using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with what flies to the counters, what waits for it, and the short messages.</summary>
static class CounterScene
{
    static UserConfig User => UserConfig.Instance;

    public static readonly TestScene Counters = new("Counters", static () => Box("Counters", 1400, 800,
        GoldPropertyView.Layout(static () => { }).At(0, 250),
        RewardChildUI.Layout().At(0, -100)).With(new Layers()))
    {
        ["The balance grows by 250 at once"] = static scene => User.AddGold(250),
        ["100 coins are spent"] = static scene => User.AddGold(-Math.Min(100, User.Coin)),
        ["50 coins are stored, and counted when they land after a second"] = static scene =>
        {
            scene.Find<GoldPropertyView>().AddDelayInfo(1, 50, false);
            User.AddGold(50);
        },
        ["50 that never land are held back"] = static scene =>
        {
            scene.Find<GoldPropertyView>().AddDelayInfo(0, 50, delayTimeNotSure: true);
            User.AddGold(50);
        },
        ["Does anything still come by itself?"] = static scene => PromptInfo.Current?.ShowPrompt(
            scene.Find<GoldPropertyView>().HasDelayInfo ? "Yes, coins are on their way." : "No, nothing does.", 2),
        ["What was held back counts"] = static scene => scene.Find<GoldPropertyView>().ClearDelayValues(),
        ["25 coins are only shown, and then told of"] = static scene => scene.Find<GoldPropertyView>().AddGold(25, isOnlyDisplay: true, TellBalance),
        ["50 are stored, too"] = static scene => scene.Find<GoldPropertyView>().AddGold(50, isOnlyDisplay: false, TellBalance),
        ["A hammer flies into the corner"] = static scene => Fly(scene, new(SystemItemType.Prop, PropsType.Spoon, 1)),
        ["300 coins fly as a stream"] = static scene => Fly(scene, new(SystemItemType.Coin, 0, 300)),
        ["A reward jumps out of its box first"] = Jump,
        ["A message stays for two seconds"] = static scene => PromptInfo.Current?.ShowPrompt("Two seconds, and it is gone.", 2),
    };

    static void TellBalance() => PromptInfo.Current?.ShowPrompt($"{User.Coin} coins are stored.", 2);

    static void Fly(TestScene scene, SystemAwardItem reward)
    {
        var cell = scene.Find<RewardChildUI>();
        cell.Fill(reward);
        cell.Fly();
    }

    static void Jump(TestScene scene)
    {
        var (cell, counter) = (scene.Find<RewardChildUI>(), scene.Find<GoldPropertyView>());
        cell.Fill(new(SystemItemType.StartProp, StartPropType.Stripe, 1));
        cell.icon.Object.Add(Jumper()).Fly();

        FlyPropJumpOut Jumper() => new()
        {
            item = new(SystemItemType.StartProp, StartPropType.Stripe, 1), jumpOutTarget = counter.Object,
            copy = () => Picture("icons/chest", 124).With(Jumper()),
        };
    }

    /// <summary>Makes the layers of a real scene: what flies over everything needs them.</summary>
    internal sealed class Layers : Component
    {
        protected override void WhenStarted()
        {
            UIManager.Instance.ResetUIHierarchy();
            UIManager.Instance.CreateUIHierarchy();
            UIManager.Instance.parentBelowUI = UIManager.Instance.GetHolderByType(UIHolderType.HUD);
            UIManager.Instance.HideUILoadingOverlay();
        }
    }
}
