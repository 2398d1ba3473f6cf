namespace Tolmira;

// The end-of-level bonus: every move that is left becomes a bomb, and then all bombs of the board go off.
public partial class Engine
{
    public IEnumerator<Wait> ShowGrandFinalBoom() { yield break; }
    public void RemoveCommandShowGrandFinal() { }
}
