using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The overlay of a tutorial: everything is dark but one rectangle, some words explain, a hand shows what to do.</summary>
public class TutorialUI : Component, IEveryFrame
{
    const float Width = 1920, CellSize = 91.2f, TextAnchor = 0.25f, FadeSeconds = 0.25f, LeaveSeconds = 0.15f, PopupSeconds = 0.3f;
    const float RimWidth = 6;                       // how far its picture reaches beyond the rectangle
    const float NearlyWhole = 0.99f;
    const float MoveSeconds = 0.75f, RestSeconds = 0.55f;

    const float WordsWidth = 730, CardSize = 116, CardRoom = 128;

    const string Blue = "#00ADF0", BlueOnCream = "#0F57C4";         // the blue of the texts is too pale to be read on cream

    static readonly Color dark = Hex(0x24102e, 0.66f);
    static readonly Vector2 farAway = new(6000);

    public SceneObject tapToContinue = null!;
    public Text descriptionTxt = null!;

    /// <summary>The picture of what the words are about, if there is one.</summary>
    public Image card = null!;

    /// <summary>Holds Maru while she says it herself.</summary>
    public SceneObject host = null!;

    public LayoutRect descriptRect = null!, hand = null!;
    public FadeGroup handFade = null!, fade = null!;

    /// <summary>The dark areas left of, right of, above and below the uncovered rectangle.</summary>
    public LayoutRect[] covers = [];

    /// <summary>The frame that rounds the corners of the uncovered rectangle and lies on its edges.</summary>
    public LayoutRect rim = null!;

    TutorialPages.Page page = null!;
    SceneObject? maru;
    Vector2 handStart, way;
    float time;

    /// <summary>False as soon as the overlay begins to leave: then it catches no touches any more.</summary>
    public bool IsShown { get; private set; }

    public static SceneObject Create()
    {
        var ui = new TutorialUI { fade = new FadeGroup(), handFade = new FadeGroup() };
        var manager = new TutorialManager { tutorialUI = ui };
        var covers = new SceneObject[4];
        for (var i = 0; i < covers.Length; i++)
            covers[i] = Box("Cover", 0, 0).With(new Image { Color = dark });
        ui.covers = [.. covers.Select(cover => cover.Get<LayoutRect>()!)];
        var overlay = Layer("Overlay", covers).With(
            Picture("ui/spotlight", 0, 0).Take(out ui.rim),
            Box("Host", 0, 0).Take(out ui.host),
            Box("Description", 800, 206,
                Picture("ui/speech", 800, 206),
                Words("", 38, width: WordsWidth).Take(out ui.descriptionTxt).At(-4, 4),
                Picture("board/waffle-3", CardSize).Take(out ui.card).At(-312, 4),
                Words("Tap to continue", 32, White, Night).Take(out ui.tapToContinue).At(Bottom, 0, -30)).Take(out ui.descriptRect),
            Box("Hand", 0, 0, Picture("ui/hand", 150, 150).At(10, -52)).With(ui.handFade).Take(out ui.hand)).With(ui.fade).With(ui).Hidden();
        return Layer("Tutorials", overlay).With(new Canvas { Layer = "UILoading", Order = 5 }).With(manager);
    }

    public void ShowTutorial(eTutorial tutorial, eTypeTutorial type, IReadOnlyList<CellModel> cells)
    {
        LevelController.StopHint();
        page = TutorialPages.All[tutorial];
        var board = LevelController.Current?.currGridView;
        if (board is null || page.About is not null)
            Uncover(page.Hole, page.HoleSize);
        else
        {
            var (low, high) = (ToCells(page.Hole - page.HoleSize / 2, board), ToCells(page.Hole + page.HoleSize / 2, board));
            Uncover((low + high) / 2, high - low);
        }
        descriptionTxt.Value = page.Text.Replace(Blue, BlueOnCream);
        // A button speaks for itself. To look for a picture that isn't there would read all tables of the board, when the home is first seen.
        ShowCard(page.About is null ? AssetUtility.CreateTutorImage($"{tutorial}") : null);
        Invite(page.Mood);
        descriptRect.AnchorLow = descriptRect.AnchorHigh = new(0.5f, TextAnchor);
        descriptRect.Anchored = page.TextPlace;
        descriptRect.Object.Active = page.Text.Length > 0;
        tapToContinue.Active = type == eTypeTutorial.SHOW;
        hand.Object.Active = type != eTypeTutorial.SHOW;
        IsShown = true;
        Catch(true, type == eTypeTutorial.SHOW);            // a tap to continue doesn't mean the piece below
        handStart = cells.Count > 0 && board is not null ? OnBoard(board, cells[0].col, cells[0].row) : page.Hole;
        way = DirectionUtil.dirToV2(page.Gesture);
        time = 0;
        Tween.StopAll(Object);
        // The dark of the last lesson, which is just leaving, stays; but not whole, or a second quick tap would end this lesson unread.
        fade.Alpha = Object.Active ? Math.Min(fade.Alpha, NearlyWhole) : 0;
        Object.Active = true;
        fade.FadeTo(1, FadeSeconds);
        EveryFrame();
    }

    public void Leave()
    {
        if (!IsShown)
            return;
        IsShown = false;
        Catch(false, false);
        Tween.StopAll(Object);
        if (maru is not null && MapManager.Instance is { } map)
            People.StepsBack(maru, Feet(map));              // else her face would lie over the popup
        // At home a popup may follow: as one dark leaves the other comes, and the screen doesn't light up in between.
        var leaving = LevelController.Current is null ? fade.FadeTo(0, PopupSeconds).With(Ease.Linear) : fade.FadeTo(0, LeaveSeconds);
        leaving.Then(() => Object.Active = false);
    }

    /// <summary>Lets Maru come forward from where she stands in the house.</summary>
    void Invite(string? mood)
    {
        maru?.Destroy();
        maru = null;
        if (mood is not null && MapManager.Instance is { } map)
            host.Add(maru = People.StepsForward(Feet(map), mood));
    }

    static Vector2 Feet(MapManager map) => FromMiddle(map.characterController.Object.Position);

    void Catch(bool aroundIt, bool inIt)
    {
        foreach (var cover in covers)
            cover.Object.Get<Image>()!.Catches = aroundIt;
        rim.Object.Get<Image>()!.Catches = inIt;
    }

    /// <summary>Moves the hand, which takes the piece, draws it to its neighbour and lets go, or only presses.</summary>
    public void EveryFrame()
    {
        if (page.About?.Invoke() is { ActiveInScene: true } button)
            Uncover(handStart = FromMiddle(button.Position) + page.Hole, page.HoleSize);        // it may still be sliding in
        time = (time + Clock.Delta) % (MoveSeconds + RestSeconds);
        var share = Math.Clamp(time / MoveSeconds, 0, 1);
        var drawn = share * share * (3 - 2 * share);
        var pressed = MathF.Sin(share * MathF.PI);
        hand.Anchored = handStart + way * CellSize * drawn;
        hand.Object.LocalScale = new(way == default ? 1.12f - 0.16f * pressed : 1, way == default ? 1.12f - 0.16f * pressed : 1, 1);
        handFade.Alpha = way == default ? 1 : Math.Clamp(Math.Min(time / 0.12f, (MoveSeconds + RestSeconds - time) / 0.2f), 0, 1);
    }

    void ShowCard(Sprite? sprite)
    {
        card.Object.Active = sprite is not null;
        card.Sprite = sprite;
        var room = sprite is null ? 0 : CardRoom;
        var words = descriptionTxt.Object.Get<LayoutRect>()!;
        words.SizeOffset = words.SizeOffset with { X = WordsWidth - room };
        words.Anchored = words.Anchored with { X = room / 2 - 4 };
    }

    void Uncover(Vector2 middle, Vector2 size)
    {
        var (low, high) = (middle - size / 2, middle + size / 2);
        Cover(0, new(-farAway.X, -farAway.Y), new(low.X, farAway.Y));
        Cover(1, new(high.X, -farAway.Y), farAway);
        Cover(2, new(low.X, high.Y), new(high.X, farAway.Y));
        Cover(3, new(low.X, -farAway.Y), new(high.X, low.Y));
        (rim.Anchored, rim.SizeOffset) = (middle, size + new Vector2(2 * RimWidth));

        void Cover(int side, Vector2 from, Vector2 to) => (covers[side].Anchored, covers[side].SizeOffset) = ((from + to) / 2, to - from);
    }

    /// <summary>The nearest corner of a cell: half a piece or a strip of the board's frame in the light would catch the eye.</summary>
    static Vector2 ToCells(Vector2 place, Grid board)
    {
        var first = OnBoard(board, -0.5f, -0.5f);
        var cell = OnBoard(board, 0.5f, 0.5f) - first;
        var cells = (place - first) / cell;
        return first + new Vector2(MathF.Round(cells.X), MathF.Round(cells.Y)) * cell;
    }

    static Vector2 OnBoard(Grid board, float col, float row) => FromMiddle(board.Object.ToWorld(new(col, row, 0)));

    static Vector2 FromMiddle(Vector3 world) => ConvertUIAnchor(Camera.Main!.ToScreen(world) - new Vector2(Screen.Width, Screen.Height) / 2);

    /// <summary>Turns pixels of the screen into those of the overlay, which is always equally wide.</summary>
    public static Vector2 ConvertUIAnchor(Vector2 position) => position * Width / Screen.Width;
}
