namespace Tolmira;

/// <summary>The view of an umbrella. Its panels have to be shown again whenever the figure is set to rest, which hides them.</summary>
public class ElementUmbrella : Element
{
    const float AffectedTime = 0.867f;

    ElementUmbrellaView panels = null!;
    bool isShaken;

    public override void InitView()
    {
        base.InitView();
        panels = new(anim, element!.subType);
        isShaken = false;
    }

    public override void PostInitView()
    {
        panels.Reset(true);
        ShowPanels();
    }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime)
    {
        base.UpdateAnimSkin(animName, loop, startTime);
        ShowPanels();
    }

    public override void ShowStillAnim()
    {
        base.ShowStillAnim();
        ShowPanels();
    }

    public override void ShowClickAnim()
    {
        if (IsPlaying("still"))
            ShowAnim("click", setUpPose: false);
    }

    /// <summary>Only shakes the umbrella, which is too heavy to jump.</summary>
    public override void ShowJump(bool toLeft, float heightScale)
    {
        if (!childNode.Exists || isShaken)
            return;
        isShaken = true;
        PlayAffectedAni();
        this.RunActions(new TolmiraDelayTime(AffectedTime), new TolmiraCallFunc(() =>
        {
            if (IsPlaying("affected"))
                ShowStillAnim();
            isShaken = false;
        }));
    }

    protected override void Show(Hit hit)
    {
        base.Show(hit);
        ShowPanels();
        panels.ShowColor(element!.umbrellaColorsGot.Skip(element.umbrellaColorsNum));
    }

    void ShowPanels() => panels.UpdateView(element!.umbrellaColorsGot, element.umbrellaColorsNum);
}
