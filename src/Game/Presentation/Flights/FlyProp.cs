using System.Numerics;

namespace Tolmira;

/// <summary>A reward's icon that can send a second one of itself to the corner where rewards are kept.</summary>
public class FlyProp : Component
{
    public required SystemAwardItem item;

    /// <summary>Makes what flies, looking like this icon.</summary>
    public required Func<SceneObject> copy;

    /// <summary>For a booster: which one.</summary>
    public StartPropType startPropType;

    /// <summary>Empty, and a time of 0: as for every reward of its kind.</summary>
    public string customCurve = "", customParticle = "";
    public float customFlyTime;

    /// <summary>Where its counter stands in the world, also when that moves meanwhile; without one it flies into the lower right corner.</summary>
    public Func<Vector3?>? target;

    /// <summary>What it grows or shrinks towards.</summary>
    public Vector2 targetScale = Vector2.One;

    /// <summary>Counts down the coins that have still to fly.</summary>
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
