#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class EffectController
{
    public void ItemFlyToTargetByAnimCurve(SceneObject item, int targetIndex, bool moves, float destroyDelay, int curveIndex, Action? callBack, bool inform, bool poolDestory) { }
    public void ExitElementFlyToTargetByCurve(SceneObject item, int targetIndex, float destroyDelay, bool inform) { }
    public void ItemFlyToTarget(SceneObject item, int targetIndex, SceneObject parent, float scaleRate) { }
    public void CollectionFlyToTargetByAnimCurve(SceneObject obj, int targetIndex, bool onPropChanged, bool scale, float delayTime, CollectionType colType, bool poolDestroy) { }
}
