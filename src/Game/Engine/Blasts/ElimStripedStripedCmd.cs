namespace Tolmira;

/// <summary>Two line bombs swapped, or a line and a square bomb: after they have melted together, a cross runs from the first.</summary>
public class ElimStripedStripedCmd : ElimStripedCmd
{
    public ElimStripedStripedCmd(ElementModel element1, ElementModel element2) : base(element1)
    {
        _element2 = element2;
        _bombType = BombType.Cross;
        _hColor = (element2.subType == (int)BombType.Horizontal ? element2 : element1).color;
        _vColor = (element1.subType == (int)BombType.Vertical ? element1 : element2).color;
    }
}
