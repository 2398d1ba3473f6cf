namespace Tolmira;

/// <summary>
/// The train as it is seen: the carriages in their order, the station and the rolling sound. The model rolls at once; the
/// carriages then follow along their paths.
/// </summary>
public class GridToyTrain : Component, IAfterFrame
{
    const float QuietestVolume = 0.3f;

    static readonly Comparison<ElementTrainCarriage> FrontFirst = static (one, other) => one.CompareTo(other);

    readonly SoundSource audioSource = new() { Loops = true };
    bool isSorted;

    public ToyTrainModel model { get; private set; } = null!;

    /// <summary>The carriages, the head first.</summary>
    public List<ElementTrainCarriage> carriages { get; } = [];

    readonly List<ElementTrainCarriage> sortZCarriages = [];

    public ElementTrainStation? station { get; private set; }

    public void Init(ToyTrainModel train, Grid board)
    {
        model = train;
        Object.Add(audioSource);
        audioSource.Clip = Assets.Clip(SoundManager.Instance?.toyTrainForwardName ?? "Train_Forward");
        foreach (var carriage in train.trainCarriages)
            if (board.GetElement(carriage) is ElementTrainCarriage view)
                carriages.Add(view);
        for (var i = 0; i < carriages.Count; i++)
            carriages[i].Join(this, i + 1 < carriages.Count ? carriages[i + 1] : null);
        sortZCarriages.AddRange(carriages);
        station = board.GetElement(train.trainTracks.Last!.Value.element) as ElementTrainStation;
    }

    /// <summary>
    /// Notes where each carriage stands. That has to come before the step which moves it: afterwards another piece stands ahead of it.
    /// </summary>
    public void NotePlaces(int cells)
    {
        foreach (var carriage in carriages)
            carriage.NotePlace(cells);
    }

    public void Roll(in TrainRide ride)
    {
        foreach (var carriage in carriages)
            carriage.Roll(ride);
        if ((ride.Cells > 0 || model.win) && SoundManager.SoundIsOn)
        {
            SetMovingSoundVolume(ride.Cells > 0 ? 0 : 1);           // right at the station there is no time to grow louder
            audioSource.Play();
        }
    }

    public void SetMovingSoundVolume(float volume) => audioSource.Volume = QuietestVolume + (1 - QuietestVolume) * Math.Clamp(volume, 0, 1);

    public void StopMovingSound() => audioSource.Stop();

    public void OnTicketCollect()
    {
        foreach (var carriage in carriages)
            carriage.OnCollectTicket();
    }

    public void OnClick()
    {
        foreach (var carriage in carriages)
            carriage.OnClick();
    }

    /// <summary>Sorts the carriages of a moving train, so that lower ones cover those behind them.</summary>
    public void AfterFrame()
    {
        if (isSorted && carriages.TrueForAll(static carriage => carriage.IsMoveOver()))
            return;
        isSorted = true;
        sortZCarriages.RemoveAll(static carriage => !carriage.Exists);
        sortZCarriages.Sort(FrontFirst);
        for (var i = 0; i < sortZCarriages.Count; i++)
            sortZCarriages[i].UpdateCarriageSortingZ(i);
        foreach (var carriage in sortZCarriages)
            carriage.UpdateJoint();
    }
}
