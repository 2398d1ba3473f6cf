namespace Tolmira;

/// <summary>Two area bombs swapped, in the rule variant in which they go off twice.</summary>
public class ElimSquareSquareCmd(ElementModel element1, ElementModel element2) : ElimSquareCmd(element1, 2)
{
    float _combineTime;

    public override void Start() => ShowCombination(_element, element2);

    public override void Update(float deltaTime)
    {
        if (_combineTime < CombineTime)
            _combineTime += deltaTime;
        if (_combineTime >= CombineTime)
            base.Update(deltaTime);
    }

    public override void Done()
    {
        CountBombs(1);
        RemoveView(element2);
        base.Done();
    }
}
