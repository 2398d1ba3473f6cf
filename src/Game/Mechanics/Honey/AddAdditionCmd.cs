namespace Tolmira;

/// <summary>Shows what was added under a piece.</summary>
/// <param name="oldAddition">What lay there before: the addition itself when it has grown, null for a bare floor.</param>
public class AddAdditionCmd(AdditionModel addition, AdditionModel? oldAddition) : BaseCommand
{
    public override void Start()
    {
        if (Shown is not { } board)
            return;
        if (addition != oldAddition)
        {
            board.DestroyItem(board.GetAddition(oldAddition));
            board.AddItem(AssetUtility.CreateAddition(addition));
        }
        board.GetAddition(addition)?.OnHPChange();
    }
}
