#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public static class Ease { public static float Linear(float t) => throw new NotImplementedException(); public static float OutQuad(float t) => throw new NotImplementedException(); public static float InBack(float t) => throw new NotImplementedException(); public static float OutBack(float t) => throw new NotImplementedException(); }

public sealed class Tween
{
    public static Tween Run(SceneObject owner, float seconds, Action<float> apply) => throw new NotImplementedException(); public static void StopAll(SceneObject owner) { }
    public Tween With(Func<float, float> ease) => throw new NotImplementedException(); public Tween After(float seconds) => throw new NotImplementedException(); public Tween ThereAndBack(bool forever = false) => throw new NotImplementedException();
    public Tween Then(Action done) => throw new NotImplementedException(); public void Stop() { }
}

public static class Tweens
{
    public static Tween ScaleTo(this SceneObject it, Vector3 to, float seconds) => throw new NotImplementedException(); public static Tween MoveTo(this SceneObject it, Vector3 local, float seconds) => throw new NotImplementedException();
    public static Tween AnchorTo(this LayoutRect it, Vector2 to, float seconds) => throw new NotImplementedException(); public static Tween SizeTo(this LayoutRect it, Vector2 offset, float seconds) => throw new NotImplementedException();
    public static Tween FadeTo(this FadeGroup it, float alpha, float seconds) => throw new NotImplementedException(); public static Tween FadeTo(this WorldImage it, float alpha, float seconds) => throw new NotImplementedException();
    public static Tween FillTo(this Image it, float fill, float seconds) => throw new NotImplementedException();
}
