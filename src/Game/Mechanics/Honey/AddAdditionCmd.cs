namespace Tolmira;

/// <summary>Shows what was added under a piece, in the place of what lay there before.</summary>
/// <param name="replaced">The same one when it has grown.</param>
public class AddAdditionCmd(AdditionModel addition, AdditionModel? replaced) : BaseCommand
{
    public override void Start()
    {
        var view = Shown?.GetAddition(replaced);
        if (addition != replaced && Shown is { } board)
        {
            board.DestroyItem(view);
            board.AddItem(view = AssetUtility.CreateAddition(addition));
        }
        view.Living?.OnHPChange();
        Done();
    }
}
