namespace Tolmira;

/// <summary>The view of a cuckoo clock: a hit opens it, another one breaks it, and left alone it closes again.</summary>
public class ElementCuckooClock : Element
{
    const float Closes = 0.767f, Opens = 1.333f, Breaks = 0.5f;

    static SoundManager? Sounds => SoundManager.Instance;

    public override void OnHPChange()
    {
        if (model.hp == model.lastHp)
            return;
        CancelHitLater();           // an opening that ends now would take the broken clock away
        EffectController.Current?.PlayElimElementEffect(this);
        CallBaseOnHPChangeAfter(Show(model.hp));
    }

    float Show(int hp)
    {
        switch (hp)
        {
            case 2:
                Sounds?.PlaySoundCuckoo(SoundManager.CuckooSoundType.Close);
                ShowAnim("close");
                return Closes;
            case 1:
                Sounds?.PlaySoundCuckoo(SoundManager.CuckooSoundType.Open);
                ShowAnim("open");
                return Opens;
            case 0:
                Sounds?.PlaySoundCuckoo(SoundManager.CuckooSoundType.Clear);
                SetAnimSkin("open_1", null, false, 0);              // it may have hardly begun to open
                ShowElimAnim();
                return Breaks;
            default:
                return 0;
        }
    }
}
