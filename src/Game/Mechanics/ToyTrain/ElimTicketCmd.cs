namespace Tolmira;

/// <summary>An eliminated ticket flies to the head of the train, which hops for it, and counts there.</summary>
public class ElimTicketCmd(ElementModel ticket) : BaseCommand
{
    const float HopsBefore = 0.15f;

    protected override IEnumerator<float> Play()
    {
        var train = Engine.grid.trainModel;
        var view = ViewOf(ticket) as ElementKey;
        SoundManager.Instance?.PunchTicket();
        if (train.GetTrainHead() is not { } head || !train.IsActive())
        {
            view?.Vanish();
            train.ticketCount++;
            yield break;
        }
        var flight = FlyTime(ticket, head);
        view?.Fly(new(head.col - ticket.col, head.row - ticket.row + 0.5f), flight);
        yield return flight - HopsBefore;

        Shown?.toyTrain.Living?.OnTicketCollect();
        Shown?.ShakeCurtain(train.GetTrainHeadCell());
        yield return HopsBefore;
        train.ticketCount++;
    }
}
