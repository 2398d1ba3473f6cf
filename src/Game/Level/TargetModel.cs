using System.Numerics;

namespace Tolmira;

/// <summary>The progress of one target.</summary>
public class TargetModel(TargetConfig? conf = null)
{
    readonly TargetConfig conf = conf ?? new();

    public ItemType type => conf.type;
    public int subType => conf.subType;
    public ElementColor color => conf.color;

    public int numReq { get; private set; } = conf?.num ?? 0;

    /// <summary>What has been counted so far; it may pass what is required.</summary>
    public int numElim { get; private set; }

    /// <summary>Counts what the boards hold, and follows what appears and leaves during play.</summary>
    public bool isDynamic => conf.num == 0;

    public bool isComplete => numElim >= numReq;
    public string resource => conf.GetResourceURL();

    public int GetRemainNum() => Math.Max(0, numReq - numElim);

    public string GetRemain() => $"type:{type} Color:{color} Rest:{GetRemainNum()} Res:{resource}";

    /// <summary>Cotton candy has no flight to the target that could bring the news.</summary>
    public bool UpdateTargetsInstantly() => type == ItemType.Element && subType == (int)ElementType.CottonCandy;

    /// <summary>Whether an item counts for the target.</summary>
    public bool EqualItem(ItemType type, int subType, ElementColor color) =>
        type == this.type && subType == this.subType && (type == ItemType.Collection || CountsAnyColor || color == this.color);

    public void AddNumReq(int num)
    {
        if (!isDynamic)
            return;
        numReq += num;
        Publish(num);
    }

    public void AddNumElim(int num)
    {
        numElim += num;
        if (UpdateTargetsInstantly())
            Publish(-num);
    }

    /// <summary>An item was counted that does not fly here: nothing else would tell of it.</summary>
    public void ReportCounted()
    {
        if (!UpdateTargetsInstantly())
            Publish(-1, showAnim: true);
    }

    bool CountsAnyColor => ItemKinds.Of(type, subType) is ElementKind { AnyColour: true };

    void Publish(int change, bool showAnim = false) => ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelTargets), new TargetModelChangeInfo(this, change, showAnim), 0);
}

/// <summary>
/// What <see cref="ModelPropKey.LevelTargets"/> carries: more is required, or, below 0, so much was counted. Items that
/// arrive at the target show an animation there.
/// </summary>
public record TargetModelChangeInfo(TargetModel targetModel, int changeValue, bool showAnim);

/// <summary>What <see cref="ModelPropKey.LevelTargetsInstantly"/> carries: where a collected item sets out in the world.</summary>
public record TargetModelInstantChangeInfo(Vector2 flySource);
