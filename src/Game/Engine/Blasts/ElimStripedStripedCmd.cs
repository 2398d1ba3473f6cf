namespace Tolmira;

/// <summary>Two line bombs swapped, or a line and a square bomb: after they have melted together, a cross runs from the first.</summary>
public class ElimStripedStripedCmd : ElimStripedCmd
{
    readonly ElementModel _first, _second;
    float _combineTime;
    bool _isCombineDone;

    public ElimStripedStripedCmd(ElementModel element1, ElementModel element2) : base(element1)
    {
        (_first, _second) = (element1, element2);
        _bombType = BombType.Cross;
        _hColor = (element2.subType == (int)BombType.Horizontal ? element2 : element1).color;
        _vColor = (element1.subType == (int)BombType.Vertical ? element1 : element2).color;
    }

    public override void Start()
    {
        ShowCombination(_first, _second);
        Sounds?.LinePlusSmallCombo();
    }

    public override void Update(float deltaTime)
    {
        if (_isCombineDone)
        {
            base.Update(deltaTime);
            return;
        }
        _combineTime += deltaTime;
        if (_combineTime < CombineTime)
            return;
        _isCombineDone = true;
        base.Start();
    }

    public override void Done()
    {
        CountBombs(1);
        RemoveView(_second);
        base.Done();
    }
}
