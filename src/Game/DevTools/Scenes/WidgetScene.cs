/*
 * Lays out the widgets on several pages, each a TestScene with a layout and named actions that
 * bring the widgets into their states. The actions keep no references: they look up a component by
 * its type in the scene at each press, then set fields or call methods on it. Actions that concern
 * many widgets go through helpers that walk over everything below the page. Some layouts depend on
 * child names or on order, because the actions and the Telling component search by them.
 */
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Test pages with every piece of the interface, in all its states.</summary>
static class WidgetScene
{
    /// <summary>
    /// The actions and Telling ask for a UIElementEffect by type alone and mean the one of PLAY, so
    /// another one placed before it could be found instead.
    /// </summary>
    public static readonly TestScene Buttons = new("Buttons", static () => Box("Buttons", 1400, 800,
        PillButton("PLAY", static () => { }).At(-450, 250), Words("", 32).At(-450, 350).With(new Telling()),
        PillButton("Retry", static () => { }, Pill.Blue).At(0, 250),
        PillButton("Leave", static () => { }, Pill.Red).At(450, 250),
        PriceButton("Refill", 400, static () => { }).At(-400, 50),
        RoundButton("ui/sign-settings", static () => { }).At(0, 50),
        PlateButton("icons/chest", static () => { }).At(250, 50),
        AdvertButton("Watch", static () => { }, 320).At(560, 50),
        Counter("ui/coin", 360, static () => { }).At(-400, -150),
        Badge("red", "!").At(0, -150)))
    {
        ["All buttons are switched off"] = static scene => Switch(scene, false),
        ["They can be pressed again"] = static scene => Switch(scene, true),
        ["PLAY swings in and nods"] = static scene =>
        {
            // The show and breathe actions are replaced before ShowAnim, so that this run already
            // uses them. They stay on the effect afterwards.
            var effect = scene.Find<UIElementEffect>();
            (effect.showAction, effect.breatheAction) = (new UIElementEffectPendantSwayShowAction(), new UIElementEffectClickUpAction());
            effect.ShowAnim();
        },
        ["… and swings out"] = static scene =>
        {
            var effect = scene.Find<UIElementEffect>();
            // Only the hide action is replaced, with a first part of 0.2 seconds; what was set for
            // showing remains.
            effect.hideAction = new UIElementEffectPendantSwayHideAction { act1Time = 0.2f };
            effect.HideAnim();
        },
        ["It is there at once"] = static scene =>
        {
            var effect = scene.Find<UIElementEffect>();
            // Takes the place of the swing as the show action until "PLAY swings in and nods" sets
            // it again.
            effect.showAction = new UIElementEffectNoneAction();
            effect.ShowAnim();
        },
        ["The next advert takes three seconds to come"] = static _ =>
        {
            // Both are looked up in all scenes, for they don't belong to this page.
            var (service, adverts) = (Scenes.Find<AdvertService>()!, Scenes.Find<AdvertController>()!);
            service.loadSeconds = 3;
            adverts.LoadAll();
            // Put back at once, so the three seconds are there only while LoadAll runs, and later
            // loads start with none.
            service.loadSeconds = 0;
        },
    };

    /// <summary>
    /// The notice text is made before the bar, because the bar's component is given a reference to
    /// it.
    /// </summary>
    public static readonly TestScene Indicators = new("Indicators", static () => Box("Indicators", 1400, 800,
        Words("", 40).At(-250, 220).Take(out Text notice),
        Bar(700, 76, out var filling).At(-250, 300).With(new ProgressBar { fillImage = filling, noticeText = notice, progressSpeed = 0.5f }),
        Spinner().At(300, 300), Beside(300), Beside(400), Beside(500),
        Words("Loading", 50, width: 300, align: Align.Left).With(new TextAddStringCycleEffect()).At(530, 300),
        Words("Sweet!", 120, White, Berry).Towards(Hex(0xffc14d)).At(0, 80)))
    {
        ["The bar fills to two thirds, and says so"] = static scene =>
        {
            var bar = scene.Find<ProgressBar>();
            // Emptied first, so that no earlier notice stands there while the bar moves; the new
            // one is written by the callback when the bar has arrived.
            bar.SetNoticeText("");
            bar.SetValueTween(0.66f, () => bar.SetNoticeText("Two thirds"));
        },
        ["… and to its end"] = static scene => scene.Find<ProgressBar>().SetValueTween(1),
        ["It is empty again"] = static scene => scene.Find<ProgressBar>().SetValueImmedia(0),
        ["Its stripes move on"] = static scene => scene.Find<UIStripbg>().stripOffsetX -= 24,
        ["… and up"] = static scene => scene.Find<UIStripbg>().stripOffsetY -= 8,
        ["The letters' colour comes from the left"] = static scene => scene.Find<GradientMatch3>().GradientType = GradientMatch3.Type.Horizontal,
        ["Other words, with dots of their own"] = static scene => scene.Find<TextAddStringCycleEffect>().SetBaseText("Baking"),
    };

    /// <summary>
    /// The black screen comes after the picture, so that it lies over it.
    /// </summary>
    public static readonly TestScene Covers = new("Covers", static () => Box("Stage", 0, 0,
        Box("Screen", 1920, 1080, Picture("home/decorator").At(0, 0), BlackScreen.Layout()).At(-200, 50)))
    {
        ["A night goes by"] = static scene => scene.Find<BlackScreen>().ZoomInOut(),
        ["It gets dark"] = static scene => scene.Find<BlackScreen>().ZoomIn(),
        ["It gets light"] = static scene => scene.Find<BlackScreen>().ZoomOut(),
    };

    /// <summary>
    /// Leaves out the first value of the enum and takes the next three, placed at -300, 0 and 300.
    /// The range throws if the enum has fewer than four values.
    /// </summary>
    public static readonly TestScene Slots = new("Slots", static () => Box("Slots", 1400, 800,
        [.. Enum.GetValues<StartPropType>()[1..4].Select(static (type, i) => Slot(new(type, 3)).At(i * 300 - 300, 100))]))
    {
        ["Three of each"] = static scene => SetAll(scene, static type => new(type, 3)),
        ["They are chosen"] = static scene => SetAll(scene, static type => new(type, 3) { isUsed = true }),
        ["There are none"] = static scene => SetAll(scene, static type => new(type, 0)),
        ["A later level brings them"] = static scene => SetAll(scene, static type => new(type, 3) { locked = true }),
        ["… and there are none yet"] = static scene => SetAll(scene, static type => new(type, 0) { locked = true }),
        ["The first is pressed"] = static scene => scene.Find<Prop>().OnClick(),
    };

    /// <summary>
    /// Joins a booster to a button: a click calls the prop's OnClick, and the prop's handler makes
    /// the pressed slot wobble. The image is wholly transparent and only gives the button a
    /// surface.
    /// </summary>
    static SceneObject Slot(StartPropModel booster)
    {
        var slot = Prop.Layout(220).Take(out Prop prop);
        prop.SetModel(booster);
        prop.touchHander = static pressed => pressed.Object.RunAction(EffectUtil.CreateJellyAction(pressed.Object, 0, 1));
        var button = new Button();
        button.Clicked += prop.OnClick;
        return slot.With(new Image { Color = White with { A = 0 } }).With(button);
    }

    /// <summary>
    /// Asks for a new model with each slot's own type, so a slot never changes its booster, only
    /// count and flags. Inactive slots are included, so that one that is hidden gets its model too.
    /// </summary>
    static void SetAll(TestScene scene, Func<StartPropType, StartPropModel> model)
    {
        foreach (var slot in scene.Page.GetAllBelow<Prop>(inactive: true)) slot.SetModel(model(slot.propType));
    }

    /// <summary>
    /// The four places stand at -480, -160, 160 and 480. Init finds them by the name "Place 0" to
    /// "Place 3", so the names here and there have to agree.
    /// </summary>
    public static readonly TestScene Targets = new("Targets", static () => Box("Targets", 1400, 800,
        [
            .. Enumerable.Range(0, 4).Select(static place => Box($"Place {place}", 0, 0, Require.Slot()).At(place * 320 - 480, 100)),
            Report.Layout(900, 200).At(0, -150),
        ]))
    {
        ["Notes come first, on the right"] = static scene => Init(scene, 0, LevelController.InitMusicNoteLevel, ItemType.Element, ElementType.MusicNote),
        ["Jam"] = static scene => Init(scene, 1, LevelController.InitJamLevel, ItemType.Jam),
        ["Letters"] = static scene => Init(scene, 2, LevelController.InitCollectionLevel, ItemType.Collection, CollectionType.ToyUnicorn),
        ["A lollipop, on the right"] = static scene => Init(scene, 3, LevelController.InitWalkLevel, ItemType.Element, ElementType.Lollipop),
        ["Jellies are no notes"] = static scene => Init(scene, 0, LevelController.InitMusicNoteLevel, ItemType.Element, ElementType.Jelly),
    };

    /// <summary>
    /// Builds a target and lets the given method of LevelController fill one place; its answer
    /// decides between "shown" and "not shown". Without a kind the number is 0, since
    /// Convert.ToInt32 turns null into 0.
    /// </summary>
    static void Init(TestScene scene, int place, Func<TargetModel, SceneObject, bool> init, ItemType type, Enum? kind = null)
    {
        var target = new TargetModel(new(type, Convert.ToInt32(kind), 5, ElementColor.None));
        // The parts of the text are worked out from left to right, so the resource is read before
        // the place is filled.
        scene.Find<Report>().Say($"{target.resource}: {(init(target, scene.Page.Child($"Place {place}")!) ? "shown" : "not shown")}");
    }

    public static readonly TestScene Heads = new("Heads", static () => HeadIcon.Layout(360))
    {
        ["A player with head number 3"] = static scene => scene.Find<HeadIcon>().SetAccount("plumley", 3),
        ["There is no head number 16"] = static scene => scene.Find<HeadIcon>().SetAccount("plumley", 16),
        ["Somebody else's picture arrives"] = static scene => Arrive(scene, "dimmet"),
        ["The player's own arrives"] = static scene => Arrive(scene, "plumley"),
    };

    /// <summary>
    /// The picture is set before the change is announced, so whoever listens finds it there. The
    /// account goes only into the announcement: "plumley" is the one that the first two actions
    /// show, "dimmet" is somebody else.
    /// </summary>
    static void Arrive(TestScene scene, string account)
    {
        scene.Find<HeadIcon>().SetPicture(Assets.Sprite("home/cat"));
        ModelBinder.OnPropChanged(nameof(ModelPropKey.Picture), account, 0);
    }

    /// <summary>A small spinner. All of them turn in step, whenever they have come.</summary>
    static SceneObject Beside(float x) => Picture("start/spinner", 60).With(new IconLoading()).At(x, 180);

    /// <summary>Says what the first button is doing.</summary>
    sealed class Telling : Component, IEveryFrame
    {
        /// <summary>
        /// The first state that holds wins, so an effect that both comes and breathes is told as
        /// "comes". With no effect to be found, no pattern fits and the text is "rests" as well.
        /// The component needs a Text on its own object and a parent to search below.
        /// </summary>
        public void EveryFrame() => Object.Get<Text>()!.Value = Object.Parent!.GetBelow<UIElementEffect>() switch
        {
            { IsShowAction: true } => "comes",
            { IsHideAction: true } => "goes",
            { IsDownAction: true } => "is pressed",
            { IsUpAction: true } => "is let go",
            { IsBreatheAction: true } => "breathes",
            _ => "rests",
        };
    }

    /// <summary>
    /// Reaches inactive buttons too, so that one that is shown later has the same state as the
    /// rest.
    /// </summary>
    static void Switch(TestScene scene, bool on)
    {
        foreach (var button in scene.Page.GetAllBelow<Button>(inactive: true)) button.Interactable = on;
    }
}
