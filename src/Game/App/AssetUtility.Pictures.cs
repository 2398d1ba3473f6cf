#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public static partial class AssetUtility
{
    public static Sprite? CreateBoosterImage(string name, bool check = true) => default!;
    public static Sprite? CreateRequireImage(string name, bool check = true) => default!;
    public static Sprite? CreateIconTaskImage(string name, bool check = true) => default!;
    public static Sprite? CreateIconImage(string name, string? defaultName) => default!;
    public static Sprite? CreateStartPropImage(StartPropType type) => default!;
    public static SceneObject CreateTargetSpine(TargetTypeElement kind) => default!;
    public static CurveTemplate CreateCurveTemplate(string name) => default!;
    public static SceneObject CreateUsePropAnim(string name, string animName) => default!;
    public static SceneObject? CreateCharacterSkeletonGraphic(string id) => default!;
}
