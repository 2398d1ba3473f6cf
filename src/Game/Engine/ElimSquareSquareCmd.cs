namespace Tolmira;

/// <summary>Two square bombs swapped in the rule variant in which they go off twice.</summary>
public class ElimSquareSquareCmd(ElementModel element1, ElementModel element2) : ElimSquareCmd(element1, 2)
{
    public readonly ElementModel Second = element2;
}
