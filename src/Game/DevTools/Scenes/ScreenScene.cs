using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// A test page for screens that this game is not seen on yet: upright, very wide, with a notch. What adapts to them can be watched on it.
/// </summary>
static class ScreenScene
{
    public static readonly TestScene Screens = new("Screens", static () => Box("Screens", 0, 0,
        Card("Turning", 420, 200, Words("On the right when wide, below when upright", 40, width: 380)).With(new TransformInfo
        {
            propertiesLandscape = new() { sizeDelta = new(420, 200), anchoredPosition = new(450, -200) },
            propertiesPortrait = new() { sizeDelta = new(420, 200), anchoredPosition = new(-180, -600), localScale = new(1.3f) },
        }),
        Report.Layout(700, 330).At(-180, 250)).With(new OtherScreen()))
    {
        ["Upright"] = static scene => Look(scene, 1080, 1920),
        ["Very wide"] = static scene => Look(scene, 2340, 1080),
        ["With a notch on the left"] = static scene => Look(scene, 2436, 1125, hasNotch: true),
        ["A letter keeps clear of the notch"] = Write,
        ["The game's own"] = static scene => Look(scene, 0, 0),
        ["The sky just fits into it"] = static scene => scene.Find<OtherScreen>().Fit(FitterPattern.Min),
        ["… and covers all of it again"] = static scene => scene.Find<OtherScreen>().Fit(FitterPattern.Max),
        ["The card stays where it is on screens like this"] = static scene => Keep(scene.Find<TransformInfo>()),
        ["Its two places are exchanged"] = static scene =>
            Change(scene, static card => card.propertiesPortrait.SwitchTransformProperties(card.propertiesLandscape)),
        ["It stands on upright screens as on wide ones"] = static scene =>
            Change(scene, static card => card.propertiesLandscape.CopyTo(card.propertiesPortrait)),
        ["Nearer to the viewer, in the middle"] = static scene => Change(scene, static card => card.propertiesLandscape.anchoredPosition3D = new(0, 0, -10)),
    };

    static void Look(TestScene scene, int width, int height, bool hasNotch = false)
    {
        scene.Page.GetBelow<Letter>()?.Hide();
        NotchAdapterManager.hasNotch = hasNotch;
        Screen.Pretend(width, height);
        var camera = scene.Find<OtherScreen>().Adapt();
        var half = camera.CameraSizeBaseScreen(Screen.Width, Screen.Height);
        scene.Find<Report>().Say($"{Screen.Width} × {Screen.Height}: narrower {camera.cameraScales:0.##} times, half of it is {half:0.##} high");
    }

    static void Write(TestScene scene)
    {
        scene.Page.Add(Letter.Layout("", out var letter));
        letter.Show(Letter.Drawn(coloured: true));
    }

    static void Change(TestScene scene, Action<TransformInfo> change)
    {
        var card = scene.Find<TransformInfo>();
        change(card);
        card.SetTransformBaseScreen(DeviceOrientationInfo.Instance.isLandscape);
        scene.Find<Report>().Say($"It stands at {card.Object.LocalPosition:0}");
    }

    static void Keep(TransformInfo card) =>
        (DeviceOrientationInfo.Instance.isLandscape ? card.propertiesLandscape : card.propertiesPortrait).SetPropertiesBaseTransform(card.Object);

    /// <summary>Lends the camera an adapter, and sets a sky, a lamp and a corner of the interface before it.</summary>
    sealed class OtherScreen : Component
    {
        const int BehindAll = -50;
        const float LampY = -5.2f;

        readonly SceneObject safe = Layer("Safe"), lamp = new("Lamp") { new WorldImage { Sprite = Assets.Sprite("board/lamp-on"), Order = BehindAll + 1 } },
            sky = new("Sky") { new WorldImage { Sprite = Assets.Sprite("level/garden"), Order = BehindAll } };
        readonly CameraAdapter adapter = new() { designWidth = 1920, designHeight = 1080 };

        protected override void WhenStarted()
        {
            Camera.Main!.Object.Add(adapter);
            sky.Add(new UIBackgroundAdjustor());
            Scenes.FindObject("/UI")!.Add(safe);
            Adapt();
        }

        public CameraAdapter Adapt()
        {
            adapter.RefreshCameraAndUI(DeviceOrientationInfo.Instance.isLandscape);
            var high = Camera.Main!.Size * 2;
            adapter.cameraSize = new(0, 0, high * Screen.Width / Screen.Height, high);
            adapter.SetAdaptedPosBaseScreen(lamp, LampY);
            Fit(FitterPattern.Max);
            TransformUtil.RemoveAllChildren(safe);
            safe.Add(Layer("Bounds", Well("Corner", 240, 90, Words("Seen whole", 36)).At(BottomLeft, 130, 55)).With(new NotchAdapterBounds()));
            safe.Add(Well("Aside", 240, 90, Words("Stands aside", 36)).At(BottomLeft, 130, 230).With(new NotchAdapterAnchorPosition { offsetX = 110 }));
            return adapter;
        }

        public void Fit(FitterPattern pattern)
        {
            var adjustor = sky.Get<UIBackgroundAdjustor>()!;
            adjustor.fitter = pattern;
            adjustor.SetBackgroundSize();
        }

        protected override void WhenDestroyed()
        {
            NotchAdapterManager.hasNotch = false;
            Screen.Pretend();
        }
    }
}
