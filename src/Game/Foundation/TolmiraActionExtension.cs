#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace TolmiraKit.Actions;

public static class TolmiraActionExtension
{
    public static TolmiraActionState? RunAction(this SceneObject target, TolmiraAction action) => default!;
    public static TolmiraActionState? RunActions(this SceneObject target, params TolmiraFiniteTimeAction[] actions) => default!;
    public static void StopAction(this SceneObject target, int tag) { }
    public static void StopAction(this SceneObject target, TolmiraActionState? state) { }
    public static void StopAllActions(this SceneObject target) { }
    public static TolmiraActionState? GetActionState(this SceneObject target, int tag) => default!;
    public static void setOpacity(this SceneObject target, float alpha) { }
}
