namespace Tolmira;

/// <summary>The train rolls as far as its tickets take it. Without views it takes about as long.</summary>
public class TrainRollingCmd : BaseCommand
{
    const float Wait = 0.15f, SecondsPerCell = 0.5f;

    readonly ToyTrainModel _toyTrainModel = Engine.Instance.grid.trainModel;
    readonly GridToyTrain? _toyTrainView = Engine.Instance.currGridView.Living?.toyTrain.Living;
    float _delay = Wait;
    bool _isRolling;

    public override void Start()
    {
        if (!_toyTrainModel.IsActive())
            Done();
    }

    public override void Update(float deltaTime)
    {
        if (isDone || (_delay -= deltaTime) > 0)
            return;
        if (!_isRolling)
        {
            _isRolling = true;
            _delay = float.MaxValue;
            if (_toyTrainView is not null)
                _toyTrainView.BeginRoll(Done);
            else
                for (_delay = SecondsPerCell; _toyTrainModel.MoveTrainFordwardOneCell(); _delay += SecondsPerCell) { }
            return;
        }
        if (_toyTrainModel.win)
            _toyTrainModel.CollectAll();
        _toyTrainModel.ClearLockedCells();
        Done();
    }
}
