namespace Tolmira;

/// <summary>The view of a lamp: dark, being lit, and lit.</summary>
public class ElementLamp : Element
{
    const float LightingTime = 1;
    const string Dark = "lamp_1", Lit = "lamp_2";

    public override void InitView()
    {
        base.InitView();
        if (model.isDead)
            SetAnimSkin(Lit, "flying", false, 0);               // the copy that flies to its target
        else
            SetAnimSkin(model.hp > 1 ? Dark : Lit, "still", true, 0);
    }

    /// <summary>Does nothing: only hits change how a lamp looks.</summary>
    public override void ShowStillAnim() { }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime) { }

    public override void OnHPChange()
    {
        if (model.isDead)
        {
            SetAnimSkin(Lit, null, false, 0);                   // the lamp that was lit last may still look dark
            base.OnHPChange();
            return;
        }
        SoundManager.Instance?.PlayLampSound(SoundManager.LampSoundType.TurnOn, 0);
        EffectController.Current?.Show("Lamp/Lamp_eliminate", row, col, 1.5f);
        ShowAnim("strike");
        CallAfter(LightingTime, () =>
        {
            if (!model.isDead)
                SetAnimSkin(Lit, "still", true, 0);
        });
    }
}
