namespace Tolmira;

/// <summary>Shows what was added under a piece.</summary>
public class AddAdditionCmd(AdditionModel addition) : BaseCommand
{
    public override void Start()
    {
        if (Shown is { } board)
        {
            var view = AssetUtility.CreateAddition(addition);
            board.AddItem(view);
            view.OnHPChange();
        }
    }
}
