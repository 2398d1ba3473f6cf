using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Offers more moves when moves or time have run out, and shows what is still missing.</summary>
public class AddFiveStep : PopupPanel
{
    /// <summary>
    /// How long the panel takes no press once it has come to rest. It drops in front of fingers that still swipe, and a press may cost coins or the
    /// level.
    /// </summary>
    const float DeafSeconds = 0.25f;

    public Text moneyCostLabel = null!;
    Text title = null!, offerTxt = null!;
    public Require[] Requires = [];
    public SceneObject Add5Icon = null!, bonusItemParent = null!;
    public SceneObject[] itemBonus = [];

    SceneObject moves = null!, shield = null!;
    AddMovesData addMovesData = null!;
    bool isBought;

    static UserConfig User => UserConfig.Instance;
    static LevelController? Level => LevelController.Current;

    public override bool ShowsCoins => true;

    public static SceneObject Layout()
    {
        var panel = new AddFiveStep();
        SceneObject[] targets = [.. Enumerable.Range(0, Require.Most).Select(_ => Require.Layout(150))];
        panel.Requires = [.. targets.Select(target => target.GetBelow<Require>(inactive: true)!)];
        panel.itemBonus = [.. Booster.AtStart.Select(static booster => Picture(booster.Icon, 118))];
        return Panel("AddFiveStep", 900, 660,
            People.BesidePanel("wonder"),
            Title("Out of moves!").Take(out panel.title),
            Words("There is still something to collect:", 42, width: 760).At(0, 195),
            Box("Targets", 0, 0, targets).At(0, 88),
            Well("Offer", 700, 190,
                Box("Moves", 0, 0,
                    Picture("ui/moves-badge", 170, 170, Words("+5", 78).At(0, 2)).At(-180, 0).Take(out panel.Add5Icon),
                    Words("", 44, width: 280).At(70, 0).Take(out panel.offerTxt)).Take(out panel.moves),
                Box("Bonus", 0, 0, Picture("ui/plus", 54).At(-98, 0)).With(panel.itemBonus).At(272, 0).Take(out panel.bonusItemParent)).At(0, -105),
            PriceButton("Play on", 0, panel.OnAdd5Moves, width: 510).Part("Price", out panel.moneyCostLabel).At(Bottom, -135, 24),
            AdvertButton("+5", panel.OnAdd5MovesAds, 250, 130).At(Bottom, 260, 24),
            CloseButton(panel.OnClose),
            Box("Shield", 1100, 900).With(new Image { Color = White with { A = 0 } }).Take(out panel.shield)).With(panel);
    }

    /// <summary>Does nothing on a press beside the panel: leaving gives the level up, and only the X does that.</summary>
    protected override void BoxOverlayClick() { }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        if (Level is not { } play || AddMovesConfig.Instance.GetAddMovesData(play.levelLog.failedCount) is not { } offer)
            return;
        isBought = false;
        addMovesData = offer;
        (title.Value, offerTxt.Value) = play.LevelFailState == LevelFailReason.ClockTimeUp
            ? ("Time is up!", "More moves and time")
            : ("Out of moves!", "Play on with more moves");
        Require.ShowRow(Requires, RequireType.LevelAddFive, 190, play.level.targets);
        moneyCostLabel.Value = $"{offer.Cost}";
        Add5Icon.GetBelow<Text>()!.Value = $"+{offer.AddMove}";
        bonusItemParent.Active = offer.AddBoosters.Count > 0;
        moves.At(bonusItemParent.Active ? -75 : 32, 0);         // makes room for the booster
        for (var i = 0; i < itemBonus.Length; i++)
            itemBonus[i].Active = offer.AddBoosters.Any(award => Booster.Of(award) == Booster.AtStart[i]);
        SoundManager.Instance?.StopBGMusic();
    }

    protected override void PlayShowEffectSound() => SoundManager.Instance?.PopupWindowDown();
    protected override void PlayHideEffectSound() => SoundManager.Instance?.PopupWindowUp();

    protected override void OnShowEffectDone()
    {
        base.OnShowEffectDone();
        SoundManager.Instance?.PlayAdd5MovesBGM();
        CallAfter(DeafSeconds, () => shield.Active = false);
    }

    protected override void OnHideEffectDone()
    {
        base.OnHideEffectDone();
        Level?.OnAddFiveLevelHide(addMovesData);
    }

    public void OnAdd5Moves() => AfterAdvert(() =>
    {
        if (isBought || IsHiding())
            return;
        if (User.Coin < addMovesData.Cost)
        {
            PopupPanelManager.Current?.Show<ShopCoinPanel>(PopupPanelShowType.Goto, new ShopCoinPanelInfo(haveAnotherPanel: true));
            return;
        }
        User.AddGold(-addMovesData.Cost);
        GiveMoves();
    });

    public void OnAdd5MovesAds()
    {
        if (!isBought && !IsHiding())
            BridgeController.Instance?.ShowRewardedAd(GiveMoves);
    }

    public void OnClose() => AfterAdvert(() =>
    {
        if (!IsHiding())
            Hide(PopupPanelCloseType.Close);
    });

    void GiveMoves()
    {
        if (isBought)
            return;
        isBought = true;
        SoundManager.Instance?.AddFiveStep();
        SoundManager.Instance?.PlayLevelContinue();
        Level?.OnConfirmAddFive(addMovesData);
        LevelTopBar.Current?.PlayAdd5Animation(Add5Icon.Position);
        Hide(PopupPanelCloseType.Close);
    }

    static void AfterAdvert(Action call)
    {
        if (BridgeController.Instance is { } bridge)
            bridge.ShowIntersitialAd(call);
        else
            call();
    }
}
