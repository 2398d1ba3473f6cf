namespace TolmiraKit.Actions;

/// <summary>What the actions change in the looks of an object: visibility, opacity, tint and the size of its particles.</summary>
public static partial class TolmiraActionExtension
{
    public static bool getVisible(this SceneObject? target) => target.Exists && target.Get<Renderer>() is { Visible: true };

    public static void setVisible(this SceneObject? target, bool visible)
    {
        if (target.Exists && target.Get<Renderer>() is { } renderer)
            renderer.Visible = visible;
    }

    public static float getOpacity(this SceneObject? target) =>
        !target.Exists ? 0
        : target.Get<FadeGroup>() is { } group ? group.Alpha
        : target.Get<Image>() is { } image ? image.Color.A
        : target.Get<Renderer>() switch
        {
            WorldImage picture => picture.Color.A,
            { } renderer => renderer.Tint.A,
            null => 0,
        };

    public static float getOpacity(this Text? text) => text?.Color.A ?? 0;

    public static void setTextOpacity(this Text? text, float alpha)
    {
        if (text is not null)
            text.Color = text.Color with { A = alpha };
    }

    internal static void setTextOpacity(this SceneObject? target, float alpha) => target.Living?.Get<Text>().setTextOpacity(alpha);

    /// <summary>
    /// Sets the opacity of the object's fade group or, without one, of its image; an object with neither is changed together with its children.
    /// </summary>
    public static void setOpacity(this SceneObject? target, float alpha)
    {
        if (!target.Exists)
            return;
        if (target.Get<FadeGroup>() is { } group)
            group.Alpha = alpha;
        else if (target.Get<Image>() is { } image)
            image.Color = image.Color with { A = alpha };
        else
        {
            SetRendererAlpha(target, alpha);
            for (var i = 0; i < target.ChildCount; i++)
                target.Child(i).setOpacity(alpha);
        }
    }

    /// <summary>Makes all renderers of the tree clear. Fade groups and pictures of the interface stay as they are.</summary>
    public static void Hide(this SceneObject target)
    {
        SetRendererAlpha(target, 0);
        foreach (var child in target)
            child.Hide();
    }

    /// <summary>The tint of the object's picture, which multiplies with the picture's colour. All 0 when there is nothing to tint.</summary>
    public static Color getColor(this SceneObject? target) => target.Living?.Get<Renderer>()?.Tint ?? default;

    public static void setColor(this SceneObject? target, Color colour)
    {
        if (target.Exists && target.Get<Renderer>() is { } renderer)
            renderer.Tint = colour;
    }

    /// <summary>The largest size of the object's own particles, otherwise of the first child with a size above 0; −1 when there are none.</summary>
    public static float GetParticleStartSize(this SceneObject target)
    {
        if (target.Get<Particles>() is { } particles)
            return particles.Size.Max;
        for (var i = 0; i < target.ChildCount; i++)
            if (target.Child(i).GetParticleStartSize() is > 0 and var size)
                return size;
        return -1;
    }

    /// <summary>Gives the largest particles of the object this size; smaller ones keep their share of it.</summary>
    public static void SetParticleSize(this SceneObject target, float size)
    {
        if (target.Get<Particles>() is { } particles)
            particles.Size = particles.Size.Max > 0 ? particles.Size * (size / particles.Size.Max) : new(size, size);
        for (var i = 0; i < target.ChildCount; i++)
            target.Child(i).SetParticleSize(size);
    }

    static void SetRendererAlpha(SceneObject target, float alpha)
    {
        switch (target.Get<Renderer>())
        {
            case WorldImage picture: picture.Color = picture.Color with { A = alpha }; break;
            case { } renderer: renderer.Tint = renderer.Tint with { A = alpha }; break;
        }
    }
}
