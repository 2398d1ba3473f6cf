using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A fault with its whole trace, over everything. Under --dev each exception is shown in one.</summary>
public sealed class ErrorBox : Component
{
    const float Width = 1400, Height = 640;

    static readonly StageLocal<ErrorBox?> current = new();

    ScrollView scrollText = null!;
    Text textError = null!;

    public static ErrorBox? Current => current.Value.Living;

    public static SceneObject Layout()
    {
        var box = new ErrorBox { scrollText = new ScrollView { Vertical = true } };
        return Layer("Error box",
            Panel("Fault", Width + 160, Height + 240,
                Well("View", Width + 60, Height + 60,
                    Box("Window", Width, Height,
                        Words("", 24, width: Width, align: Align.Left).Take(out box.textError)).With(new Mask())).With(box.scrollText).At(0, -30),
                Words("Something went wrong", 40).At(Top, 0, -75),
                CloseButton(box.Hide))).With(new Canvas { Layer = "UILoading", Order = 30 }).With(box);
    }

    protected override void WhenCreated()
    {
        if (Current.Exists)
            Object.Destroy();
        else
            current.Value = this;
        scrollText.Content = textError.Object.Get<LayoutRect>();
    }

    public void Show(string error)
    {
        textError.Value = error;
        var content = scrollText.Content!;
        content.SizeOffset = new(Width, Math.Max(Height, textError.Needs.Y + 40));
        content.Anchored = new(0, (Height - content.Size.Y) / 2);           // its first line is at the top
    }

    public void Hide()
    {
        current.Value = null;
        Object.Destroy();
    }
}

/// <summary>Shows exceptions a frame later: whatever threw has to be finished first.</summary>
public sealed class ErrorWatch : Component, IEveryFrame
{
    string? fault;

    protected override void WhenEnabled() => Log.Written += Hear;
    protected override void WhenDisabled() => Log.Written -= Hear;

    void Hear(LogKind kind, string text, string trace)
    {
        if (kind == LogKind.Exception)
            fault ??= $"{text}\n{trace}";                       // what follows from the first one is in the log
    }

    public void EveryFrame()
    {
        if (fault is null)
            return;
        var error = fault;
        fault = null;
        (ErrorBox.Current ?? SceneObject.Build(ErrorBox.Layout).Get<ErrorBox>()!).Show(error);
    }
}
