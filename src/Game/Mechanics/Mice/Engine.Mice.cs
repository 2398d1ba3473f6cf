namespace Tolmira;

/// <summary>Startled mice run to the next box.</summary>
public partial class Engine
{
    readonly MiceHelper miceHelper = new();

    public void StartMouseMoveCmd(MouseModel mouse) =>
        Begin(mouse.toCell == mouse.fromCell ? new MouseMoveBackCmd(mouse, miceHelper) : new MouseMoveCmd(mouse, miceHelper));
}
