#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public abstract class Graphic : Drawable { public Color Color { get; set; } = new(1, 1, 1); public bool Catches { get; set; } = true; }

public sealed class Image : Graphic { public Sprite? Sprite { get; set; } public float Fill { get; set; } = 1; public void NativeSize() { } }

public enum Align { Left, Center, Right }

public sealed class Text : Graphic { public string Value { get; set; } = ""; public Font? Font { get; set; } public float Size { get; set; } = 40; public Align Align { get; set; } = Align.Center; public Color? Outline { get; set; } }
