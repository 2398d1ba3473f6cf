using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The button of a start booster: locked, counted, or free for a while.</summary>
public class BoosterUI : Component
{
    const float Size = 185;

    public Booster booster = null!;
    public SceneObject checkBox = null!, addIcon = null!, activeProp = null!, lockProp = null!, infinityObj = null!, limitedObj = null!;

    /// <summary>The place above which the hint about a locked booster appears.</summary>
    public SceneObject infoParent = null!;

    public Text amountPropTxt = null!, infinityTxt = null!;

    bool isUsed;

    /// <summary>Whether the booster costs nothing now, and so is always taken along.</summary>
    public bool isInfinity { get; private set; }

    SceneObject AmountHolder => amountPropTxt.Object.Parent!;

    public static SceneObject Layout(Booster booster, Action pressed, Action pressedLocked)
    {
        var button = new BoosterUI { booster = booster };
        return Box(booster.Name, Size, Size,
            PlateButton(booster.Icon, pressed, Size).With(
                Layer("Limited",
                    Badge("green", "x0", 62, 30).At(57, -50).Take(out button.amountPropTxt),
                    Picture("ui/badge-green", 62, 70, Picture("ui/sign-plus", 40).At(0, 4)).At(57, -50).Take(out button.addIcon)).Take(out button.limitedObj),
                Picture("ui/counter", 176, 60,
                    Words("00:00:00", 34, width: 130, shrinks: true).At(0, 3).Take(out button.infinityTxt)).At(0, -70).Take(out button.infinityObj),
                Picture("ui/tick", 62, 70).Take(out button.checkBox)).Take(out button.activeProp),
            Pressable("Locked", "ui/button-plate", Size, Size, pressedLocked, sinks: 0.027f, LockedUntil(booster)).Take(out button.lockProp),
            Box("Info", 0, 0).At(Top).Take(out button.infoParent)).With(button);
    }

    /// <summary>Shows the booster anew every second: a shop above may have changed what the player has, and free time goes by.</summary>
    protected override void WhenEnabled()
    {
        Log.Write(LogKind.Info, $"{booster.Name}: free for {booster.FreeLeft} s");
        CallEvery(1, ShowState);
    }

    /// <summary>
    /// Shows how the booster stands now. A chosen one has a tick in the number's place; one that is free for a while always has it, above the time.
    /// </summary>
    void ShowState()
    {
        var (isUnlocked, free) = (booster.IsUnlocked, booster.FreeLeft);
        activeProp.Active = isUnlocked;
        lockProp.Active = !isUnlocked;
        isInfinity = free > 0;
        infinityObj.Active = isInfinity;
        infinityTxt.Value = TimeProcess.ConvertSecondToHour(free);
        checkBox.Active = isUsed || isInfinity;
        checkBox.At(57, isInfinity ? 52 : -50);
        limitedObj.Active = !checkBox.Active;
        amountPropTxt.Value = $"x{booster.Amount}";
        AmountHolder.Active = booster.Amount > 0;
        addIcon.Active = booster.Amount <= 0;
    }

    public void Use(bool isUse)
    {
        isUsed = isUse;
        ShowState();
        if (isUse)
            Wobble();
    }

    public void Wobble()
    {
        var sign = activeProp.Get<PictureButton>()!.face.Child(0);
        sign.StopAllActions();
        sign.LocalScale = Vector3.One;
        sign.RunAction(EffectUtil.CreateJellyAction(sign, 0, 0.8f));
    }
}
