namespace Tolmira;

/// <summary>Two area bombs swapped: after they have melted together, one larger blast.</summary>
public class ElimSquareSquareNoColorCmd : ElimSquareNoColorCmd
{
    public ElimSquareSquareNoColorCmd(ElementModel element1, ElementModel element2) : base(element1, 2)
    {
        _element2 = element2;
        _power = 2;
        if (element1.isCrossBomb && element2.isCrossBomb)
            (_power, _cornerSize) = (3, 2);
    }
}
