namespace Tolmira;

/// <summary>The roll that runs ahead of the carpet.</summary>
public class RedCarpetMove : Component
{
    const float AppearTime = 0.12f, FadeTime = 0.1f;

    protected override void WhenEnabled()
    {
        Object.GetBelow<Figure>()!.Play("go", true);
        Object.SetAlpha(0);
        Object.RunActions(new TolmiraFadeIn(AppearTime));
    }

    public void FadeAway() => Object.RunActions(new TolmiraFadeOut(FadeTime), new TolmiraDestroy(0));
}
