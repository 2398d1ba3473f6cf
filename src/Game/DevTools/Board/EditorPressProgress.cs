using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A bar that grows over a place that is pressed for long, until the press counts.</summary>
public sealed class EditorPressProgress : Component
{
    const float Width = 120, Height = 40, Above = 60;

    static readonly StageLocal<EditorPressProgress?> current = new();

    Image bar = null!;

    public static EditorPressProgress? Current => current.Value.Living;

    public static SceneObject Layout()
    {
        var progress = new EditorPressProgress();
        return Box("Press", Width, Height, Bar(Width, Height, out progress.bar)).With(progress);
    }

    protected override void WhenCreated()
    {
        current.Value = this;
        Hide();
    }

    /// <summary>Shows the bar over a place, in pixels of the picture.</summary>
    public void Show(Vector2 screenPos)
    {
        Object.At(BottomLeft, screenPos.X, screenPos.Y + Above);
        UpdatePrograss(0);
        Object.Active = true;
    }

    public void UpdatePrograss(float progress) => bar.Fill = progress;

    public void Hide() => Object.Active = false;
}
