using System.Numerics;

namespace Tolmira;

/// <summary>
/// A lawnmower. Jellies of its colour fly in and fill its gauge. Once that is full it trembles, until the board is at rest
/// and it may drive off.
/// </summary>
public class ElementLawnmower : Element, IAfterFrame
{
    /// <summary>Particles of the template; some take the mower's colour.</summary>
    public readonly record struct ParticleConfig(Particles par, bool setColorBaseElementColor = false)
    {
        public void SetColor(Color color)
        {
            if (setColorBaseElementColor)
                par.Start = color with { A = par.Start.A };
        }

        public void Play() => par.Play();
    }

    /// <summary>How a mower that runs in one direction is turned, where its two effects are shown, and where the jellies fly in.</summary>
    sealed record Way(int QuarterTurns, Vector3 Charges, Vector3 Runs, Vector2 JellyFlyOffset);

    static readonly Vector3 AboveArrow = new(0, 0.15f, 0);          // the arrow of a mower that runs down needs the room below the gauge

    const float DELAY_TIME_ADDPROGRESS = 0.5f, PROGRESS_GROWING_TIME = 0.6f;
    const float ELIMINATE_GAP_TIME = 0.08f;

    /// <summary>Seconds from a jelly's arrival until the gauge shows it.</summary>
    public const float GaugeFills = DELAY_TIME_ADDPROGRESS + PROGRESS_GROWING_TIME;

    static readonly Dictionary<Direction, Way> Ways = new()
    {
        [Direction.Up] = new(2, new(0, 0.05f, 0), new(0, 0.05f, 0), new(0, 0.1f)),
        [Direction.Down] = new(0, new(0, 0.3f, 0), new(0, 0.3f, 0), new(0, 0.35f)),
        [Direction.Left] = new(3, new(0.18f, 0.3f, 0), new(0.15f, 0.3f, 0), new(0.03f, 0.25f)),
        [Direction.Right] = new(1, new(-0.15f, 0.3f, 0), new(-0.15f, 0.3f, 0), new(-0.08f, 0.25f)),
    };

    static readonly Color[] ParticleColors =
        [new(1, 1, 1), Of(255, 98, 64), Of(67, 191, 236), Of(157, 232, 38), Of(254, 205, 0), Of(225, 88, 238), Of(250, 156, 11), Of(255, 150, 207)];

    public required SceneObject collectParticles { get; init; }
    public required SceneObject runParticles { get; init; }
    public required SceneObject gauge { get; init; }
    public required WorldImage gaugeFilling { get; init; }
    public required ParticleConfig[] particles { get; init; }

    float progressBefore, progressTarget, progressGrowPassTime;
    int needed;                                                     // jellies, for a full gauge

    public Vector2 jellyFlyOffset { get; private set; }

    /// <summary>How full the mower is, from 0 to 1; the gauge shows it a little later.</summary>
    float Charge => element is { isInvincible: false, hp: var missing } ? 1 - (float)missing / needed : 1;

    float Progress
    {
        get => gaugeFilling.Part.Width;
        set => gaugeFilling.Part = new(0, 0, value, 1);
    }

    /// <summary>Adds the gauge to the mower's template, and the particles for charging and for running.</summary>
    public static void AddTo(SceneObject mower)
    {
        const float cell = 1 / AssetUtility.LargeItemScale;
        SceneObject Gauge(string picture, float z) => new(picture, new(0, -0.36f * cell, z)) { LocalScale = new(0.7f * cell, 0.7f * cell, 1) };
        var (plate, filling) = (Gauge("Plate", -0.001f), Gauge("Filling", -0.002f));
        plate.Add(new WorldImage { Sprite = Assets.Sprite("board/mower-gauge") });
        var full = filling.Add(new WorldImage { Sprite = Assets.Sprite("board/mower-charge") });
        SceneObject gauge = new("Gauge") { plate, filling };
        SceneObject charges = new("Charges") { Recipes.Ring(0.9f * cell), Recipes.Sparkles(8, 0.3f * cell, 0.35f * cell) };
        SceneObject runs = new("Runs") { Recipes.Trail("effects/leaf-1", 0.3f * cell, 30, 0.5f), Recipes.Trail("effects/dust", 0.4f * cell, 20, 0.5f) };
        foreach (var part in (SceneObject[])[gauge, charges, runs])
            mower.Add(part);
        mower.Add(new ElementLawnmower
        {
            gauge = gauge, gaugeFilling = full, collectParticles = charges, runParticles = runs,
            particles =
            [
                .. charges.GetAllBelow<Particles>().Select(particles => new ParticleConfig(particles, true)),
                .. runs.GetAllBelow<Particles>().Select(particles => new ParticleConfig(particles)),
            ],
        });
    }

    public static Color GetParticleColor(ElementColor color) => ParticleColors.ElementAtOrDefault((int)color) is { A: > 0 } known ? known : ParticleColors[0];

    public override void InitView()
    {
        var mower = (ElementModel)model;
        if (Ways.TryGetValue(mower.direction, out var way))
        {
            anim?.Data = Lawnmower.Facing(way.QuarterTurns);
            gauge.LocalPosition = mower.direction == Direction.Down ? AboveArrow : default;
            (collectParticles.LocalPosition, runParticles.LocalPosition, jellyFlyOffset) = (way.Charges, way.Runs, way.JellyFlyOffset);
        }
        else
            TolmiraDebug.LogError($"lawnmower not support direction:{mower.direction}");
        base.InitView();
        foreach (var particle in particles)
            particle.SetColor(GetParticleColor(mower.color));
        collectParticles.Active = runParticles.Active = false;
        needed = mower.hp;
        gauge.Active = true;
        Progress = Charge;
        progressGrowPassTime = PROGRESS_GROWING_TIME;
    }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime) =>
        SetAnimSkin($"Cart_{(int)element!.color}", animName, loop, startTime);

    /// <summary>Shows that the mower's charge has grown.</summary>
    public override void OnHPChange()
    {
        ShowAnim("collect");
        SoundManager.Instance?.PlaySoundLanwmower(SoundManager.LawnmowerSoundType.Chargging);
        ShowCollectJellyEffect();
        CallAfter(DELAY_TIME_ADDPROGRESS, GrowProgress);
    }

    /// <summary>For a test scene only: changes the seconds that a jelly flies to the mower, so that it arrives apart from the others.</summary>
    public void CorrectFlyTime(ref float time) => time = Engine.Instance.CorrectFlyTime(element!, time, ELIMINATE_GAP_TIME);

    /// <summary>Makes this view that of a copy that flies to the target: full, and without a gauge.</summary>
    public void FullProgress()
    {
        Progress = 1;
        progressGrowPassTime = PROGRESS_GROWING_TIME;
        gauge.Active = false;
    }

    public void ShowCollectJellyEffect() => Play(collectParticles);

    public void ShowRunEffect() => Play(runParticles);

    public void ShowRunAnim()
    {
        SoundManager.Instance?.PlaySoundLanwmower(SoundManager.LawnmowerSoundType.Trigger);
        ShowAnim("go", loop: true);
        gauge.Active = false;
    }

    public void Over() => DestroySelf();

    protected override SceneObject? MakeFlyer(TargetModel target)
    {
        var copy = base.MakeFlyer(target);
        copy?.Get<ElementLawnmower>()?.FullProgress();
        return copy;
    }

    public void AfterFrame()
    {
        if (progressGrowPassTime >= PROGRESS_GROWING_TIME)
            return;
        progressGrowPassTime = Math.Min(progressGrowPassTime + Clock.Delta, PROGRESS_GROWING_TIME);
        Progress = float.Lerp(progressBefore, progressTarget, progressGrowPassTime / PROGRESS_GROWING_TIME);
        if (progressGrowPassTime >= PROGRESS_GROWING_TIME && progressTarget >= 1)
            ShowShakeAnim();
    }

    void GrowProgress() => (progressBefore, progressTarget, progressGrowPassTime) = (Progress, Charge, 0);

    void Play(SceneObject holder)
    {
        holder.Active = true;
        foreach (var particle in particles)
            if (particle.par.Object.Parent == holder)
                particle.Play();
    }

    static Color Of(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
}
