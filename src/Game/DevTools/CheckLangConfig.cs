using System.Numerics;

namespace Tolmira;

/// <summary>Makes texts vanish that stick out of what they stand on, so that nobody overlooks them. F5 under --dev switches it.</summary>
public sealed class CheckLangConfig : Component, IEveryFrame
{
    const float checkMultiLangAutoGapTime = 1;          // real seconds
    const float SmallestLetters = 0.5f;                 // as a share of their size; smaller ones can't be read
    const float Tolerance = 2;

    float passed;

    public static void Toggle()
    {
        if (Scenes.Find<CheckLangConfig>() is { } check)
            check.Object.Destroy();
        else
            new SceneObject("Text check").Add(new CheckLangConfig());
    }

    public void EveryFrame()
    {
        passed += Clock.RealDelta;
        if (passed < checkMultiLangAutoGapTime)
            return;
        passed = 0;
        foreach (var text in TooLong())
            text.Color = new(0, 0, 0, 0);
    }

    public static List<Text> TooLong() => Scenes.FindAll<Text>().FindAll(static text => text is { Value.Length: > 0, Color.A: > 0 } && !Fits(text));

    static bool Fits(Text text)
    {
        var (needs, own) = (text.Needs, text.Object.Get<LayoutRect>()!.Size.X);
        if (text.Shrinks)
            return needs.X * SmallestLetters <= own + Tolerance;
        for (var holder = text.Object.Parent; holder.Exists; holder = holder.Parent)
        {
            if (holder.Get<Image>() is not { Color.A: > 0 } || holder.Get<LayoutRect>() is not { } rect)
                continue;
            Vector3 middle = holder.ToLocal(text.Object.Position), corner = holder.ToLocal(text.Object.ToWorld(new(needs / 2, 0)));
            var half = rect.Size / 2;
            var from = Vector2.Abs(new Vector2(middle.X, middle.Y) + rect.Size * (rect.Pivot - new Vector2(0.5f)));
            if (from.X > half.X || from.Y > half.Y)
                continue;                                   // it stands beside this one, on something larger
            var room = half - from + new Vector2(Tolerance);
            return Math.Abs(corner.X - middle.X) <= room.X && Math.Abs(corner.Y - middle.Y) <= room.Y;
        }
        return true;
    }
}
