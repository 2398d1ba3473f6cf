using System.Numerics;

namespace Tolmira;

/// <summary>Full buckets throw popcorn at pieces of other colours; each of them turns purple when it is hit.</summary>
public class TriggerPopcornBucketCmd(List<CellModel> buckets) : BaseCommand
{
    const float WindUp = 0.3f;
    const float BucketMouth = 0.5f;         // above its cell

    protected override IEnumerator<float> Play()
    {
        foreach (var bucket in buckets)
        {
            ViewOf(bucket.element)?.ShowTriggerAnim();
            bucket.element!.ResetTriggerCD();
        }
        SoundManager.Instance?.BucketSprayOut();
        yield return WindUp;

        foreach (var bucket in buckets)
            foreach (var target in Engine.GetReplaceablePopcornTarget(GameConfig.GetSpawnNumber(ElementType.PopcornBucket)))
            {
                Vector2 mouth = new(bucket.col, bucket.row + BucketMouth);
                var flight = Effects?.PopcornFlyCurve(mouth, target.pos) ?? EffectController.PopcornTime(mouth, target.pos);
                Engine.ChangePopcorn(target.element!, flight - Delta);
            }
    }
}
