using System.Numerics;

namespace Tolmira;

/// <summary>The loading screen: one for the whole run. It covers the old scene, and leaves when the new one stands.</summary>
public class LoadingTips : Component
{
    const int MostPictures = 5;
    const float PictureSeconds = 0.5f, PictureLeaves = 0.18f, BarFade = 0.2f, RollSeconds = 0.35f;

    /// <summary>Seconds that picture and bar wait before they appear: most loads are over by then, and both would only flash.</summary>
    const float PictureAfter = 0.3f, BarAfter = 0.6f;

    static readonly StageLocal<LoadingTips?> instance = new();

    public ProgressBar progressBar = null!;

    /// <summary>The view that the loading screen has at the program's start, instead of the figure.</summary>
    public SceneObject launch = null!;

    LoadingScreenAnim? anim;
    SceneObject? picture;
    Action? animFinish;
    bool showProgress;

    public static LoadingTips? Instance => instance.Value.Living;

    /// <summary>The skin that the figure puts on at each showing.</summary>
    public LoadingTipsSkinStatus Skin { get; } = new();

    /// <summary>Whether the loading screen is up: from the call to show it until the call to hide it.</summary>
    public bool isLoading { get; private set; }

    protected override void WhenCreated()
    {
        if (Instance.Exists)
        {
            Object.Destroy();
            return;
        }
        instance.Value = this;
        Object.Keep();
    }

    /// <summary>Covers the scene, then calls back. What an earlier call to hide the screen had still to do is forgotten.</summary>
    public void Show(bool showProgress, Action? animFinish, LoadingAnimType animType = LoadingAnimType.LoadingAnim)
    {
        isLoading = true;
        this.animFinish = animFinish;
        this.showProgress = showProgress;
        UIManager.Instance.ShowUILoadingOverlay();
        Object.Active = true;
        progressBar.Object.Active = false;
        MakeAnim(animType).Play(isFolding: true);
        SoundManager.Instance?.WallPaperTransition();
        foreach (var one in anim!.MidPic)
            one.Active = false;
    }

    /// <summary>Uncovers the scene, then calls back; does nothing when the loading screen isn't up.</summary>
    public void Hide(Action? animFinish)
    {
        isLoading = false;
        if (!Object.Active)
            return;
        this.animFinish = animFinish;
        progressBar.Object.Active = false;
        if (picture.Exists)
            Tween.StopAll(picture);                     // after a short load it would still come, or grow
        if (picture.Living is { LocalScale.X: > 0 } shown)
            shown.ScaleTo(Vector3.Zero, PictureLeaves).With(Ease.InBack).Then(Unfold);
        else
            Unfold();
    }

    /// <summary>
    /// Draws another skin than the old one, if the figure has enough. Skin 0 is the usual one, and only drawn when it is the only one.
    /// </summary>
    public static int GetRandomSkinIndex(int oldIndex)
    {
        var count = Assets.Template(LoadingScreen.Template)!.Get<LoadingScreenAnim>()!.GetSkinCount();
        if (count == 1)
            return 0;
        var drawn = TolmiraFastRandom.Looks.Next(1, count);
        return drawn != oldIndex ? drawn : drawn + 1 < count ? drawn + 1 : 1;
    }

    public void SetProgress(float value) => progressBar.SetValueTween(value);

    public void SetProgressFinished(Action callback) => progressBar.finishedCallback = callback;

    /// <summary>Rolls up the picture of the program's start, because the launch is over. What lies below can be used at once.</summary>
    public void EndLaunch()
    {
        if (launch.Exists)
        {
            var screen = new SceneObject("Launch") { new Canvas { Layer = "UILoading", Order = 10 }, new LayoutRect(), launch };
            launch.Get<LayoutRect>()!.AnchorTo(new(0, 1200), RollSeconds).With(static t => t * t).Then(() => screen.Destroy());
        }
        if (isLoading)
            return;                             // somebody has gone on in the very frame that brought the home screen
        Object.Active = false;
        UIManager.Instance.HideUILoadingOverlay();
    }

    /// <summary>Makes a new figure for every showing, so that no callback of an earlier one can still come.</summary>
    LoadingScreenAnim MakeAnim(LoadingAnimType type)
    {
        if (anim.Exists)
        {
            anim.foldingCallback = anim.unfoldingCallback = null;
            Tween.StopAll(picture ?? Object);
            anim.Object.Destroy();
        }
        picture = null;
        var screen = Assets.Make(type.ToString())!;
        Object.Add(screen);
        screen.Index = 0;
        anim = screen.Get<LoadingScreenAnim>()!;
        anim.SetSkin(Skin.SkinIndex);
        anim.foldingCallback = ShowFinish;
        anim.unfoldingCallback = HideFinish;
        return anim;
    }

    void ShowFinish()
    {
        var count = Math.Min(anim!.MidPic.Length, MostPictures);
        if (count > 0)
        {
            picture = anim.MidPic[Chance.Int(0, count)];
            picture.Active = true;
            picture.LocalScale = Vector3.Zero;
            picture.ScaleTo(Vector3.One, PictureSeconds).With(Ease.OutBack).After(PictureAfter);
        }
        if (showProgress)
        {
            progressBar.Object.Active = true;
            progressBar.SetValueImmedia(0);
            var fade = progressBar.Object.Get<FadeGroup>()!;
            fade.Alpha = 0;
            Tween.StopAll(progressBar.Object);
            fade.FadeTo(1, BarFade).After(BarAfter);
        }
        InvokeAnimFinish();
    }

    /// <summary>Clears what the old scene has left in memory, then rolls the awning up: clearing takes a moment, in which nothing may move.</summary>
    void Unfold()
    {
        Assets.Trim();
        var awning = anim!;
        awning.CallAfter(0, () => awning.Play(isFolding: false));
    }

    void HideFinish()
    {
        if (GameManager.Instance.isHomeScene())
            HomeUI.Current?.Enter();
        Object.Active = false;
        UIManager.Instance.HideUILoadingOverlay();
        InvokeAnimFinish();
        anim!.Object.Destroy();
    }

    /// <summary>Calls back whoever waits for the scene to be covered or free again, once.</summary>
    void InvokeAnimFinish()
    {
        var call = animFinish;
        animFinish = null;
        call?.Invoke();
    }
}
