namespace Tolmira;

/// <summary>The marker at one end of a teleporter; that of the entrance is upside down.</summary>
public class PortalView : Component
{
    const float Size = 0.8f;

    public required CellModel model { get; init; }

    protected override void WhenCreated() => OnDirectionChange();

    public void OnDirectionChange() => Object.LocalScale = new(Size, model.isInTeleporter ? -Size : Size, 1);
}
