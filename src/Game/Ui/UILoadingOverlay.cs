namespace Tolmira;

/// <summary>Lies over everything while the game loads: shows nothing, and lets no press through.</summary>
public class UILoadingOverlay : Component
{
    protected override void WhenCreated()
    {
        Object.Add(new Canvas { Layer = "UILoading" });
        Object.Add(new TolmiraGraphicRaycaster());
        Object.Add(new Image { Color = default });
    }
}
