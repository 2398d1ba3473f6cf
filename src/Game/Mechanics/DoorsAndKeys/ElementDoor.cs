using System.Numerics;

namespace Tolmira;

/// <summary>
/// The view of a door with a padlock for every key that it still needs. With the last one it opens, and flies to its target
/// if the level counts doors.
/// </summary>
public class ElementDoor : Element
{
    public const int MostLocks = 5;
    const float LockGoes = 1.1f, SoundOfOpening = 0.5f;
    const float Opens = 1.233f, Shows = 0.6f, FallsApart = 0.333f;
    const float OneByOne = 0.04f;
    const float LockInFront = -0.01f;

    /// <summary>Where the padlocks hang, by their number; in cells from the middle of the door.</summary>
    static readonly Vector2[][] Places =
    [
        [],
        [new(0, -0.1f)],
        [new(-0.3f, -0.1f), new(0.3f, -0.1f)],
        [new(-0.32f, -0.34f), new(0.32f, -0.34f), new(0, 0.2f)],
        [new(-0.32f, -0.42f), new(0.32f, -0.42f), new(-0.32f, 0.18f), new(0.32f, 0.18f)],
        [new(0, -0.1f), new(-0.36f, -0.46f), new(0.36f, -0.46f), new(-0.36f, 0.26f), new(0.36f, 0.26f)],
    ];

    TargetModel? _target;

    /// <summary>The figures of the padlocks, in the order of <see cref="Places"/>.</summary>
    public required Figure[] Locks { get; init; }

    public override void InitView()
    {
        base.InitView();
        _target = null;
        var count = Math.Clamp(model.hp, 0, MostLocks);
        for (var i = 0; i < Locks.Length; i++)
        {
            var padlock = Locks[i].Object;
            padlock.Active = i < count;
            if (i < count)
                padlock.LocalPosition = new((Places[count][i] + new Vector2(0.5f)) / Object.LocalScale.X, LockInFront * (i + 1));
        }
    }

    public override void OnHPChange()
    {
        if (element is not { } door || door.hp >= door.lastHp)
            return;
        if (door.lastHp <= Locks.Length)
            BreakLock(Locks[door.lastHp - 1]);
        if (door.isDead)
        {
            Open();
            return;
        }
        ShowAnim("break2_5", setUpPose: false);
        for (var i = Math.Min(door.hp, Locks.Length) - 1; i >= 0; i--)
            PlayOn(Locks[i], "shake", (door.hp - i) * OneByOne);
    }

    public override void ShowClickAnim()
    {
        ShowAnim("click");
        for (var i = 0; i < Math.Min(model.hp, Locks.Length); i++)
            PlayOn(Locks[i], "click", i * OneByOne);
    }

    /// <summary>Notes the target for the door to fly to once it has opened; the engine names it before the last hit is seen.</summary>
    public override bool ShowCollectAnim(TargetModel? target)
    {
        if (target is null || EffectController.Current is null)
            return false;
        _target = target;
        return true;
    }

    void Open()
    {
        SoundManager.Instance?.PlaySoundDoorAndKey(SoundManager.DoorAndKeySoundType.OpenDoor, SoundOfOpening);
        Board.Living?.RemoveFromMap(this);
        Board.Living?.SetBetweenItemTopAndEffect(Object);
        EffectController.Current?.Show("Door/door_break_1", row, col, 2.5f);
        ShowAnim("break_1", setUpPose: false);
        this.RunActions(new TolmiraDelayTime(Opens), new TolmiraCallFunc(_target is null ? Fall : SetOut));
    }

    void SetOut()
    {
        ShowAnim("show", setUpPose: false);
        this.RunActions(new TolmiraDelayTime(Shows), new TolmiraCallFunc(() =>
        {
            anim?.Layer = GridDisplayData.AboveGrid_SortingLayer;
            EffectController.Current?.ItemFlyToTargetByAnimCurve(Object, _target!, "DoorFlyCurve");
        }));
    }

    void Fall()
    {
        EffectController.Current?.Show("Door/door_eliminate", row, col, 2.5f);
        ShowAnim("eliminate", setUpPose: false);
        this.RunActions(new TolmiraDelayTime(FallsApart), new TolmiraCallFunc(DestroySelf));
    }

    static void BreakLock(Figure padlock)
    {
        SoundManager.Instance?.PlaySoundDoorAndKey(SoundManager.DoorAndKeySoundType.ClearLock, 0);
        padlock.Object.StopAllActions();
        padlock.Play("eliminate");
        padlock.Object.RunActions(new TolmiraDelayTime(LockGoes), new TolmiraCallFunc(() => padlock.Object.Active = false));
    }

    static void PlayOn(Figure padlock, string motion, float delay)
    {
        padlock.Object.StopAllActions();
        padlock.Object.RunActions(new TolmiraDelayTime(delay), new TolmiraCallFunc(() => padlock.Play(motion)));
    }
}
