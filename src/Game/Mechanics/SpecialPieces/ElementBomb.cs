using System.Numerics;

namespace Tolmira;

/// <summary>The view of a special piece. Only a cross bomb sparkles.</summary>
public class ElementBomb : Element
{
    public override void PostInitView()
    {
        if (element is { } bomb && !Bomb.IsBig(bomb))
            ShowSparkle(bomb.isCrossBomb);
    }

    /// <summary>Adds the sparkle of a cross bomb and the two objects that can hold it: it shows only below the second one.</summary>
    public static void AddSparkles(SceneObject bomb)
    {
        bomb.Add(new SceneObject("Others") { new SceneObject("Sparkle") { new SceneObject("Stars") { new Particles
        {
            Sprite = Assets.Sprite("effects/sparkle-small"),
            Loops = true,
            PerSecond = 2.5f,
            Radius = 0.8f,
            Life = new(0.5f, 0.9f),
            Size = new(0.3f, 0.7f),
            SizeOverLife = Motions.Smooth((0, 0), (0.4f, 1), (1, 0)),
        } } } });
        bomb.Add(new SceneObject("Cross"));
    }

    /// <summary>Shows the sparkle for a cross bomb and hides it for others, wherever the last use of the pooled figure has left it.</summary>
    void ShowSparkle(bool shows)
    {
        if (pooledObj is not { } figure)
            return;
        var kept = shows && figure.ChildCount > 1 ? figure.Child(1) : null;
        var sparkle = figure.SelectMany(static child => child).FirstOrDefault();
        foreach (var child in figure)
            child.Active = child == kept;
        if (kept is null || sparkle is null)
            return;
        kept.Add(sparkle);
        (sparkle.LocalPosition, sparkle.LocalAngles, sparkle.LocalScale) = (default, default, Vector3.One);
        if (sparkle.ChildCount > 0)
            sparkle.Child(0).Get<Particles>()?.Play();
    }
}
