using System.Numerics;

namespace Tolmira;

/// <summary>
/// The reward of a special piece that goes off in the end-of-level bonus: a coin shows and flies to the counter. The coins count by this
/// command's own clock, whether or not a coin is seen.
/// </summary>
public class FlyingCashCmd(int value, Vector2 worldPos) : BaseCommand
{
    const float ShowTime = 0.8f, FlightTime = 1.5f;

    SceneObject? _coinSpine;
    float _timeCount = ShowTime;
    bool _isFlying;

    public override void Start()
    {
        if (EffectController.Current is not { } effects || AssetUtility.InstantiatePrefab("Effects/Spine/Gold") is not { } coin)
            return;
        _coinSpine = coin;
        coin.Position = new(worldPos, 0);
        effects.TakeOver(coin);
        coin.ShowSpineAnim("Show", false, 0);
        coin.RunActions(new TolmiraDelayTime(ShowTime + FlightTime + 1), new TolmiraDestroy(0));        // when the bonus is skipped
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        _timeCount -= deltaTime;
        if (_timeCount > 0)
            return;
        if (_isFlying)
            Done();
        else
            Fly();
    }

    void Fly()
    {
        _isFlying = true;
        _timeCount = FlightTime;
        if (!_coinSpine.Exists)
            return;
        _coinSpine.ShowSpineAnim("Fly", false, 0);
        if (LevelTopBar.Current.Living?.CoinGraphic.Living?.Object.Position is { } counter)
            AnimCurveManager.Current?.CurveFlyTo(new(_coinSpine, counter.X - worldPos.X, counter.Y - worldPos.Y, 1, 1, FlightTime), "GoldFlyCurve");
    }

    /// <summary>Arrived.</summary>
    public override void Done()
    {
        if (_coinSpine.Exists)
            AssetUtility.PoolDestroy(_coinSpine, 0, true);
        if (LevelTopBar.Current is { Exists: true } bar)
        {
            bar.AddCash(value);
            if (bar.CoinGraphic.Living is { Object: var picture })
            {
                picture.StopAllActions();           // coins come faster than the bump ends
                picture.RunActions(new TolmiraScaleTo(0.15f, 1.7f), new TolmiraScaleTo(0.35f, 1));
            }
        }
        base.Done();
    }
}
