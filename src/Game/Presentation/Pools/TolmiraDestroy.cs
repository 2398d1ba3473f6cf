using Tolmira;

namespace TolmiraKit.Actions;

/// <summary>Gives the object back to its pool after some time; what has no pool is destroyed.</summary>
public class TolmiraDestroy(float delayTime) : TolmiraActionInstant
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraCallFuncState(this, target, GiveBack);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraDestroy(delayTime);

    void GiveBack(SceneObject? target)
    {
        if (target.Exists)
            ObjectPool.PoolDestroy(target, delayTime);
    }
}
