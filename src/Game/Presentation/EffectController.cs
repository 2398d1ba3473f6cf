#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class EffectController : Component
{
    public static EffectController? Current { get; }
    public SceneObject uiEffectsHolder { get; set; } = default!;
    public SceneObject gridEffectsHolder { get; set; } = default!;
    public void DestroyEffect(SceneObject effect, float scale) { }
    public SceneObject? ShowEffectAndDestroy(string path, int row, int col, float delay, float duration, float scale, SceneObject? parent) => default!;
    public SceneObject? ShowEffectAndDestroy(string path, float x, float y, float delay, float duration, float scale, SceneObject? parent) => default!;
    public SceneObject? ShowEffectAndDestroy(string path, Vector3 position, float delay, float duration, float scale, SceneObject? parent, string? sortingLayer, float rotation) => default!;
}
