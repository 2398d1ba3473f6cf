using System.Numerics;

namespace Tolmira;

/// <summary>
/// The train as it is seen: the carriages in their order, the station and the rolling sound. The model rolls at once; the
/// carriages then follow along their paths.
/// </summary>
public class GridToyTrain : Component, IEveryFrame, IAfterFrame
{
    public enum State { Still, Rolling }

    const float SlowSpeed = 1.5f, FullSpeed = 2;
    const float QuietestVolume = 0.3f;

    static readonly Comparison<ElementTrainCarriage> FrontFirst = static (one, other) => one.CompareTo(other);

    readonly SoundSource audioSource = new() { Loops = true };
    Action? _rollOver;
    State _state;
    bool isSorted;

    public ToyTrainModel model { get; private set; } = null!;

    /// <summary>The head first.</summary>
    public List<ElementTrainCarriage> carriages { get; } = [];

    readonly List<ElementTrainCarriage> sortZCarriages = [];

    public ElementTrainStation? station { get; private set; }

    public void Init(ToyTrainModel train, Grid board)
    {
        model = train;
        Object.Add(audioSource);
        audioSource.Clip = Assets.Clip(SoundManager.Instance?.toyTrainForwardName ?? "Train_Forward");
        foreach (var carriage in train.trainCarriages)
            if (board.GetElement(carriage).Living is ElementTrainCarriage view)
                carriages.Add(view);
        for (var i = 0; i < carriages.Count; i++)
            carriages[i].Join(this, i + 1 < carriages.Count ? carriages[i + 1] : null);
        sortZCarriages.AddRange(carriages);
        station = board.GetElement(train.trainTracks.Last!.Value.element).Living as ElementTrainStation;
    }

    public void BeginRoll(Action rollOver)
    {
        _rollOver = rollOver;
        foreach (var carriage in carriages)
            carriage.movePath.Clear();
        // Each cell is noted before the step that leaves it: later another piece stands ahead of it.
        var cells = 0;
        do
        {
            foreach (var carriage in carriages)
                carriage.movePath.Add(carriage.NodeAt(carriage.CurrentCell, cells));
            cells++;
        }
        while (model.MoveTrainFordwardOneCell());
        ElementTrainCarriage.MoveController.maxSpeed = cells < 3 ? SlowSpeed : FullSpeed;
        foreach (var carriage in carriages)
            carriage.InitMoveController();
        SetState(State.Rolling);
        if (cells > 1 && SoundManager.SoundIsOn)
        {
            SetMovingSoundVolume(0);
            audioSource.Play();
        }
    }

    public void SetState(State state) => _state = state;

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

    /// <summary>The hammer takes the whole train.</summary>
    public void UseSpoon()
    {
        if (model.collected)
            return;
        model.collected = true;
        foreach (var carriage in carriages)
            carriage.SetState(ElementTrainCarriage.State.Collect);
    }

    public void EveryFrame()
    {
        if (_state != State.Rolling)
            return;
        foreach (var carriage in carriages)
            if (carriage.Exists && !carriage.IsMoveOver())
                return;
        model.ClearLockedCells();
        SetState(State.Still);
        _rollOver?.Invoke();
    }

    /// <summary>What is further down covers what is behind it. A train at rest keeps its order.</summary>
    public void AfterFrame()
    {
        if (isSorted && _state == State.Still)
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
