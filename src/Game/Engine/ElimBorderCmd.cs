namespace Tolmira;

/// <summary>Shows that a wall was hit: it breaks or stands.</summary>
public class ElimBorderCmd(BorderModel border) : BaseCommand
{
    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        var gridView = Shown;
        if (border.CanRemove)
            gridView?.RemoveBorderView(border);
        else
            gridView?.GetBorderView(border)?.ShowAnim();
        Done();
    }
}
