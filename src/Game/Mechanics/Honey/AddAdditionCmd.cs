namespace Tolmira;

/// <summary>Shows what was added under a piece, in the place of what lay there before.</summary>
/// <param name="replaced">The same one when it has grown.</param>
public class AddAdditionCmd(AdditionModel addition, AdditionModel? replaced) : BaseCommand
{
    public override void Start()
    {
        if (Engine.Instance.currGridView.Living is not { } board)
            return;
        var view = board.GetAddition(replaced);
        if (addition != replaced)
        {
            board.DestroyItem(view, true);
            board.AddItem(view = AssetUtility.CreateAddition(addition));
        }
        view.Living?.OnHPChange();
    }

    public override void Update(float deltaTime)
    {
        if (!isDone)
            Done();
    }
}
