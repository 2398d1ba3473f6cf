namespace Tolmira;

/// <summary>The view of a button. What moves it tugs at its threads.</summary>
public class ElementButton : Element
{
    public override void ShowJump(bool toLeft, float heightScale)
    {
        base.ShowJump(toLeft, heightScale);
        if (Board.Living is { } board)
            ElimButtonElemCmd.ShakeThreads(board, model.position);
    }
}
