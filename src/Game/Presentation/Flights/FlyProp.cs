using System.Numerics;

namespace Tolmira;

/// <summary>A reward's icon, which can send a copy of itself to the place where such rewards are kept.</summary>
public class FlyProp : Component
{
    public required SystemAwardItem item;

    /// <summary>Makes the copy that flies, which looks like the icon.</summary>
    public required Func<SceneObject> copy;

    /// <summary>A start booster that takes the place of the reward's own; None changes nothing.</summary>
    public StartPropType startPropType;

    /// <summary>The reward's own curve, particles and time of flight; empty or 0 stands for those of its kind.</summary>
    public string customCurve = "", customParticle = "";
    public float customFlyTime;

    /// <summary>
    /// Answers where the reward's counter stands in the world, also while it moves. Null lets the reward fly into the lower right corner.
    /// </summary>
    public Func<Vector3?>? target;

    /// <summary>The size to which the copy grows or shrinks on its way.</summary>
    public Vector2 targetScale = Vector2.One;

    /// <summary>The number on the icon, which counts down the coins that have still to fly.</summary>
    public Text? labelCoinReward;

    protected override void WhenCreated()
    {
        if (item.type == SystemItemType.StartProp && startPropType != StartPropType.None)
            item.subType = startPropType;
    }

    public void Fly(Action? flyItemGenerateOver, Action? flyOver, string particlePath) =>
        FlyPropsManager.Current.Fly(this, flyItemGenerateOver, flyOver, particlePath);

    public virtual void Fly(Action? flyItemGenerateOver, Action? flyOver) => Fly(flyItemGenerateOver, flyOver, "");
    public virtual void Fly() => Fly(null, null);
}
