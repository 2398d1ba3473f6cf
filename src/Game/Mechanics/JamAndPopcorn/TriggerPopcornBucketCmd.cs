namespace Tolmira;

/// <summary>Full buckets throw popcorn at pieces of other colours; each of them turns purple when it is hit.</summary>
public class TriggerPopcornBucketCmd(List<CellModel> buckets) : BaseCommand
{
    const float WindUp = 0.3f;
    const float BucketMouth = 0.5f;         // above its cell
    const float ShortestFlight = 0.8f;

    readonly Engine _engine = Engine.Instance;
    float _delay = WindUp;

    public override void Start()
    {
        foreach (var bucket in buckets)
        {
            _engine.currGridView.Living?.GetElement(bucket.element).Living?.ShowTriggerAnim(null, 0);
            bucket.element!.ResetTriggerCD();
        }
        SoundManager.Instance?.BucketSprayOut();
    }

    public override void Update(float deltaTime)
    {
        _delay -= deltaTime;
        if (isDone || _delay >= 0)
            return;
        foreach (var bucket in buckets)
            foreach (var target in _engine.GetReplaceablePopcornTarget(bucket.pos, GameConfig.GetSpawnNumber(ElementType.PopcornBucket)))
            {
                var flight = EffectController.Current?.PopcornFlyCurve(new(bucket.col, bucket.row + BucketMouth), target.pos) ?? ShortestFlight;
                _engine.ChangePopcorn(target.element!, flight - deltaTime);
            }
        Done();
    }
}
