using System.Numerics;

namespace Tolmira;

/// <summary>Turns a sign for as long as it is seen.</summary>
public class UIRotateLoading : Component, IEveryFrame
{
    public SceneObject loadingView = null!;

    /// <summary>The speed at which the sign turns, in degrees a second, clockwise.</summary>
    public Vector3 loadingRotateSpeed = new(0, 0, 360);

    public void EveryFrame()
    {
        if (loadingView is { ActiveInScene: true })
            loadingView.LocalAngles -= loadingRotateSpeed * Clock.Delta;
    }
}

/// <summary>Turns its object, in step with all others of this kind in the scene.</summary>
public class IconLoading : Component, IEveryFrame
{
    /// <summary>The speed at which the object turns, in degrees a second, clockwise.</summary>
    public float speed = 360;

    public void EveryFrame() => Object.LocalAngles = new(0, 0, -speed * Clock.SceneNow);
}

/// <summary>Lets dots come one by one after a text, and go again.</summary>
public class TextAddStringCycleEffect : Component, IEveryFrame
{
    public Text? text;
    public string perAddText = ".";
    public float perAddTimeLength = 0.3f;
    public int addMaxPoint = 3;

    string? baseText;
    float currAddTimeCount;
    int currAddCount;

    protected override void WhenCreated()
    {
        text ??= Object.Get<Text>();
        baseText ??= text?.Value;
    }

    public void SetBaseText(string baseText)
    {
        this.baseText = baseText;
        (currAddTimeCount, currAddCount) = (0, 0);
        Show();
    }

    public void EveryFrame()
    {
        if (!text.Exists || addMaxPoint < 1 || perAddTimeLength <= 0 || perAddText.Length == 0 || (currAddTimeCount += Clock.Delta) < perAddTimeLength)
            return;
        currAddTimeCount = 0;
        currAddCount = (currAddCount + 1) % (addMaxPoint + 1);
        Show();
    }

    void Show() => text?.Value = baseText + string.Concat(Enumerable.Repeat(perAddText, currAddCount));
}
