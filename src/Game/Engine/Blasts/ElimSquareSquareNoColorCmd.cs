namespace Tolmira;

/// <summary>Two area bombs swapped: after they have melted together, one larger blast.</summary>
public class ElimSquareSquareNoColorCmd : ElimSquareNoColorCmd
{
    readonly ElementModel _second;
    float _combineTime;

    public ElimSquareSquareNoColorCmd(ElementModel element1, ElementModel element2) : base(element1, 2)
    {
        _second = element2;
        _power = 2;
        if (element1.isCrossBomb && element2.isCrossBomb)
            (_power, _cornerSize) = (3, 2);
    }

    public override void Start()
    {
        ShowCombination(_element, _second);
        Sounds?.LargePlusLargeCombo();
    }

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
        RemoveView(_second);
        base.Done();
    }
}
