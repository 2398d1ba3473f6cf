namespace Tolmira;

/// <summary>Pictures, icons and small animated figures for the interface, by name.</summary>
public static partial class AssetUtility
{
    static readonly StageLocal<Dictionary<string, Sprite>> PreLoadSpriteDict = new(() => []);

    static readonly Dictionary<TargetTypeElement, string> TargetFigures = new()
    {
        [TargetTypeElement.Waffle] = "waffle",
        [TargetTypeElement.Mice] = "mice",
        [TargetTypeElement.Envelope] = "envelope",
        [TargetTypeElement.Antique] = "antique",
        [TargetTypeElement.EndlessWall] = "musicNote",
        [TargetTypeElement.Button] = "button",
        [TargetTypeElement.MusicNote] = "Chandelier",
        [TargetTypeElement.Clock] = "clock",
        [TargetTypeElement.Umbrella] = "umbrella",
        [TargetTypeElement.Table] = "table",
        [TargetTypeElement.Door] = "door",
        [TargetTypeElement.Statue] = "statue",
        [TargetTypeElement.Lamp] = "lamp",
        [TargetTypeElement.Telephone] = "telephone",
        [TargetTypeElement.CuckooClock] = "cuckooClock",
        [TargetTypeElement.MarkedJelly] = "MarkedElement",
        [TargetTypeElement.TrainCarriage] = "train",
    };

    public static Sprite? CreateRequireImage(string name) => TemplateSprite("Requires/" + name);
    public static Sprite? CreateBoosterImage(string name) => TemplateSprite("Boosters/" + name);
    public static Sprite? CreateIconTaskImage(string name) => TemplateSprite("icontask/" + name);

    /// <summary>The picture of an icon template; if that is missing, the default's, when one is named.</summary>
    public static Sprite? CreateIconImage(string name, string? defaultName)
    {
        var path = name.StartsWith("treasurechest") ? "Assets/Art/AbResources/JovUI/CoinSaleGiftBox/" + name : "IconPrefabs/" + name;
        var icon = InstantiatePrefab(path, string.IsNullOrEmpty(defaultName), false);
        if (icon is null && !string.IsNullOrEmpty(defaultName))
            icon = LoadAsset("IconPrefabs/" + defaultName, false);
        return icon?.Get<Image>()?.Sprite;
    }

    /// <summary>What stands for a target in the level's top bar.</summary>
    public static SceneObject CreateTargetSpine(TargetTypeElement kind) => Made("Level/Require/require_" + TargetFigures.GetValueOrDefault(kind, "element"));

    public static CurveTemplate CreateCurveTemplate(string name)
    {
        var made = Made("CurveTemplate/" + name);
        made.Name = name;
        return made.Get<CurveTemplate>() ?? made.Add(new CurveTemplate());
    }

    /// <summary>The light in which two special pieces become one.</summary>
    public static SceneObject? CreateCombineEffect() => InstantiatePrefab("Effects/Spine/SpecialEffect/CombineSpecial");

    public static SceneObject CreateUsePropAnim(string name, string animName)
    {
        var made = Made("Effects/Spine/" + name);
        made.ShowSpineAnim(animName, false, 0);
        return made;
    }

    /// <summary>Makes the figure of a character for the talks at home. The ghost, who is never seen, borrows the decorator's.</summary>
    public static SceneObject? CreateCharacterSkeletonGraphic(string id)
    {
        var made = InstantiatePrefab($"Assets/Art/AbResources/JovUI/Character/{(id == "Ghost" ? "C1" : id)}/Spine");
        made?.Name = id;
        return made;
    }

    /// <summary>The picture of a template, read once for the whole run; a missing template is looked for again each time.</summary>
    static Sprite? TemplateSprite(string path)
    {
        var known = PreLoadSpriteDict.Value;
        if (!known.TryGetValue(path, out var sprite) && (sprite = Assets.Template(path)?.GetBelow<WorldImage>(inactive: true)?.Sprite) is not null)
            known[path] = sprite;
        return sprite;
    }
}
