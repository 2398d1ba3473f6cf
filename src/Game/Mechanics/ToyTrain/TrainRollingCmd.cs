namespace Tolmira;

/// <summary>The train rolls as far as its tickets take it. At the station its carriages leave the board one after the other.</summary>
public class TrainRollingCmd : BaseCommand
{
    const float HeadLands = 0.35f;          // until the head has hopped for the ticket and landed

    protected override IEnumerator<float> Play()
    {
        var train = Engine.grid.trainModel;
        if (!train.IsActive())
            yield break;
        yield return HeadLands;

        var view = Shown?.toyTrain.Living;
        var places = 0;
        for (var goesOn = true; goesOn; places++)
        {
            view?.NotePlaces(places);
            goesOn = train.MoveTrainFordwardOneCell();
        }
        var ride = TrainRide.Along(places - 1, brakes: !train.win);
        view?.Roll(ride);
        if (!train.win)
            yield return ride.Seconds + (train.trainCarriages.Count - 1) * ElementTrainCarriage.CARRIAGE_ANIM_DELAY + ElementTrainCarriage.StopTime;

        var passed = 0f;
        foreach (var carriage in train.win ? train.trainCarriages : [])
        {
            var arrival = ride.Seconds + ride.IntoStation(train.WayIntoStation(carriage)).Seconds
                + (carriage.subType - 1) * ElementTrainCarriage.CARRIAGE_ANIM_DELAY;
            yield return arrival - passed;
            passed = arrival;
            train.Collect(carriage);
        }
        train.ClearLockedCells();
    }
}
