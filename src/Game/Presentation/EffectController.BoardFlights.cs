#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class EffectController
{
    public float PopcornFlyCurve(Vector2 startPos, GridPosition end) => default!;
    public float PlayTriggerFlyAnim(ElementModel elementModel, GridPosition endPos) => default!;
    public void UmbrellaSideElimParticleFly(Vector2 start, Vector2 end, ElementColor color) { }
    public static void TrailRendererBugFix(SceneObject? effectObj) { }
}
