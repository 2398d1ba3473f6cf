#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public enum ControlState { Normal, Over, Pressed, Disabled }

public abstract class Control : Component { public bool Interactable { get; set; } = true; protected internal virtual void ShowState(ControlState state, bool instant) { } }

public class Button : Control { public event Action? Clicked; public void Click() { } }

public sealed class ScrollView : Component { public LayoutRect? Content { get; set; } public bool Horizontal { get; set; } public bool Vertical { get; set; } }
