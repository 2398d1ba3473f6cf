using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Shown before a level is played: its targets, the start boosters to choose from, and the way in.</summary>
public class StartGamePanel : PopupPanel, UICacheInfo
{
    const int AdvertLevel = 9;
    const float ButtonsY = -301, PlainAlone = 59, PlainOfTwo = -111, Advert = 289;
    const float HintSeconds = 2, HintPopSeconds = 0.2f;

    static readonly IReadOnlyList<Booster> props = Booster.AtStart;

    readonly bool[] propUsed = new bool[props.Count];

    public LayoutRect playNoAds = null!, playAds = null!;
    public BoosterUI[] boosterUIs = [];
    public Text lvTxt = null!, infoBoosterTxt = null!, playTxt = null!, boostersTxt = null!;
    public SceneObject infoObj = null!;
    public Require[] Requires = [];

    SceneObject maru = null!;       // encourages who tries again
    bool isTutorial;
    LevelStatus? chosen;            // once Play was pressed
    bool play => chosen is not null;
    Routine? hintEnds;

    static UserConfig User => UserConfig.Instance;

    public static StartGamePanel? Current => UIManager.Instance.GetCacheGameObject<StartGamePanel>();

    public UIHolderType HolderType => UIHolderType.Box;
    public bool GlobalCache => true;
    public SceneObject CacheGameObject => Object;

    public static SceneObject Layout()
    {
        var panel = new StartGamePanel();
        var targets = new SceneObject[Require.Most];
        for (var i = 0; i < targets.Length; i++)
            targets[i] = Require.Layout(150);
        var boosters = new SceneObject[props.Count];
        for (var i = 0; i < boosters.Length; i++)
        {
            var number = i;
            boosters[i] = BoosterUI.Layout(props[i], () => panel.PressedPropBtn(number), () => panel.PressedLockPropBtn(number)).At((i - 1) * 210, -20);
        }
        panel.Requires = [.. targets.Select(target => target.GetBelow<Require>(inactive: true)!)];
        panel.boosterUIs = [.. boosters.Select(booster => booster.GetBelow<BoosterUI>(inactive: true)!)];
        return Panel("StartGamePanel", 900, 650,
            People.BesidePanel(People.Happy).Take(out panel.maru),
            Title("Level 1").Take(out panel.lvTxt),
            Box("Targets", 0, 0, targets).At(0, 135),
            Well("Boosters", 700, 250, Words("", 32, SoftBrown).Take(out panel.boostersTxt).At(Top, 0, -28)).With(boosters).At(0, -80),
            // The places of the buttons lie too far to the right. The boxes make up for it, so that one alone and both together are in the middle.
            Box("Plain", 0, 0, PillButton("PLAY", panel.PressedPlayBtn, width: 326, height: 130)
                .Take(out panel.playNoAds).Take(out panel.playTxt)).At(-PlainAlone, 0),
            Box("Advert", 0, 0, AdvertButton("PLAY", panel.PressedPlayAdsBtn, 326, 130)
                .With(Picture("ui/counter", 290, 58, Words("+1 free booster", 30).At(0, 3)).At(Bottom, 0, -8)).Take(out panel.playAds)).At(-PlainAlone - 50, 0),
            Hint(panel),
            CloseButton(panel.PressedBackBtn)).With(panel);
    }

    static SceneObject Hint(StartGamePanel panel) =>
        Box("Hint", 0, 0,
            Picture("ui/speech", 400, 110, Words("", 36, width: 380).Take(out panel.infoBoosterTxt)).At(0, 88),
            Picture("ui/speech-tail", 48, 36).At(0, 37)).Take(out panel.infoObj);

    protected override void WhenCreated()
    {
        if (!UIManager.Instance.AddCacheGameObject<StartGamePanel>(this))
            return;
        base.WhenCreated();
        Object.Active = false;
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        if (GameManager.Instance.isHomeScene())
            HomeUI.Current?.UIOut();
        if (_popupPanelAnimInfo?.data is StartGameInfo info)
            SetUp(info);
    }

    void SetUp(StartGameInfo info)
    {
        chosen = null;
        var withAdvert = User.LevelPlay >= AdvertLevel;
        playAds.Object.Active = withAdvert;
        playNoAds.Anchored = new(withAdvert ? PlainOfTwo : PlainAlone, ButtonsY);
        playAds.Anchored = new(Advert, ButtonsY);
        playTxt.Value = info.isReplay ? "RETRY" : "PLAY";
        infoObj.Active = false;
        maru.Active = info.isReplay;
        isTutorial = info.haveTutorial;
        lvTxt.Value = $"Level {User.LevelPlay}";
        boostersTxt.Value = props.Any(static booster => booster.IsUnlocked) ? "Pick your boosters" : "Boosters come later";
        for (var i = 0; i < props.Count; i++)
        {
            propUsed[i] = false;
            boosterUIs[i].Use(false);
        }
        var targets = GameConfig.Instance.GetLevel(User.LevelPlay)?.targets ?? [];
        Require.ShowRow(Requires, RequireType.LevelRequirePreview, 190, targets.Select(static target => new TargetModel(target)));
        foreach (var target in Requires)
            target.ShowNum = target.num > 0;                    // a target without a number is counted on the board, which isn't there yet
    }

    protected override void OnShowEffectDone()
    {
        base.OnShowEffectDone();
        if (isTutorial && !play)
            TutorialManager.Instance?.CheckActive(true);
    }

    protected override void OnHideEffectDone()
    {
        base.OnHideEffectDone();
        if (chosen is not null)
            GameManager.Instance.GotoLevelScene(chosen);
        else if (GameManager.Instance.isLevelScene())
            GameManager.Instance.LeaveLevel();
    }

    /// <summary>Puts a booster in or takes it out again; one that is used up leads to the shop.</summary>
    public void PressedPropBtn(int id)
    {
        if (id < 0 || id >= props.Count || play || IsHiding())
            return;
        TolmiraDebug.LogFormat("Click Prop");
        var (prop, isFree) = (props[id], boosterUIs[id].isInfinity);
        if (prop.Amount < 1 && !isFree)
        {
            PopupPanelManager.Current?.Show<ShopPowerUpPanel>(PopupPanelShowType.Goto, prop);
            return;
        }
        prop.Try();
        if (isFree)
        {
            boosterUIs[id].Wobble();                // a free booster always comes along
            return;
        }
        propUsed[id] = !propUsed[id];
        boosterUIs[id].Use(propUsed[id]);
    }

    /// <summary>Chooses a booster that was just bought.</summary>
    public void TakeBooster(Booster booster)
    {
        var id = booster.Number - 1;
        if (!propUsed[id])
            PressedPropBtn(id);
    }

    /// <summary>Shows above a locked booster which level brings it.</summary>
    public void PressedLockPropBtn(int id)
    {
        hintEnds?.Stop();
        Tween.StopAll(infoObj);
        infoObj.Position = boosterUIs[id].infoParent.Position;
        infoBoosterTxt.Value = $"Unlock in level {props[id].Sold.UnlockLevel}";
        infoObj.Active = true;
        infoObj.LocalScale = Vector3.Zero;
        infoObj.ScaleTo(Vector3.One, HintPopSeconds).With(Ease.OutBack);
        hintEnds = CallAfter(HintSeconds, InactiveInfoStartProp);
    }

    public void InactiveInfoStartProp() =>
        infoObj.ScaleTo(Vector3.Zero, HintPopSeconds).With(Ease.InBack).Then(() => infoObj.Active = false);

    public void PressedPlayBtn()
    {
        if (play || IsHiding())
            return;
        if (!User.HasLives)
        {
            SellLives();
            return;
        }
        Choose();
        Hide(PopupPanelCloseType.Close);
    }

    /// <summary>Opens the lives shop over this panel; the chosen boosters stay chosen meanwhile.</summary>
    static void SellLives() => PopupPanelManager.Current?.Show<ShopLivePanel>(PopupPanelShowType.Goto);

    /// <summary>Notes the level and what comes along: the chosen boosters and, unasked, those that cost nothing for a while.</summary>
    LevelStatus Choose()
    {
        chosen = GameManager.GetLevelStatus(User.LevelPlay);
        foreach (var (i, booster) in props.Index())
            if (propUsed[i] || boosterUIs[i].isInfinity)
                chosen.AddSelectedStatrProp((StartPropType)booster.Kind, 1, isFree: boosterUIs[i].isInfinity);
        return chosen;
    }

    /// <summary>
    /// Called when the advert's button is pressed: the advert brings a booster drawn by chance, and the drawing leads into the level.
    /// </summary>
    public void PressedPlayAdsBtn()
    {
        if (play || IsHiding())
            return;
        if (!User.HasLives)
            SellLives();
        else
            BridgeController.Instance?.ShowRewardedAd(DrawBooster);
    }

    /// <summary>Draws a booster, which costs nothing, and stores it before the player sees the drawing.</summary>
    void DrawBooster()
    {
        User.SetPropertyReward();
        BridgeController.Instance?.TrackingDataGame("reward_prop");
        var drawn = props[Chance.Int(0, props.Count)];
        Choose().AddSelectedStatrProp((StartPropType)drawn.Kind, 1, isWon: true);
        Rewards.Grant([drawn.Reward(1)]);
        PopupPanelManager.Current?.Show<RandomStartPropUI>(PopupPanelShowType.Goto, drawn);
    }

    public void PressedBackBtn()
    {
        if (play)
            return;                                 // the panel leads into the level already
        Hide(PopupPanelCloseType.Close);
        if (GameManager.Instance.isHomeScene())
            HomeUI.Current?.OnStart(eIOHome.Shop);
    }
}
