namespace Tolmira;

/// <summary>Shows that a wall was hit: it breaks or stands.</summary>
public class ElimBorderCmd(BorderModel border) : BaseCommand
{
    protected override IEnumerator<float> Play()
    {
        yield return 0;
        if (border.CanRemove)
            Shown?.RemoveBorderView(border, destory: true);
        else
            Shown?.GetBorderView(border)?.ShowAnim("still", false, 0);
    }
}
