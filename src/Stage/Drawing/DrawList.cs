using System.Numerics;

namespace Tolmira.Stage;

/// <summary>
/// What the picture shows, back to front. One walk through the active tree finds it, with what fades and cuts it,
/// and one sort puts it in order. A canvas takes its place among the renderers as a whole; inside it the tree's order holds.
/// </summary>
sealed class DrawList(RunningStage stage)
{
    struct Entry : IComparable<Entry>
    {
        public int Layer, Order;
        public double Depth;                // larger is farther away
        public long Serial;                 // of the renderer, or of the canvas it is drawn with
        public int Step;                    // number in the walk through the tree
        public Drawable Drawable;
        public float Alpha;
        public Tone? Tone;
        public Rect Window;

        public readonly int CompareTo(Entry other)
        {
            if (Layer != other.Layer) return Layer.CompareTo(other.Layer);
            if (Order != other.Order) return Order.CompareTo(other.Order);
            if (Depth != other.Depth) return other.Depth.CompareTo(Depth);
            return Serial != other.Serial ? Serial.CompareTo(other.Serial) : Step.CompareTo(other.Step);
        }
    }

    /// <summary>The opacity, tone, mask and canvas that hold for everything at and below an object.</summary>
    struct Above
    {
        public float Alpha;
        public Tone? Tone;
        public Rect Window;
        public Canvas? Canvas;
        public int CanvasLayer;
        public double CanvasDepth;
    }

    Entry[] entries = new Entry[256];
    Matrix3x2 view;
    int count;

    public void Collect()
    {
        view = Camera.View(Camera.Main);
        if (count > 0) Array.Clear(entries, 0, count);
        count = 0;
        var above = new Above { Alpha = 1, Window = new(0, 0, Screen.Size.X, Screen.Size.Y) };
        foreach (var root in stage.SceneRoots) Walk(root, above);
        foreach (var root in stage.KeptRoots) Walk(root, above);
        entries.AsSpan(0, count).Sort();
    }

    public void Draw(Brush brush)
    {
        brush.Begin();
        brush.View = view;
        for (var i = 0; i < count; i++)
        {
            ref readonly var entry = ref entries[i];
            if (!entry.Drawable.Shows) continue;
            brush.Axes = entry.Drawable.Object.Axes * view;
            brush.Alpha = entry.Alpha;
            brush.Tone = entry.Tone;
            brush.Window = entry.Window;
            brush.Blend = entry.Drawable.Material?.Blend ?? Blend.Normal;
            entry.Drawable.Draw(brush);
        }
    }

    public List<Drawable> Shown()
    {
        var shown = new List<Drawable>();
        for (var i = 0; i < count; i++)
            if (entries[i].Drawable.Shows && entries[i].Alpha > 0) shown.Add(entries[i].Drawable);
        return shown;
    }

    /// <summary>The graphic drawn last at that point of the picture among those that catch the pointer.</summary>
    public Graphic? CatcherAt(Vector2 point)
    {
        for (var i = count - 1; i >= 0; i--)
            if (entries[i].Drawable is Graphic { Catches: true } graphic && entries[i].Window.Contains(point)
                && Matrix3x2.Invert(graphic.Object.Axes * view, out var toLocal) && graphic.Area.Contains(Vector2.Transform(point, toLocal))) return graphic;
        return null;
    }

    void Walk(SceneObject it, Above above)
    {
        if (!it.ActiveInScene) return;
        foreach (var component in it.Components)
            switch (component)
            {
                case Canvas canvas when above.Canvas == null || canvas.Layer != null:
                    above.Canvas = canvas;
                    above.CanvasLayer = Layers.IndexOf(canvas.Layer);
                    above.CanvasDepth = it.Depth;
                    break;
                case FadeGroup group: above.Alpha *= group.Alpha; break;
                case Tone { Works: true } tone: above.Tone = tone; break;
                case Mask { Enabled: true } mask: above.Window = above.Window.Common(mask.InWorld.In(view)); break;
            }
        if (above.Window.Width <= 0 || above.Window.Height <= 0) return;
        foreach (var component in it.Components)
            if (component is Drawable { Visible: true } drawable) Add(drawable, it, above);
        for (var i = 0; i < it.ChildCount; i++) Walk(it.Child(i), above);
    }

    void Add(Drawable drawable, SceneObject it, in Above above)
    {
        if (count == entries.Length) Array.Resize(ref entries, count * 2);
        ref var entry = ref entries[count];
        entry.Drawable = drawable;
        entry.Alpha = above.Alpha;
        entry.Tone = above.Tone;
        entry.Window = above.Window;
        entry.Step = count++;
        if (above.Canvas is { } canvas && drawable is not Renderer { Layer: not null })
        {
            entry.Layer = above.CanvasLayer;
            entry.Order = canvas.Order;
            entry.Depth = above.CanvasDepth;
            entry.Serial = canvas.Serial;
        }
        else if (drawable is Renderer renderer)
        {
            entry.Layer = renderer.LayerIndex;
            entry.Order = renderer.Order;
            entry.Depth = it.Depth;
            entry.Serial = renderer.Serial;
        }
    }
}
