using System.Numerics;

namespace Tolmira;

/// <summary>Targets that sway and tick on the top bar as they do on the board. All others are pictures there.</summary>
public static class LivingTargets
{
    public static TargetTypeElement KindOf(TargetModel target) =>
        target.type == ItemType.Addition ? TargetTypeElement.Tile : FigureOf(target)?.Figure ?? default;

    static (TargetTypeElement Figure, string? Skin)? FigureOf(TargetModel target) =>
        target.type != ItemType.Collection ? ItemKinds.Of(target.type, target.subType)?.Target : (CollectionType)target.subType switch
        {
            CollectionType.Antique => (TargetTypeElement.Antique, null),
            CollectionType.ToyUnicorn => (TargetTypeElement.Envelope, null),
            CollectionType.Mice => (TargetTypeElement.Mice, null),
            _ => null,
        };

    /// <summary>Makes the figure of a target that moves; null for one that stays a picture.</summary>
    public static SceneObject? Create(TargetModel target, SceneObject place, float size)
    {
        if (FigureOf(target) is not { } it)
            return null;
        var made = AssetUtility.CreateTargetSpine(it.Figure);
        place.Add(made);
        made.LocalPosition = default;
        if (made.GetBelow<Figure>(inactive: true) is not { } figure)
        {
            made.Get<LayoutRect>()?.SizeOffset = new(size);
            return made;
        }
        if (it.Skin is not null)
            figure.Skin = it.Skin;
        figure.Play("still", loops: true);
        figure.Refresh();
        Fit(made, figure.Bounds, place, size * Growth(it.Figure));
        return made;
    }

    /// <summary>How much larger a figure is shown because it fills little of its picture.</summary>
    static float Growth(TargetTypeElement kind) => kind switch { TargetTypeElement.Umbrella => 1.5f, TargetTypeElement.Antique => 1.35f, _ => 1 };

    /// <summary>Centres a figure in its place, and makes it as large as all others.</summary>
    static void Fit(SceneObject made, Rect bounds, SceneObject place, float size)
    {
        var low = place.ToLocal(new(bounds.X, bounds.Y, 0));
        var high = place.ToLocal(new(bounds.X + bounds.Width, bounds.Y + bounds.Height, 0));
        var scale = size / Math.Max(high.X - low.X, high.Y - low.Y);
        if (!float.IsFinite(scale))
            return;
        made.LocalScale = new(scale, scale, 1);
        made.LocalPosition = (low + high) * -0.5f * scale * new Vector3(1, 1, 0);
    }
}
