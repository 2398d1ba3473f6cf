using System.Numerics;

namespace Tolmira;

/// <summary>The plates of a table. One that has fallen doesn't come back.</summary>
public partial class ElementTable
{
    public enum PlateState { Still, ShakingAlive, WaitingToDrop, Droping, InVisible }

    /// <summary>
    /// Where the plates stand, from the back to the front: even ones on the right, odd ones on the left. They fall to the side on which they stand.
    /// </summary>
    static readonly Vector2[] Places = [.. Enumerable.Range(0, PLATE_COUNT).Select(static index =>
    {
        var (sin, cos) = MathF.SinCos(MathF.PI * (3 - index / 2 * 2) / 8);
        return new Vector2(0.5f + 0.56f * (index % 2 == 0 ? cos : -cos), 0.62f + 0.41f * sin);
    })];

    public sealed class Plate(ElementTable table, Figure anim, int index)
    {
        const float SHAKE_TIME = 0.9f, DROPING_TIME = 0.88f, InFront = -0.001f;

        float stateTime;

        public int Index => index;
        public PlateState State { get; private set; }
        public float WaitTimeToDie { get; set; }
        public bool Stands => State < PlateState.Droping;

        public void SetState(PlateState next)
        {
            (State, stateTime) = (next, 0);
            anim.Object.Active = next != PlateState.InVisible;
            if (Stands)
                anim.Object.LocalPosition = new(Places[index] / table.Object.LocalScale.X, InFront);
            switch (next)
            {
                case PlateState.Still:
                    ShowAnim("still", false);
                    break;
                case PlateState.ShakingAlive or PlateState.WaitingToDrop:
                    ShowAnim("shake", true);
                    break;
                case PlateState.Droping:
                    table.Board.Living?.SetBetweenItemTopAndEffect(anim.Object);
                    ShowAnim($"drop_{index}", false);
                    break;
            }
        }

        public void ShowAnim(string name, bool loop)
        {
            anim.Clear();
            anim.Rest();
            anim.Play(name, loop);
        }

        public void Update(float deltaTime)
        {
            stateTime += deltaTime;
            if (State == PlateState.WaitingToDrop && stateTime > WaitTimeToDie)
                SetState(PlateState.Droping);
            else if (State == PlateState.ShakingAlive && stateTime >= SHAKE_TIME)
                SetState(PlateState.Still);
            else if (State == PlateState.Droping && stateTime >= DROPING_TIME)
                SetState(PlateState.InVisible);
        }
    }
}
