#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class ConveyorMoveCmd : BaseCommand
{
    public const float CONVEYOR_MOVE_START_DELAY = 0.7f;
    protected ConveyorMoveCmd() { }
    public ConveyorMoveCmd(List<ConveyorBelt> activeBelts) { }
    public override void Update(float deltaTime) => Done();     // nothing to play yet
}
