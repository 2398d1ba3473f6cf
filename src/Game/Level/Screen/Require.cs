using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

public enum RequireType { LevelRequirePreview, LevelTopBar, LevelFailed, LevelAddFive }

/// <summary>One target of a level: its picture, and how many are still to collect or whether it is met.</summary>
public class Require : Component
{
    /// <summary>The most targets that a level can have: top bar and panels have room for no more.</summary>
    public const int Most = 4;

    const float Tick = 0.3f;                        // of a square widget's size
    const float IconSize = 76;                      // on the top bar, within the glass

    /// <summary>
    /// The way from the middle of a thing that stands on four cells to its lower left cell, by which it is held, in units of the world.
    /// </summary>
    static readonly Vector3 middleOfFour = new(-0.31f, -0.31f, 0);

    /// <summary>How far from the icon's middle a flight ends, so that what arrives covers the icon; 0 for kinds that are missing here.</summary>
    static readonly Dictionary<TargetTypeElement, Vector3> collectFlyTargetOffset = new()
    {
        [TargetTypeElement.Table] = middleOfFour,
        [TargetTypeElement.Umbrella] = middleOfFour,
        [TargetTypeElement.Door] = middleOfFour,
    };

    readonly TargetCollectEffect targetCollectEffect = new();
    SceneObject? itemSpine;
    TargetTypeElement targetType;
    string currIconDir = "";

    public Image itemRender = null!;
    public Text numLabel = null!;
    public SceneObject cell = null!, complete = null!;
    public SceneObject? uncomplete;

    public int num
    {
        get;
        set
        {
            field = value;
            numLabel.Value = $"{value}";
        }
    }

    public bool ShowNum
    {
        get;
        set
        {
            field = value;
            numLabel.Object.Active = value;
        }
    }

    /// <summary>Whether the target is met.</summary>
    public bool Completed
    {
        get;
        set
        {
            field = value;
            UpdateMarks();
            UpdateIcon();
        }
    }

    /// <summary>Whether the widget has a mark that tells if the target is met.</summary>
    public bool ShowCompleted
    {
        get;
        set
        {
            field = value;
            UpdateMarks();
        }
    }

    /// <summary>The name of the picture that shows while the target is unmet; empty for the usual one.</summary>
    public string UncompletedIconDir
    {
        get;
        set
        {
            field = value;
            UpdateIcon();
        }
    } = "";

    /// <summary>The name of the target's usual picture.</summary>
    public string CompletedIconDir
    {
        get;
        set
        {
            field = value;
            UpdateIcon();
        }
    } = "";

    /// <summary>Builds a square target for panels, with its number and its mark in the corners.</summary>
    public static SceneObject Layout(float size)
    {
        var target = new Require();
        return Well("Target", size, size,
            Picture("ui/cell", size * 0.8f).Take(out target.cell).Hidden(),
            Picture("ui/star", size * 0.74f).Named("Icon").Take(out target.itemRender),
            Words("", size * 0.34f, White, Night, size, Align.Right).At(BottomRight, -size * 0.62f, size * 0.21f).Take(out target.numLabel),
            Picture("ui/tick", size * Tick, size * Tick * 1.125f).At(TopRight, -size * 0.17f, -size * 0.18f).Take(out target.complete).Hidden(),
            Picture("ui/missed", size * Tick).At(TopRight, -size * 0.17f, -size * 0.18f).Take(out target.uncomplete).Hidden()).With(target);
    }

    /// <summary>Builds a wide target for the top bar: first the picture, where flights end, then the number.</summary>
    public static SceneObject Slot()
    {
        var target = new Require();
        return Picture("ui/target-slot", 192, 108,
            Picture("ui/cell", IconSize).At(-41, 0).Take(out target.cell).Hidden(),
            Picture("ui/star", IconSize).Named("Icon").At(-41, 0).Take(out target.itemRender),
            Words("", 62, White, Night, width: 92, shrinks: true).At(39, 0).Take(out target.numLabel),
            Picture("ui/tick", 58, 65).At(39, 0).Take(out target.complete).Hidden()).Named("Target").With(target);
    }

    /// <summary>Shows the targets of a level side by side, about the middle of their place.</summary>
    /// <param name="widgets">Those that are left over hide.</param>
    /// <returns>How many show.</returns>
    public static int ShowRow(Require[] widgets, RequireType type, float step, IEnumerable<TargetModel> targets)
    {
        TargetModel[] shown = [.. targets.Where(static target => target.type != ItemType.None).Take(widgets.Length)];
        for (var i = 0; i < widgets.Length; i++)
        {
            widgets[i].Object.Active = i < shown.Length;
            if (i >= shown.Length)
                continue;
            widgets[i].Object.At((i - (shown.Length - 1) / 2f) * step, 0);
            widgets[i].InitView(type, shown[i]);
        }
        return shown.Length;
    }

    public void InitView(RequireType type, TargetModel target)
    {
        Completed = target.isComplete;
        num = type == RequireType.LevelRequirePreview ? target.numReq : target.GetRemainNum();
        ShowNum = type switch
        {
            RequireType.LevelFailed => false,
            RequireType.LevelAddFive => !target.isComplete,
            RequireType.LevelTopBar => !IsLollipop(target),
            _ => true,
        };
        ShowCompleted = type is RequireType.LevelFailed or RequireType.LevelAddFive && !IsLollipop(target);
        CompletedIconDir = target.resource;
        UncompletedIconDir = type == RequireType.LevelFailed && IsLollipop(target) ? target.resource + "_f" : "";
        itemSpine.Living?.Destroy();
        itemSpine = LivingTargets.Create(target, itemRender.Object, itemRender.Object.Get<LayoutRect>()!.Size.X);
        cell.Active = ItemKinds.Of(target.type, target.subType) is { IsGlass: true };
        itemRender.Visible = itemSpine is null;
        targetType = LivingTargets.KindOf(target);
        targetCollectEffect.SetView(itemRender.Object, targetType);
        if (type == RequireType.LevelTopBar && IsLollipop(target))
            ReverseUI();
    }

    public Vector3 GetCollectFlyTargetOffset() => collectFlyTargetOffset.GetValueOrDefault(targetType);

    /// <summary>Puts the picture to the right and the number to the left.</summary>
    public void ReverseUI()
    {
        foreach (var (part, side) in ((SceneObject, int)[])[(cell, 1), (itemRender.Object, 1), (numLabel.Object, -1), (complete, -1)])
            if (part.Get<LayoutRect>() is { } place)
                place.Anchored = place.Anchored with { X = side * MathF.Abs(place.Anchored.X) };
    }

    /// <summary>Shows that something has arrived at the target, and plays its sound.</summary>
    public void ShowCollectAnimAndPlaySound()
    {
        targetCollectEffect.ShowAnimCollected();
        SoundManager.Instance?.CollectElement();
    }

    public void ShowParticleEffect(string name, float destroyDelay) =>
        EffectController.Current?.ShowOverInterface(name, itemRender.Object.Position, destroyDelay);

    /// <summary>Shows that the target is met: the mark takes the number's place with a bounce.</summary>
    public void ShowCompleteAnim(TargetModel target)
    {
        Completed = true;
        ShowNum = false;
        ShowCompleted = !IsLollipop(target);
        EffectController.Current?.RequireFlyDisposeElim(complete.Position);
        complete.LocalScale = new(2, 2, 1);
        complete.RunActions(new TolmiraScaleTo(0.2f, 0.8f, 0.8f, 1), new TolmiraScaleTo(0.2f, 1.2f, 1.2f, 1), new TolmiraScaleTo(0.1f, 1, 1, 1));
    }

    /// <summary>Takes the tick away again, because the target asks for more than had been collected.</summary>
    public void Reopen()
    {
        Completed = false;
        ShowNum = true;
    }

    /// <summary>Whether the target is the fairy's lollipop: there is only one, so the top bar shows neither a number nor a tick for it.</summary>
    static bool IsLollipop(TargetModel target) => target is { type: ItemType.Element, subType: (int)ElementType.Lollipop };

    void UpdateIcon()
    {
        var wanted = UncompletedIconDir != "" && !Completed ? UncompletedIconDir : CompletedIconDir;
        if (wanted == currIconDir)
            return;
        currIconDir = wanted;
        itemRender.Sprite = AssetUtility.CreateRequireImage(wanted);
    }

    void UpdateMarks()
    {
        complete.Active = ShowCompleted && Completed;
        uncomplete?.Active = ShowCompleted && !Completed;
    }
}
