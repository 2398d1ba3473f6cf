namespace TolmiraKit.Actions;

/// <summary>Does nothing; takes the second place in a sequence or spawn of a single action.</summary>
public class TolmiraExtraAction : TolmiraFiniteTimeAction
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraExtraActionState(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraExtraAction();

    public class TolmiraExtraActionState(TolmiraExtraAction action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
    {
        public override void Step(float dt) { }
    }
}
