using System.Numerics;

namespace TolmiraKit.Actions;

// All but TolmiraRemoveSelf act at once when they are run on their own: before the call returns.

/// <summary>Switches the renderer on.</summary>
public class TolmiraShow : TolmiraActionInstant
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        target.setVisible(true);
        return base.StartAction(target);
    }

    public override TolmiraFiniteTimeAction Reverse() => new TolmiraHide();
}

/// <summary>Makes the tint transparent. The renderer stays on, so <see cref="TolmiraShow"/> alone does not bring the object back.</summary>
public class TolmiraHide : TolmiraActionInstant
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        target.setColor(target.getColor() with { A = 0 });
        return base.StartAction(target);
    }

    public override TolmiraFiniteTimeAction Reverse() => new TolmiraShow();
}

public class TolmiraToggleVisibility : TolmiraActionInstant
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        target.setVisible(!target.getVisible());
        return base.StartAction(target);
    }
}

/// <summary>Puts the object at a position, in the world or seen from its parent.</summary>
public class TolmiraPlace(Vector3 position, bool isWorld) : TolmiraActionInstant
{
    public Vector3 Position { get; } = position;

    public TolmiraPlace(int posX, int posY, int posZ) : this(new(posX, posY, posZ), false) { }

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        if (isWorld)
            target.Position = Position;
        else
            target.LocalPosition = Position;
        return base.StartAction(target);
    }
}

/// <summary>Destroys the object.</summary>
public class TolmiraRemoveSelf(bool isNeedCleanUp = true) : TolmiraActionInstant
{
    public bool IsNeedCleanUp { get; } = isNeedCleanUp;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraCallFuncState(this, target, it => it.Living?.Destroy());
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraRemoveSelf(IsNeedCleanUp);
}
