/*
 * Reports pointer events as they happen and the sorting priorities of three overlapping cards
 * after each change to them. The Questions component ties it together: it asks about the mouse and
 * the fingers in every frame, and holds the stack of cards that the actions rearrange. Each action
 * goes through Change, which alters the stack and, a moment later, has Questions write the new
 * priorities into the report.
 */
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page that shows what the game knows of the finger, and what lies over what.</summary>
static class TouchScene
{
    /// <summary>
    /// The stack isn't among the page's children: it is handed to Questions, which hangs it under
    /// the interface when it starts. The touch area is taken out of the layout so that Questions
    /// can test the mouse against it.
    /// </summary>
    public static readonly TestScene Touches = new("Touches", static () => Box("Touches", 0, 0,
        Report.Layout(900, 420).At(-100, -220), Box("Area", 300, 300).At(450, 200).With(new Image { Color = Hex(0x16c4b8, 0.4f), Catches = false })
            .With(new TouchArea { Size = new(300, 300) }).Take(out var area)).With(new Questions { area = area, stack = Stack() }))
    {
        ["The rearmost card comes to the front"] = static scene => Change(scene, static stack => stack.Child(0).Index = int.MaxValue),
        ["The middle one is lifted over all"] = static scene => Change(scene, static stack => stack.Child(1).Get<UISortingOrder>()!.Order = 100),
        ["… and let down"] = static scene => Change(scene, static stack => stack.Child(1).Get<UISortingOrder>()!.Order = 0),
        ["The coin goes to the next card"] = static scene => Change(scene, static stack => PassCoin(stack, staysInPlace: false)),
        ["… and belongs to the next, but stays"] = static scene => Change(scene, static stack => PassCoin(stack, staysInPlace: true)),
    };

    /// <summary>Builds three cards with a canvas each: only their groups keep them in the tree's order.</summary>
    static SceneObject Stack()
    {
        var stack = Box("Stack", 0, 0).At(-250, 200).With(new Canvas { Layer = UIManager.PopupLayer });
        // The cards are 300 wide but only 120 apart, with 40 between their heights, so they
        // overlap and a change of order can be seen.
        foreach (var (name, x) in new[] { ("First", -120), ("Second", 0), ("Third", 120) })
            stack.Add(Card(name, 300, 240, Words(name, 44)).At(x, x / 3)
                .With(new Canvas()).With(new TolmiraGraphicRaycaster()).With(new UISortingOrderGroup()).With(new UISortingOrder()));
        // The coin starts on the first card, with a canvas and an order of its own.
        stack.Child(0).Add(Picture("ui/coin", 90).At(0, -70).With(new Canvas()).With(new UISortingOrder { Order = 1 }));
        return stack;
    }

    /// <summary>
    /// Moves the coin from its card to the one after it in the stack's present order, and from the
    /// last back to the first: with three cards, index 2 leads to (2 + 1) % 3 = 0. The coin must
    /// hang directly on a card, for its parent's index is taken as the card's.
    /// </summary>
    static void PassCoin(SceneObject stack, bool staysInPlace)
    {
        stack.Part("coin", out SceneObject coin);
        TransformUtil.AddChild(stack.Child((coin.Parent!.Index + 1) % stack.ChildCount), coin, staysInPlace);
    }

    static void Change(TestScene scene, Action<SceneObject> change)
    {
        var questions = scene.Find<Questions>();
        change(questions.stack);
        questions.CallAfter(0.05f, questions.TellOrders);           // when the groups have seen it
    }

    /// <summary>Says what the mouse and the fingers have just done.</summary>
    sealed class Questions : Component, IEveryFrame
    {
        /// <summary>
        /// Both are set where the component is made, and must be, since WhenStarted already uses
        /// the stack and each frame the area.
        /// </summary>
        public SceneObject area = null!, stack = null!;

        /// <summary>
        /// Starts as false, so a mouse that is already over the area in the first frame is reported
        /// as entering.
        /// </summary>
        bool wasOverArea;

        /// <summary>Puts the cards high up in the tree: orders reach only a few levels down.</summary>
        protected override void WhenStarted() => Scenes.FindObject("/UI")!.Add(stack);

        public void EveryFrame()
        {
            // Only a change is reported: not over, over, over, not over gives two lines, not four.
            var over = EventUtil.CheckMouseHit2D(area);
            if (over != wasOverArea)
                Say(over ? "The mouse is over the touch area" : "… and has left it");
            wasOverArea = over;
            // Down and up are asked separately, so one frame can report both.
            if (UIManager.Instance.OnPointerDown())
                Say($"Down at {UIManager.Instance.PositionTouch():0}, on the {(EventUtil.IsPointerOverEventSystem ? "interface" : "scene")}");
            if (UIManager.Instance.OnPointerUp())
                Say("Up");
        }

        /// <summary>
        /// Lists the cards in the stack's order, each with the priority of its raycaster, which
        /// every one of them must have. The layer is read from whichever card is the first at that
        /// time.
        /// </summary>
        public void TellOrders() => Say(string.Join(", ", stack.Select(
            static card => $"{card.Name} {card.Get<TolmiraGraphicRaycaster>()!.sortOrderPriority}")) + $", on the layer {stack.Child(0).Get<Canvas>()!.Layer}");

        void Say(string line) => Object.GetBelow<Report>()!.Say(line);
    }
}
