namespace Tolmira;

/// <summary>All curtains of the board are drawn the other way. Play goes on while the last of the cloth still moves.</summary>
public class CurtainSwitchCmd(IReadOnlyList<CurtainModel> curtains) : TimedCmd
{
    const float Length = 1;

    protected override IEnumerator<float> Play()
    {
        foreach (var curtain in curtains)
        {
            curtain.isOpen = !curtain.isOpen;
            Shown?.GetCurtain(curtain)?.ShowSwitch();
        }
        yield return Length;
    }
}
