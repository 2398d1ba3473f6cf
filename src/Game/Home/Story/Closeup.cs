using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// A talk between two people of the house, seen large, one at each side. A tap goes on to the next sentence. Whoever stays keeps her side, and Maru
/// always stands at the left.
/// </summary>
public class Closeup : Component, IEscape
{
    const float UnitPixels = 100, Aside = 700, Foot = -730;
    const int LettersAtOnce = 2;
    const float LetterSeconds = 0.02f;

    /// <summary>Seconds in which the house darkens behind the speakers, and in which both leave.</summary>
    public const float FadeSeconds = 0.25f;

    const string Clear = "<color=#00000000>", ClearEnd = "</color>";

    /// <summary>The speech bubble's figure, which grows out of its speaker's mouth. In the names of its motions l and r are the sides.</summary>
    static readonly FigureData bubbleData = new(
        [new("bubble")], [new("bubble", "bubble", "bubble")],
        [new Skin("default").Put("bubble", "bubble", "home/bubble", scale: 0.82f)],
        [.. ((string[])["l", "r"]).SelectMany(static side => (Motion[])
        [
            new Motion("show_" + side, 0.25f).Scale("bubble", Curve.Line((0, 0), (0.17f, 1.05f), (0.25f, 1)), Curve.Line((0, 0), (0.17f, 1.05f), (0.25f, 1))),
            new Motion("hide_" + side, 0.15f).Scale("bubble", Curve.Line((0, 1), (0.15f, 0)), Curve.Line((0, 1), (0.15f, 0))),
        ])]);

    static readonly FigureData markerData = new([new("more")], [new("more", "more", "more")], [new Skin("default").Put("more", "more", "home/people/more")],
    [
        new Motion("show", 0.2f).Scale("more", Curve.Line((0, 0), (0.2f, 1)), Curve.Line((0, 0), (0.2f, 1))),
        new Motion("idle", 0.8f).Move("more", null, Motions.Smooth((0, 0), (0.4f, -0.1f), (0.8f, 0))),
    ]);

    /// <summary>One side of the talk: its bubble, and who stands there now and stood there before.</summary>
    sealed class Side
    {
        public Figure bubble = null!, marker = null!;
        public Text words = null!;
        public SceneObject[] holders = [];

        /// <summary>The people of this side: first whoever stands on it now, then whoever stood on it before.</summary>
        public readonly Figure?[] people = new Figure?[2];

        public string current = "", last = "", cached = "";
        public required string Usual { get; init; }
    }

    readonly Side[] sides = [new() { Usual = "C1" }, new() { Usual = "C3" }];
    SceneObject content = null!;
    FadeGroup dim = null!;
    CloseupItem? item, lastItem;
    int currSpeakerIndex = -1, lastSpeakerIndex = -1;
    bool block = true, isHiding, needHold;
    Routine? telling;

    /// <summary>Raised when a dialogue has ended or was skipped.</summary>
    public event Action? Hided;

    internal static Closeup? Current => SingleObject.Get<Closeup>();

    public bool IsShow => content.Active;

    public bool CanEscape() => false;

    public static SceneObject Layout()
    {
        var closeup = new Closeup { dim = new() };
        var button = new Button();
        button.Clicked += closeup.Tap;
        var content = Layer("Content", Layer("Dim").With(new Image { Color = Hex(0x2a1030, 0.45f) }).With(button).With(closeup.dim));
        for (var i = 0; i < 2; i++)
        {
            var side = closeup.sides[i];
            var towards = i == 0 ? 1 : -1;
            side.holders = [Holder(), Holder()];
            content.With(side.holders[1], side.holders[0]);

            SceneObject Holder() => new("Holder", new(-Aside * towards, Foot, 0)) { LocalScale = new(UnitPixels * towards, UnitPixels, 1) };
        }
        for (var i = 0; i < 2; i++)
        {
            var side = closeup.sides[i];
            var towards = i == 0 ? 1 : -1;
            side.bubble = new() { Data = bubbleData };
            side.marker = new() { Data = markerData };
            content.With(new SceneObject("Bubble", new(20 * towards, 40, 0)) { LocalScale = new(UnitPixels * towards, UnitPixels, 1) }.With(side.bubble),
                Words("", 42, width: 700).At(20 * towards, 58).Take(out side.words),
                new SceneObject("More", new(370 * towards, -20, 0)) { LocalScale = new(UnitPixels, UnitPixels, 1) }.With(side.marker));
        }
        closeup.content = content.Hidden();
        return Layer("Closeup", content).With(closeup);
    }

    /// <param name="needHold">Whether both people stay after the last sentence, because another talk follows.</param>
    public void ShowById(string id, bool needHold)
    {
        this.needHold = needHold;
        ShowById(id);
    }

    public void ShowById(string id)
    {
        (lastItem, lastSpeakerIndex) = (item, currSpeakerIndex);
        foreach (var side in sides)
            side.last = side.current;
        HideFinished();
        if (CloseupConfig.Current.GetItem(id) is not { } next)
            return;
        item = next;
        (block, isHiding) = (true, false);
        (sides[0].current, sides[1].current) = Places(item);
        foreach (var side in sides)
            UpdateCharacterList(side);
        content.Active = true;
        if (lastItem is null)
            dim.Alpha = 0;
        Fade(1);                                            // a talk may begin while the last one is leaving

        currSpeakerIndex = Math.Max(0, item.HasCharactor(sides[0].current));
        CharactorShowAnim(0, currSpeakerIndex, lastSpeakerIndex);
        CharactorShowAnim(1, 1 - currSpeakerIndex, lastSpeakerIndex < 0 ? -1 : 1 - lastSpeakerIndex);
        var speaker = sides[currSpeakerIndex];
        speaker.bubble.Completed += OnDialogAnimComplete;
        if (lastItem is not null)
        {
            if (lastSpeakerIndex == currSpeakerIndex && speaker.current == speaker.last)
                ShowText(currSpeakerIndex);
            else
                ShowDialog(currSpeakerIndex, HideDialog(lastSpeakerIndex));
        }
        foreach (var side in sides)
            side.cached = side.current;
    }

    /// <summary>Who stands at the left and at the right: Maru always at the left, anybody else where they stood before.</summary>
    (string, string) Places(CloseupItem item)
    {
        if (item.HasCharactor("C1") is >= 0 and var maru)
            return ("C1", item.objectId[1 - maru]);
        if (sides[0].cached is { Length: > 0 } left && item.HasCharactor(left) is >= 0 and var atLeft)
            return (left, item.objectId[1 - atLeft]);
        if (sides[1].cached is { Length: > 0 } right && item.HasCharactor(right) is >= 0 and var atRight)
            return (item.objectId[1 - atRight], right);
        return (item.objectId[0], item.objectId[1]);
    }

    void UpdateCharacterList(Side side)
    {
        for (var slot = 0; slot < 2; slot++)
        {
            var wanted = (slot == 0 ? side.current : side.last) is { Length: > 0 } id ? id : side.Usual;
            if (side.people[slot] is not { } there || there.Object.Name != wanted)
            {
                side.people[slot]?.Object.Destroy();
                if (AssetUtility.CreateCharacterSkeletonGraphic(wanted) is { } made)
                {
                    side.holders[slot].Add(made);
                    side.people[slot] = made.Get<Figure>();
                }
            }
            if (side.people[slot] is { } figure)
            {
                figure.Clear(0);
                figure.Object.Active = false;
            }
        }
        side.bubble.Clear(0);
        side.marker.Clear(0);
        side.bubble.Object.Active = side.marker.Object.Active = side.words.Object.Active = false;
    }

    /// <param name="now">The side's place in the sentence: 0 speaks, 1 listens.</param>
    /// <param name="before">The side's place in the sentence before; -1 when there was none.</param>
    void CharactorShowAnim(int index, int now, int before)
    {
        var side = sides[index];
        var skin = item!.SkinName(now);
        if (skin.Length == 0 || side.people[0] is not { } front)
            return;
        Dress(front, skin);
        if (before < 0)
        {
            var seconds = PlayAnim(front, "s_show");
            if (now == 0)
                ShowDialog(index, seconds + AddAnim(front, "l_s"));
        }
        else if (side.current != side.last)                 // a new mood changes the face alone
        {
            var last = lastItem!.SkinName(before);
            if (last.Length > 0 && side.people[1] is { } behind)
            {
                Dress(behind, last);
                PlayAnim(behind, before == 1 ? "l_change_in" : "s_change_in");
            }
            PlayAnim(front, now == before || last.Length == 0 ? now == 1 ? "l_change_out" : "s_change_out" : now == 1 ? "s_l" : "l_s");
        }
        else if (now != before)
            PlayAnim(front, now == 1 ? "s_l" : "l_s");
        if (now == 0)
            front.Completed += OnCharactorAnimComplete;
    }

    static void Dress(Figure figure, string skin)
    {
        figure.Object.Active = true;
        figure.Skin = skin;
    }

    static float PlayAnim(Figure figure, string name, bool loops = false, float delay = 0)
    {
        figure.Clear(0);
        return (delay > 0 ? figure.Queue(name, loops, delay) : figure.Play(name, loops))?.Length ?? 0;
    }

    static float AddAnim(Figure figure, string name, bool loops = false) => figure.Queue(name, loops)?.Length ?? 0;

    float HideDialog(int index)
    {
        var side = sides[index];
        side.words.Object.Active = side.marker.Object.Active = false;
        side.bubble.Object.Active = true;
        return PlayAnim(side.bubble, index == 0 ? "hide_l" : "hide_r");
    }

    void ShowDialog(int index, float delay)
    {
        telling?.Stop();
        telling = CallAfter(delay, () =>
        {
            sides[index].marker.Object.Active = false;
            sides[index].bubble.Object.Active = true;
            PlayAnim(sides[index].bubble, index == 0 ? "show_l" : "show_r");
            SoundManager.Instance?.CreateBubble();
        });
    }

    void ShowText(int index)
    {
        var side = sides[index];
        side.bubble.Object.Active = side.words.Object.Active = true;
        side.marker.Object.Active = false;
        telling?.Stop();
        telling = StartRoutine(Tell(index, item!.text));
    }

    /// <summary>
    /// Writes a sentence letter by letter. The letters to come are laid out already, unseen, so that no word jumps to the next line.
    /// </summary>
    IEnumerator<Wait> Tell(int index, string text)
    {
        for (var seen = 0; seen < text.Length; seen += LettersAtOnce)
        {
            sides[index].words.Value = text[..seen] + Clear + text[seen..] + ClearEnd;
            yield return Wait.Seconds(LetterSeconds);
        }
        sides[index].words.Value = text;
        ShowContinue(index);
    }

    void ShowContinue(int index)
    {
        sides[index].marker.Object.Active = true;
        PlayAnim(sides[index].marker, "show");
        AddAnim(sides[index].marker, "idle", loops: true);
        block = false;
    }

    void OnDialogAnimComplete(Track track)
    {
        if (track.Name.StartsWith("show", StringComparison.Ordinal))
            ShowText(currSpeakerIndex);
    }

    void OnCharactorAnimComplete(Track track)
    {
        if (track.Name.Contains("hide"))
            HideFinished();
    }

    void Tap()
    {
        if (!block)
            Hide(true);
    }

    public void Hide(bool playNext)
    {
        if (!IsShow || item is null || isHiding)
            return;
        block = true;
        if (playNext && CloseupConfig.Current.GetItem(item.nextId) is not null)
        {
            ShowById(item.nextId);
            return;
        }
        if (!needHold)
        {
            isHiding = true;
            telling?.Stop();
            if (sides[currSpeakerIndex].bubble.Object.Active)
                HideDialog(currSpeakerIndex);
            foreach (var side in sides)
            {
                side.people[1]?.Object.Active = false;
                if (side.people[0] is { Object.Active: true } person)
                    PlayAnim(person, "hide");
            }
            Fade(0);
        }
        Hided?.Invoke();
    }

    void Fade(float alpha)
    {
        Tween.StopAll(dim.Object);
        dim.FadeTo(alpha, FadeSeconds);
    }

    void HideFinished()
    {
        telling?.Stop();
        if (item is null)
            return;
        item = null;
        content.Active = false;
        sides[currSpeakerIndex].people[0]?.Completed -= OnCharactorAnimComplete;
        sides[currSpeakerIndex].bubble.Completed -= OnDialogAnimComplete;
        currSpeakerIndex = -1;
        sides[0].current = sides[1].current = "";
    }

    public void ClearCacheCharactorIds() => sides[0].cached = sides[1].cached = "";
}
