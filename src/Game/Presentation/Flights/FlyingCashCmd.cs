using System.Numerics;

namespace Tolmira;

/// <summary>
/// The reward of a special piece that goes off in the end-of-level bonus: a coin shows and flies to the counter. The coins count by this
/// command's own clock, whether or not a coin is seen.
/// </summary>
public class FlyingCashCmd(int value, Vector2 worldPos) : BaseCommand
{
    const float ShowTime = 0.8f, FlightTime = 1.5f;

    protected override IEnumerator<float> Play()
    {
        var coin = ShowCoin();
        yield return ShowTime;
        if (coin.Exists)
            Fly(coin);
        yield return FlightTime;
        if (coin.Exists)
            AssetUtility.PoolDestroy(coin, 0, true);
        Count();
    }

    SceneObject? ShowCoin()
    {
        if (Effects is not { } effects || AssetUtility.InstantiatePrefab("Effects/Spine/Gold") is not { } coin)
            return null;
        coin.Position = new(worldPos, 0);
        effects.TakeOver(coin);
        coin.ShowSpineAnim("Show", false, 0);
        coin.RunActions(new TolmiraDelayTime(ShowTime + FlightTime + 1), new TolmiraDestroy(0));        // when the bonus is skipped
        return coin;
    }

    void Fly(SceneObject coin)
    {
        coin.ShowSpineAnim("Fly", false, 0);
        if (LevelTopBar.Current?.CoinGraphic.Living?.Object.Position is { } counter)
            AnimCurveManager.Current?.CurveFlyTo(new(coin, counter.X - worldPos.X, counter.Y - worldPos.Y, 1, 1, FlightTime), "GoldFlyCurve");
    }

    void Count()
    {
        if (LevelTopBar.Current is not { } bar)
            return;
        bar.AddCash(value);
        if (bar.CoinGraphic.Living is not { Object: var picture })
            return;
        picture.StopAllActions();           // coins come faster than the bump ends
        picture.RunActions(new TolmiraScaleTo(0.15f, 1.7f), new TolmiraScaleTo(0.35f, 1));
    }
}
