namespace Tolmira;

/// <summary>Full buckets throw popcorn at pieces of other colours; each of them turns purple when it is hit.</summary>
public class TriggerPopcornBucketCmd(List<CellModel> buckets) : TimedCmd
{
    const float WindUp = 0.3f;
    const float BucketMouth = 0.5f;         // above its cell
    const float ShortestFlight = 0.8f;

    protected override IEnumerator<float> Play()
    {
        foreach (var bucket in buckets)
        {
            ViewOf(bucket.element)?.ShowTriggerAnim(null, 0);
            bucket.element!.ResetTriggerCD();
        }
        SoundManager.Instance?.BucketSprayOut();
        yield return WindUp;

        foreach (var bucket in buckets)
            foreach (var target in Engine.Instance.GetReplaceablePopcornTarget(bucket.pos, GameConfig.GetSpawnNumber(ElementType.PopcornBucket)))
            {
                var flight = EffectController.Current?.PopcornFlyCurve(new(bucket.col, bucket.row + BucketMouth), target.pos) ?? ShortestFlight;
                Engine.Instance.ChangePopcorn(target.element!, flight - Clock.Delta);
            }
    }
}
