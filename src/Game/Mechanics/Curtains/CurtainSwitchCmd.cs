namespace Tolmira;

/// <summary>Opens the closed curtains of the board and closes the open ones. Play goes on when the cloth hangs still.</summary>
public class CurtainSwitchCmd(IReadOnlyList<CurtainModel> curtains) : BaseCommand
{
    const float Length = 0.5f;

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
