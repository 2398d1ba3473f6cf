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

    /// <summary>How many of the counted items have reached the top bar.</summary>
    int numArrived;

    /// <summary>The number that the top bar shows: what is still wanted, and what is on its way there.</summary>
    public int numShown => Math.Max(0, numReq - numArrived);

    /// <summary>Whether something that has been counted still flies.</summary>
    public bool isArriving => numArrived < numElim;

    /// <summary>Whether the target asks for all that the boards hold, and for more when more appears during play.</summary>
    public bool isDynamic => conf.num == 0;

    public bool isComplete => numElim >= numReq;
    public string resource => conf.GetResourceURL();

    public int GetRemainNum() => Math.Max(0, numReq - numElim);

    public string GetRemain() => $"type:{type} Color:{color} Rest:{GetRemainNum()} Res:{resource}";

    /// <summary>Whether the top bar counts an item at once: cotton candy doesn't fly there.</summary>
    public bool UpdateTargetsInstantly() => type == ItemType.Element && subType == (int)ElementType.CottonCandy;

    /// <summary>Whether an item counts for the target.</summary>
    public bool EqualItem(ItemType type, int subType, ElementColor color) =>
        type == this.type && subType == this.subType && (type == ItemType.Collection || CountsAnyColor || color == this.color);

    public void AddNumReq(int num)
    {
        if (!isDynamic)
            return;
        Log.Write(LogKind.Info, "AddNumReq");
        var wasComplete = isComplete;
        numReq += num;
        TellIfMet(wasComplete);
        Publish(num);
    }

    public void AddNumElim(int num)
    {
        var wasComplete = isComplete;
        numElim += num;
        TellIfMet(wasComplete);
        if (!UpdateTargetsInstantly())
            return;
        numArrived = numElim;
        Publish(-num);
    }

    /// <summary>Notes that an item which was counted has reached the top bar, or can't be seen to fly there.</summary>
    public void Arrive()
    {
        if (!isArriving)
            return;
        numArrived++;
        Publish(-1, showAnim: true);
    }

    bool CountsAnyColor => ItemKinds.Of(type, subType) is ElementKind { AnyColour: true };

    void TellIfMet(bool wasComplete)
    {
        if (isComplete && !wasComplete)
            ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelTargetSatisfied), this, 0);
    }

    void Publish(int changeValue, bool showAnim = false) =>
        ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelTargets), new TargetModelChangeInfo(this, changeValue, showAnim), 0);
}

/// <summary>
/// What <see cref="ModelPropKey.LevelTargets"/> carries: a target that has changed, and whether an item has just arrived there, which is then shown.
/// </summary>
/// <param name="changeValue">Above 0 so many more are required; below 0 so many have been counted, or so many fewer are required.</param>
public record TargetModelChangeInfo(TargetModel targetModel, int changeValue, bool showAnim);

/// <summary>What <see cref="ModelPropKey.LevelTargetsInstantly"/> carries: where a collected item sets out in the world.</summary>
public record TargetModelInstantChangeInfo(Vector2 flySource);
