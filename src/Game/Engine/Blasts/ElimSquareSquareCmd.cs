namespace Tolmira;

/// <summary>Two area bombs swapped, in the rule variant in which they go off twice.</summary>
public class ElimSquareSquareCmd : ElimSquareCmd
{
    public ElimSquareSquareCmd(ElementModel element1, ElementModel element2) : base(element1, 2) => _element2 = element2;
}
