using System.Numerics;

namespace Tolmira;

/// <summary>A word of praise, its size from 0 on, and whether it stands on an outline.</summary>
public record ComboWordTextConfig(string code, int font, bool outLine);

/// <summary>
/// Praises a long chain, aloud and in writing, when the board has come to rest: the longer the chain, the larger the word and the higher the call.
/// </summary>
public static class ComboWords
{
    const string Path = "Effects/ComboWord";
    const float Grows = 0.22f, Stands = 0.75f, Goes = 0.25f, MakesWay = 0.15f;

    /// <summary>The size and the number of the words for chains of at least so many matches, the longest chain first.</summary>
    static readonly (int matches, string size, int words)[] chains = [(9, "big", 2), (6, "middle", 4), (4, "small", 5)];

    static readonly float[] letters = [0.85f, 1, 1.2f];

    static readonly StageLocal<SceneObject?> shown = new();

    static readonly Dictionary<string, ComboWordTextConfig> words = new()
    {
        ["small_1"] = new("Nice!", 0, true), ["small_2"] = new("Good!", 0, true), ["small_3"] = new("Neat!", 0, true),
        ["small_4"] = new("Smooth!", 0, true), ["small_5"] = new("Hurray!", 0, true),
        ["middle_1"] = new("Great!", 1, true), ["middle_2"] = new("Lovely!", 1, true), ["middle_3"] = new("Super!", 1, true),
        ["middle_4"] = new("Splendid!", 1, true),
        ["big_1"] = new("Wonderful!", 2, true), ["big_2"] = new("Magnificent!", 2, true),
    };

    public static IEnumerable<KeyValuePair<string, Func<SceneObject>>> Templates =>
    [
        new(Path, static () => Recipes.Effect(
            Recipes.Sparkles(16, 2, 0.45f, 0.5f), new SceneObject("Word") { new WorldText { Layer = GridDisplayData.AboveGrid_SortingLayer } })),
    ];

    /// <param name="round">The number of the round: the words of one size take turns by it.</param>
    public static void Praise(int matches, int round)
    {
        var (_, size, count) = Array.Find(chains, chain => matches >= chain.matches);
        if (size is null)
            return;
        var skin = $"{size}_{round % count + 1}";
        SoundManager.Instance?.Combo(skin);
        Show(words[skin], "\n" + StringUtil.FormatXNum(matches));
    }

    /// <summary>Praises the player when all targets are met.</summary>
    public static void PraiseWin()
    {
        SoundManager.Instance?.YouDidIt();
        Show(new("You did it!", 2, true), "");
    }

    /// <summary>Takes the word of praise away early, to make room for what comes over the board.</summary>
    public static void MakeWay()
    {
        if (shown.Value.Living is not { } word)
            return;
        Tween.StopAll(word);
        word.ScaleTo(Vector3.Zero, MakesWay);
    }

    static void Show(ComboWordTextConfig word, string below)
    {
        if (LevelController.Current?.gridCamera is not { Exists: true, viewport: { } window }
            || EffectController.Current?.ShowEffectAndDestroy(Path, new(window.centerX, window.centerY, 0), 0, Grows + Stands + Goes) is not { } effect
            || effect.GetBelow<WorldText>() is not { } text)
            return;
        text.Value = word.code + below;
        text.Size = letters[word.font];
        text.Color = new(1, 0.93f, 0.62f);
        text.Outline = word.outLine ? new(0.45f, 0.13f, 0.3f) : null;
        shown.Value = text.Object;
        text.Object.SetAlpha(1);
        text.Object.LocalScale = new(0.2f);
        text.Object.ScaleTo(Vector3.One, Grows).With(Ease.OutBack);
        text.Object.RunActions(new TolmiraDelayTime(Grows + Stands), new TolmiraSpineFadeOut(Goes));
    }
}
