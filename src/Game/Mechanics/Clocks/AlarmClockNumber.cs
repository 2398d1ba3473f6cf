namespace Tolmira;

/// <summary>The number on an alarm clock: one large digit, or two smaller ones. It stays on the clock's face however that moves.</summary>
public class AlarmClockNumber : Component, IAfterFrame
{
    public const string Digits = "Level/Elements/SpineAlarmClock/Digit";

    const int HideTag = 1;
    const float OneDigit = 0.8f, TwoDigits = 0.62f, HalfWidth = 0.2f, FaceBelowMiddle = -0.07f;      // in the figure's own measure

    public required Figure clock;

    /// <summary><c>dan</c> is the digit of a number below ten; <c>fu1</c> and <c>fu2</c> are the tens and the units of a larger one.</summary>
    public required Figure dan, fu1, fu2;

    float size = 1;

    /// <summary>Adds the number to a clock's figure, whose face it follows.</summary>
    public static void AddTo(SceneObject clock)
    {
        var face = clock.Get<Figure>()!;
        var number = new SceneObject("Number", new(0, 0, -0.0005f)) { new BoneFollower { Figure = face, Bone = "body" } };
        clock.Add(number);
        var display = number.Add(new AlarmClockNumber
        {
            clock = face, dan = Digit("Digit", 0, OneDigit), fu1 = Digit("Tens", -HalfWidth, TwoDigits), fu2 = Digit("Units", HalfWidth, TwoDigits),
        });
        display.HideNow();          // until InitNumber shows one

        Figure Digit(string name, float x, float scale)
        {
            var digit = BoardItems.Kinds[Digits].Make(name);
            (digit.LocalPosition, digit.LocalScale) = (new(x, FaceBelowMiddle, 0), new(scale, scale, 1));
            number.Add(digit);
            return digit.Get<Figure>()!;
        }
    }

    public static FigureKind DigitFigure() => new()
    {
        ShownAt = 1,
        Looks = [.. Look.States("{0}", "board/digit-{0}", 0, 9)],
        Later = Enumerable.Range(0, 10).Select(static digit => $"board/digit-{digit}"),
        Moves =
        [[
            new Motion("still", 0), .. Enumerable.Range(0, 10).Select(static digit => Flips(digit, digit)),
            .. Enumerable.Range(1, 9).Select(static digit => Flips(digit, digit - 1)), Flips(0, 9), Flips(10, 9),
        ]],
    };

    /// <summary>Shows a number at once, also after <see cref="Hide"/> or a flight above the board.</summary>
    public void InitNumber(int number)
    {
        this.StopAction(HideTag);
        dan.Layer = fu1.Layer = fu2.Layer = clock.Layer;
        SetNumber(number);
    }

    public void SetNumber(int number)
    {
        CheckDigitActive(number);
        if (number <= 9)
        {
            Put(dan, number);
            return;
        }
        Put(fu1, number / 10);
        Put(fu2, number % 10);
    }

    public void PlayCountDownAnim(int fromNumber, int toNumber)
    {
        CheckDigitActive(toNumber);
        var (before, after) = (toNumber == 9 ? 10 : fromNumber % 10, toNumber % 10);
        if (toNumber <= 9)
        {
            Turn(dan, before, after);
            return;
        }
        Turn(fu1, fromNumber / 10, toNumber / 10);
        Turn(fu2, before, after);
    }

    public void CheckDigitActive(int number)
    {
        var isLong = number > 9;
        dan.Object.Active = !isLong;
        fu1.Object.Active = fu2.Object.Active = isLong;
    }

    public void Hide(float time)
    {
        this.StopAction(HideTag);
        if (time <= 0)
            HideNow();
        else
            this.RunAction(new TolmiraSequence(new TolmiraDelayTime(time), new TolmiraCallFunc(HideNow)) { Tag = HideTag });
    }

    public void PrepareForMask()
    {
        dan.Refresh();
        fu1.Refresh();
        fu2.Refresh();
    }

    void IAfterFrame.AfterFrame()
    {
        var now = clock.BoneScale("body").Y;
        if (now == size)
            return;
        size = now;
        Object.LocalScale = new(now, now, 1);
    }

    void HideNow() => dan.Object.Active = fu1.Object.Active = fu2.Object.Active = false;

    static void Put(Figure digit, int value)
    {
        digit.Clear();
        digit.Skin = DigitNames[value];
        digit.Rest();
    }

    static void Turn(Figure digit, int before, int after)
    {
        digit.Clear();
        digit.Skin = DigitNames[after];
        digit.Rest();
        digit.Play($"{before}_{after}");
    }

    /// <summary>The motion in which one digit of a counter gives way to the next. A digit that doesn't change stands still.</summary>
    static Motion Flips(int before, int after) => before == after
        ? new Motion($"{before}_{after}", 0.1f)
        : new Motion($"{before}_{after}", 0.3f).Scale("body", null, Motions.Smooth((0, 1), (0.12f, 0.05f), (0.22f, 1.15f), (0.3f, 1)))
            .Show("body", 0, $"board/digit-{before % 10}").Show("body", 0.12f, $"board/digit-{after}");

    static readonly string[] DigitNames = [.. Enumerable.Range(0, 10).Select(static digit => $"{digit}")];
}
