using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The interface over a running level beside its bars: the menu in the corner, what was won, and the offers of adverts.</summary>
public partial class IngameUI : Component, IEscape
{
    const float CounterY = -72;

    static readonly StageLocal<IngameUI?> current = new();

    public Text coinTxt = null!, levelTxt = null!, starTxt = null!;

    /// <summary>Where won stars fly to.</summary>
    public SceneObject targetStar = null!;

    /// <summary>The button that ends the bonus after a won level; its first child is what the player sees.</summary>
    public SceneObject tapToContinue = null!;

    public static IngameUI? Current { get => current.Value.Living; protected set => current.Value = value; }

    static UserConfig User => UserConfig.Instance;

    public SceneObject Layout() =>
        Layer("Menu",
            Box("Skip", 0, 0, PillButton("Skip", PressedSkipBtn, Pill.Blue, 280, 98)).At(Bottom, 0, 62).Take(out tapToContinue).Hidden(),
            AddMovesOffer(),
            BoosterOffer(),
            Settings()).With(this);

    /// <summary>The counters of coins and stars, which come in when the level is won and stand above what a popup dims.</summary>
    public SceneObject Counters(IngameManager manager) =>
        Layer("Counters",
            GoldPropertyView.Layout(PressedCoinBtn).At(TopLeft, 360, CounterY).Take(out manager.coinInfo).Take(out coinTxt),
            Counter("ui/star", 298, null, plus: false, size: 106).At(TopRight, -360, CounterY)
                .Part("Number", out starTxt).Part("Picture", out targetStar)).Take(out manager.groupTop).Hidden();

    /// <summary>Opens the coin shop; the counter can only be pressed while it stands above another shop.</summary>
    static void PressedCoinBtn()
    {
        if (!EscapeTraverse.CanEscape())
            PopupPanelManager.Current?.Show<ShopCoinPanel>(PopupPanelShowType.Goto, new ShopCoinPanelInfo(haveAnotherPanel: true));
    }

    protected override void WhenCreated() => Current = this;

    protected override void WhenStarted()
    {
        levelTxt.Value = $"Level {User.LevelPlay}";
        SetStarTxt(User.Star);
        settingBtn.Active = User.LevelPlay > 1;         // the first level has no menu, so that newcomers play it to its end
    }

    protected override void WhenDestroyed()
    {
        if (current.Value == this)
            Current = null;
    }

    public void SetStarTxt(int star) => starTxt.Value = $"{star}";

    public void ShowSkipBtn()
    {
        WithdrawHelp();
        if (expandSetting)
            Fan(false);                                     // the open menu's catcher lies over the skip button
        tapToContinue.Active = true;
        var button = tapToContinue.Child(0);
        button.LocalScale = Vector3.Zero;
        button.ScaleTo(Vector3.One, 0.3f).With(Ease.OutBack)
            .Then(() => button.ScaleTo(new(1.08f, 1.08f, 1), 0.5f).With(Ease.Linear).ThereAndBack(forever: true));
    }

    public void HideSkipBtn()
    {
        Tween.StopAll(tapToContinue.Child(0));
        tapToContinue.Active = false;
    }

    public void PressedSkipBtn()
    {
        HideSkipBtn();
        LevelController.Current?.OnHideGrandFinalBoom();
    }
}
