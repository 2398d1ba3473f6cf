#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace TolmiraKit.Utils;

public static partial class TolmiraExtension
{
    public static void InitSpineAnim(this SceneObject go, string? skinName, string? animName, bool loop) { }
    public static void ShowSpineAnim(this SceneObject go, string animName, bool loop, float startTime) { }
    public static void SetSortingLayer(this SceneObject? target, string sName) { }
    public static void SetSortingOrder(this SceneObject? target, int order) { }
    public static void SetAlpha(this SceneObject go, float alpha) { }
    public static void PlayParticle(this SceneObject? target) { }
    public static void StopParticle(this SceneObject target) { }
}
