using System.Numerics;

namespace Tolmira;

/// <summary>
/// Flies rewards to their counters, or to the lower right corner of the screen; coins go as a stream while the number on their icon
/// counts down.
/// </summary>
public class FlyPropsManager : Component, IAfterFrame
{
    public const float BetweenCoins = 0.1f;
    const float NearlyAbove = 200, Lean = 30, FadeSeconds = 0.2f;
    const string Sparkles = "Effects/Particle/Gold/Star_flying_y";

    static readonly StageLocal<FlyPropsManager?> current = new();

    readonly List<(CurveTemplate curve, FlyProp prop, Vector3 from, Vector3 aim)> curves = [];

    /// <summary>Seconds that a reward flies when neither it nor its curve says how long.</summary>
    public float flyTime = 0.95f;

    /// <summary>The manager of all flying rewards, made on first use, above all panels.</summary>
    public static FlyPropsManager Current => current.Value.Living ?? (current.Value = Make());

    /// <summary>Whether any reward is still on its way to its counter.</summary>
    public static bool IsFlying => current.Value.Living is { Object.ChildCount: > 0 };

    /// <summary>Lets what still flies fade, because the counters leave; it counts all the same.</summary>
    public static void Fade()
    {
        if (IsFlying)
            Current.Object.Get<FadeGroup>()!.FadeTo(0, FadeSeconds);
    }

    static FlyPropsManager Make()
    {
        var home = new SceneObject("flyPropsHolder") { new LayoutRect(), new FadeGroup() };
        UIManager.Instance.AddToHolder(UIHolderType.Effect, home);
        home.LocalPosition = default;
        return home.Add(new FlyPropsManager());
    }

    public void Fly(FlyProp prop, Action? flyItemGenerateOver, Action? flyOver, string particlePath)
    {
        Tween.StopAll(Object);
        Object.Get<FadeGroup>()!.Alpha = 1;
        if (prop.item.type == SystemItemType.Coin)
            StartRoutine(FlyDiamond(prop, flyItemGenerateOver, flyOver));
        else
            FlyInner(prop, true, flyItemGenerateOver, flyOver, particlePath);
    }

    public static CurveTemplate GetFlyCurve(FlyProp prop)
    {
        var name = prop.item.type switch
        {
            SystemItemType.Coin => "PropFlyGold",
            SystemItemType.Energy or SystemItemType.UnlimitEnergy or SystemItemType.Star => "PropFly1",
            _ => "PropFly2",
        };
        var hasOwn = prop.customCurve != "" && Assets.Template(CurvePaths.Folder + prop.customCurve) is not null;
        return AssetUtility.CreateCurveTemplate(hasOwn ? prop.customCurve : name);
    }

    /// <summary>Makes a copy of a reward's icon where the icon stands, in a holder of its own.</summary>
    internal SceneObject TakeCopy(FlyProp prop)
    {
        var holder = new SceneObject("propHolder");
        Object.Add(holder);
        var flier = prop.copy();
        holder.Add(flier);
        holder.Position = prop.Object.Position;
        flier.LocalPosition = default;
        return flier;
    }

    /// <summary>
    /// Brings each reward nearer to its final size, and lets it follow a counter that moves away: when a shop closes the counters go back to their
    /// places.
    /// </summary>
    public void AfterFrame()
    {
        for (var i = 0; i < curves.Count; i++)
        {
            var (curve, prop, from, aim) = curves[i];
            if (!curve.Exists || !curve.isExecute || !curve.target.Exists)
            {
                curves.RemoveAt(i--);
                continue;
            }
            var size = curve.GetOriginalScale();
            var growth = new Vector3(prop.targetScale.X - size.X, prop.targetScale.Y - size.Y, 0) * curve.Progress;
            // Only a curve with sizes of its own has set them anew in this frame.
            curve.target.LocalScale = (curve.animScaleX.Keys.Count > 0 ? curve.target.LocalScale : size) + growth;
            if (prop.target?.Invoke() is { } now)
                curve.target.Parent!.Position = from + (now - aim) * curve.Progress;
        }
    }

    /// <param name="isLast">False for all pieces of a stream but the last: those are copies even if the reward itself has jumped out.</param>
    void FlyInner(FlyProp prop, bool createParticle, Action? flyItemGenerateOver, Action? flyOver, string particlePath, bool isLast = true)
    {
        var flier = prop is FlyPropJumpOut && isLast ? prop.Object : TakeCopy(prop);
        if (flier != prop.Object)
            flyItemGenerateOver?.Invoke();
        var holder = flier.Parent!;
        if (prop is FlyPropJumpOut)
            holder.LocalScale = prop.Object.Parent!.LocalScale;
        var particle = createParticle ? AddParticle(flier, particlePath != "" ? particlePath : prop.customParticle) : null;

        var curve = GetFlyCurve(prop);
        var aim = prop.target?.Invoke() ?? Camera.Main?.ToWorld(new(Screen.Width, 0), holder.Position.Z) ?? holder.Position;
        if (Math.Abs(holder.ToLocal(aim).X) < NearlyAbove)
        {
            holder.LocalAngles = new(0, 0, -Lean);
            flier.LocalAngles = new(0, 0, Lean);
        }
        var way = holder.ToLocal(aim);
        curve.info.duration = FlyTime(prop, curve);
        (curve.info.distanceX, curve.info.distanceY) = (way.X, way.Y);
        curve.target = flier;
        curve.endCallBack = () =>
        {
            if (particle.Exists)
                AssetUtility.PoolDestroy(particle, 0, false);
            AssetUtility.PoolDestroy(flier, 0, false);
            holder.Destroy();
            flyOver?.Invoke();
        };
        curve.interruptCallBack = () => holder.Destroy();           // the flier is gone
        curve.isExecute = true;
        curves.Add((curve, prop, holder.Position, aim));
    }

    /// <summary>Divides coins among the pieces of a stream: the more coins, the longer it is; the last piece carries the rest.</summary>
    public static int[] Shares(int coins)
    {
        var pieces = new int[coins > 1 ? 4 * (int)Math.Ceiling(Math.Log10(coins)) : 1];
        Array.Fill(pieces, coins / pieces.Length);
        pieces[^1] += coins % pieces.Length;
        return pieces;
    }

    IEnumerator<Wait> FlyDiamond(FlyProp prop, Action? flyItemGenerateOver, Action? flyOver)
    {
        var left = prop.item.num;
        var shares = Shares(left);
        var last = 0f;
        for (var i = 0; i < shares.Length; i++)
        {
            left -= shares[i];
            prop.labelCoinReward?.Value = left.ToString();
            FlyInner(prop, i % 2 == 0, null, null, "", isLast: i == shares.Length - 1);
            last = curves[^1].curve.info.duration;
            yield return Wait.Seconds(BetweenCoins);
        }
        flyItemGenerateOver?.Invoke();
        yield return Wait.Seconds(last);
        flyOver?.Invoke();
    }

    float FlyTime(FlyProp prop, CurveTemplate curve) => prop.customFlyTime > 0 ? prop.customFlyTime : curve.info.duration > 0 ? curve.info.duration : flyTime;

    static SceneObject? AddParticle(SceneObject flier, string path) => MiscUtils.CreateParticle(flier, path != "" ? path : Sparkles);
}
