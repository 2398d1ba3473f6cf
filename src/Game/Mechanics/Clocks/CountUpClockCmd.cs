using System.Numerics;

namespace Tolmira;

/// <summary>Granted moves are granted to the alarm clocks too: their numbers run up, and those that rang calm down.</summary>
public class CountUpClockCmd(CellModel[] clockCells, int value) : BaseCommand
{
    const float FIRST_DELAY = 1.4f, DELAY_AFTER_ANIM = 0.5f;

    static readonly float[] delays = [0.06f, 0.06f, 0.06f, 0.1f, 0.1f];

    readonly Grid? _board = Engine.Instance.currGridView.Living;
    readonly List<(Element view, int number, bool rang)> _clocks = [];
    float _delay = FIRST_DELAY;
    int _subStep;
    bool _calmed;

    public override void Start()
    {
        foreach (var clock in clockCells.Select(static cell => cell.element).OfType<ElementModel>())
        {
            var rang = clock.subType <= 0;
            clock.subType += value;
            if (_board.Exists && _board.GetElement(clock).Living is { } view)
                _clocks.Add((view, clock.subType, rang));
        }
    }

    public override void Update(float deltaTime)
    {
        _delay -= deltaTime;
        if (isDone || _delay > 0)
            return;
        if (!_calmed)
        {
            _calmed = true;
            Calm();
            _delay = DELAY_AFTER_ANIM;
        }
        else if (_subStep < delays.Length)
        {
            _delay = delays[_subStep++];
            SetNumber();
        }
        else
        {
            Done();
        }
    }

    void Calm()
    {
        foreach (var (view, _, rang) in _clocks)
        {
            if (!rang || !view.Exists)
                continue;
            view.ShowAnim("Over_+5", false, 0, true);
            view.Object.Child(0).LocalPosition = Vector3.Zero;
        }
    }

    /// <summary>Five steps whatever was granted.</summary>
    void SetNumber()
    {
        foreach (var (view, number, _) in _clocks)
            if (view.Exists)
                view.ClockNumber?.SetNumber(number - value * (delays.Length - _subStep) / delays.Length);
        SoundManager.Instance?.PlayClockSound(SoundManager.ClockSoundType.ExtraMoves);
    }
}
