namespace Tolmira;

/// <summary>Startled mice run to the next box.</summary>
public partial class Engine
{
    readonly MiceHelper _miceHelper = new();

    public void StartMouseMoveCmd(MouseModel mouse) =>
        Begin(mouse.toCell == mouse.fromCell ? new MouseMoveBackCmd(mouse, _miceHelper) : new MouseMoveCmd(mouse, _miceHelper));
}
