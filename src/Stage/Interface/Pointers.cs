#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public sealed class PointerListener : Component { public event Action<SceneObject>? Down; public event Action<SceneObject>? Up; public event Action<SceneObject>? Clicked; }

[Flags] public enum PointerNews { Down = 1, Up = 2, Click = 4, DragStart = 8, Drag = 16, DragEnd = 32, Drop = 64, Enter = 128, Exit = 256 }

public interface IPointerTarget { PointerNews Wants { get; } void On(PointerNews news, Pointer pointer); }

public sealed class Pointer
{
    public int Finger { get; } public Vector2 Position { get; } public Vector2 PressPosition { get; } public SceneObject? Under { get; } public SceneObject? Pressed { get; }
    public SceneObject? DragTarget { get; } public bool Dragging { get; } public bool MayClick { get; } public int ClickCount { get; } public float ClickTime { get; }
}

public class PointerModule : Component { public static bool IsOver(int finger) => throw new NotImplementedException(); protected virtual bool Serves(Touch touch) => true; protected virtual bool LetsClick(SceneObject pressed) => true; }
