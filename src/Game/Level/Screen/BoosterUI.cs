using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The button of a start booster: locked, counted, or free for a while.</summary>
public class BoosterUI : Component
{
    const float Size = 185;

    sealed record Booster(string Icon, Func<UserConfig, int> Amount, Func<UserConfig, int> FreeSeconds, Func<UserConfig, float> FreeSince, Action<UserConfig> EndFree);

    static readonly Dictionary<StartPropType, Booster> boosters = new()
    {
        [StartPropType.Stripe] = new("icons/booster-horizontal", user => user.AmountProp1, user => user.TimeStartProp1Infinity, user => user.startTimeResetStartProp1, user => user.TimeStartProp1Infinity = 0),
        [StartPropType.Bomb] = new("icons/booster-bomb", user => user.AmountProp2, user => user.TimeStartProp2Infinity, user => user.startTimeResetStartProp2, user => user.TimeStartProp2Infinity = 0),
        [StartPropType.ColorBomb] = new("icons/booster-rainbow", user => user.AmountProp3, user => user.TimeStartProp3Infinity, user => user.startTimeResetStartProp3, user => user.TimeStartProp3Infinity = 0),
    };

    public StartPropType startPropType;
    public SceneObject checkBox = null!, addIcon = null!, activeProp = null!, lockProp = null!, infinityObj = null!, limitedObj = null!;

    /// <summary>Above it stands the hint of a locked one.</summary>
    public SceneObject infoParent = null!;

    public Text amountPropTxt = null!, infinityTxt = null!;

    Routine? countDown;

    /// <summary>It costs nothing now, and is always taken along.</summary>
    public bool isInfinity { get; private set; }

    static UserConfig User => UserConfig.Instance;

    public static string IconOf(StartPropType type) => Of(type).Icon;
    public static bool IsUnlocked(StartPropType type) => PropConfig.Current.IsPropUnlock(Sold(type), User.LevelPlay - 1);

    static Booster Of(StartPropType type) => boosters[type == StartPropType.Square ? StartPropType.Bomb : type];

    /// <summary>The bomb's button and the board have two names for it.</summary>
    static StartPropType Sold(StartPropType type) => type == StartPropType.Bomb ? StartPropType.Square : type;

    Booster It => boosters[startPropType];

    SceneObject AmountHolder => amountPropTxt.Object.Parent!;

    public static SceneObject Layout(StartPropType type, Action pressed, Action pressedLocked)
    {
        var button = new BoosterUI { startPropType = type };
        var booster = boosters[type];
        return Box(type.ToString(), Size, Size,
            PlateButton(booster.Icon, pressed, Size).With(
                Layer("Limited",
                    Badge("green", "x0", 62, 30).At(57, -50).Take(out button.amountPropTxt),
                    Picture("ui/badge-green", 62, 70, Picture("ui/sign-plus", 40).At(0, 4)).At(57, -50).Take(out button.addIcon),
                    Picture("ui/tick", 62, 70).At(57, -50).Take(out button.checkBox)).Take(out button.limitedObj),
                Picture("ui/counter", 176, 60, Words("00:00:00", 34).At(0, 3).Take(out button.infinityTxt)).At(0, -70).Take(out button.infinityObj)).Take(out button.activeProp),
            Pressable("Locked", "ui/button-plate", Size, Size, pressedLocked, sinks: 0.027f, LockedUntil(Sold(type))).Take(out button.lockProp),
            Box("Info", 0, 0).At(Top).Take(out button.infoParent)).With(button);
    }

    public void SetStateProp()
    {
        countDown?.Stop();
        var isUnlocked = IsUnlocked(startPropType);
        activeProp.Active = isUnlocked;
        lockProp.Active = !isUnlocked;
        isInfinity = isUnlocked && It.FreeSeconds(User) > 0;
        if (isInfinity)
            countDown = StartRoutine(CountDown());
        ShowState();
    }

    /// <summary>The mark of a chosen booster takes the number's place.</summary>
    public void Use(bool isUse)
    {
        checkBox.Active = isUse;
        AmountHolder.Active = !isUse;
        var sign = activeProp.Get<PictureButton>()!.face.Child(0);
        sign.StopAllActions();
        sign.LocalScale = Vector3.One;
        if (isUse)
            sign.RunAction(EffectUtil.CreateJellyAction(sign, 0, 0.8f));
    }

    void ShowState()
    {
        limitedObj.Active = !isInfinity;
        infinityObj.Active = isInfinity;
        var amount = It.Amount(User);
        amountPropTxt.Value = $"x{amount}";
        AmountHolder.Active = amount > 0;
        addIcon.Active = amount <= 0;
    }

    IEnumerator<Wait> CountDown()
    {
        while (It.FreeSeconds(User) - (Clock.Now - It.FreeSince(User)) is > 0 and var left)
        {
            infinityTxt.Value = TimeProcess.ConvertSecondToHour(left);
            yield return Wait.Seconds(1);
        }
        isInfinity = false;
        It.EndFree(User);
        ShowState();
    }
}
