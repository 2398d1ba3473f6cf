using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// Opens a level: a banner comes down with its targets, stays long enough to be read or until a tap, and once it has left the level begins.
/// </summary>
public class LevelRequirePreview : PopupPanel, UICacheInfo, IEveryFrame
{
    const float DEFAULT_WAIT_DELAY = 0.8f;
    const float DownDelay = 1.5f, DownSeconds = 0.85f, UpSeconds = 0.5f;
    const float PopSeconds = 0.5f, NextPop = 0.05f, NextNod = 0.15f;
    const float extraY = 925;                       // from the middle of the picture to out of sight
    const float Dimming = 0.5f;                     // the board may be studied meanwhile
    const float TargetSize = 180, NextTarget = 215;

    public Require[] Requires = [];
    public Text levelTxt = null!;

    /// <summary>The motion that brings the targets to life, one by one from left to right.</summary>
    readonly SpineAnimOneByOne parade = new() { delay = DownDelay + DownSeconds, deltaTime = NextNod };

    bool isBgTouched;
    float waitDelay;                                // the time left until the banner leaves; 0 while it moves

    public UIHolderType HolderType => UIHolderType.Box;
    public bool GlobalCache => false;
    public SceneObject CacheGameObject => Object;

    public static SceneObject Layout()
    {
        var preview = new LevelRequirePreview();
        var targets = new SceneObject[Require.Most];
        for (var i = 0; i < targets.Length; i++)
            targets[i] = Require.Layout(TargetSize).Hidden();
        preview.Requires = [.. targets.Select(target => target.Get<Require>()!)];
        var everywhere = new PointerListener();
        everywhere.Clicked += preview.OnPanelClick;
        return Layer("LevelRequirePreview",
            Panel("Banner", 980, 340,
                Title("Level 1").Take(out preview.levelTxt),
                Box("Targets", 0, 0, targets).With(preview.parade).At(0, -14)).At(0, extraY).Take(out preview.mainContent))
            .With(new Image { Color = White with { A = 0 } }).With(everywhere).With(preview);
    }

    protected override void WhenCreated()
    {
        if (!UIManager.Instance.AddCacheGameObject<LevelRequirePreview>(this))
            return;
        base.WhenCreated();
        Object.Get<UIBoxOverlayInfo>()!.alphaValue = 0;
    }

    protected override void PlayShowEffectSound() => SoundManager.Instance?.PopupWindowDown();
    protected override void PlayHideEffectSound() { }
    protected override void BoxOverlayClick() => isBgTouched = true;
    void OnPanelClick(SceneObject panel) => isBgTouched = true;

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        isBgTouched = false;
        CallAfter(DownDelay, () => Dim(Dimming));
        levelTxt.Value = $"Level {UserConfig.Instance.LevelPlay}";
        var shown = Require.ShowRow(Requires, RequireType.LevelRequirePreview, NextTarget, LevelController.Current?.level.targets ?? []);
        for (var i = 0; i < shown; i++)
            Run("popupJellyCurve_in", Requires[i].Object, DownDelay + DownSeconds + i * NextPop, PopSeconds, 0, null);
        parade.PlayAnim(null, needAutoHide: true, null);
        var targetsPop = shown == 0 ? 0 : NextPop * (shown - 1) + PopSeconds;
        Run("YunSlideDown", mainContent, DownDelay, DownSeconds, -extraY, () => waitDelay = targetsPop + DEFAULT_WAIT_DELAY);
    }

    /// <summary>Lets the banner leave when its time is over or, after a tap, as soon as all targets have been seen.</summary>
    public void EveryFrame()
    {
        if (waitDelay <= 0)
            return;
        waitDelay -= Clock.Delta;
        if (waitDelay > 0 && !(isBgTouched && waitDelay < DEFAULT_WAIT_DELAY))
            return;
        waitDelay = 0;
        Leave();
    }

    void Leave()
    {
        SoundManager.Instance?.PopupWindowUp();
        LevelController.Current?.OnLevelPreviewMoveOut();
        Dim(0);
        Run("YunSlideUp", mainContent, 0, UpSeconds, extraY, () =>
        {
            LevelController.Current?.LevelDoStart();
            Hide(PopupPanelCloseType.Close);
        });
    }

    /// <summary>Dims the board behind the banner; 0 is full light.</summary>
    void Dim(float alpha)
    {
        Object.Get<UIBoxOverlayInfo>()!.alphaValue = alpha;
        UIBoxOverlay.ShowBelow(Object, PopupPanelShowType.OK);
    }

    static void Run(string name, SceneObject target, float delay, float seconds, float up, Action? ended)
    {
        var curve = AssetUtility.CreateCurveTemplate(name);
        (curve.info.delay, curve.info.duration, curve.info.distanceY) = (delay, seconds, up);
        curve.target = target;
        curve.endCallBack = ended;
        curve.isExecute = true;
    }
}
