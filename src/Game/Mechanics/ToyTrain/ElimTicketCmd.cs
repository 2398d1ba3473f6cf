namespace Tolmira;

/// <summary>An eliminated ticket counts for the train once it has flown there; without views at once.</summary>
public class ElimTicketCmd(ElementModel element) : ElimElementCmd(element)
{
    readonly ToyTrainModel _train = Engine.Instance.grid.trainModel;
    readonly ElementTrainTicket? _ticket = Engine.Instance.currGridView.Living?.GetElement(element).Living as ElementTrainTicket;

    public override void Start()
    {
        base.Start();
        SoundManager.Instance?.PunchTicket();
        if (_ticket is null)
            return;
        if (_train.IsActive() && Engine.Instance.currGridView.Living?.GetElement(_train.GetTrainHead()).Living is ElementTrainCarriage head)
        {
            _ticket.trainHead = head;
            _ticket.SetState(ElementTrainTicket.State.Flying);
        }
        else
            _ticket.SetState(ElementTrainTicket.State.Eliminate);
    }

    public override void Update(float deltaTime)
    {
        if (isDone || _ticket.Living is { IsDone: false })
            return;
        _train.ticketCount++;
        Done();
    }
}
