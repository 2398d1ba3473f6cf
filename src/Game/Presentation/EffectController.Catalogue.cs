using System.Numerics;

namespace Tolmira;

/// <summary>The effects of a board, by what happens there.</summary>
public partial class EffectController
{
    const string Particle = "Effects/Particle/", Spine = "Effects/Spine/";
    const string Dust = Particle + "bomb/bomb";
    const float InFrontOfPiece = -0.001f;

    static SoundManager? Sounds => SoundManager.Instance;

    /// <summary>Plays the effect and the sound of a hit on a piece, which has its new hit points already.</summary>
    public void PlayElimElementEffect(Element view)
    {
        if (view is { Exists: true, element: { Kind.Hit: { } hits } piece })
            Show(hits(piece, view.Cell), view);
    }

    public void Show(Hit hit, ItemView view)
    {
        if (Sounds is { } sounds)
            hit.Sound?.Invoke(sounds);
        if (hit.Effect is not { } effect)
            return;
        var place = view.Object.LocalPosition;
        ShowEffectAndDestroy(Particle + effect.Name, place with { Z = 0 }, effect.Delay, effect.Seconds);
    }

    public void PlayBreakObstacleEffect(Obstacle view)
    {
        if (view.obstacle is { Kind.Hit: { } hits } obstacle)
            Show(hits(obstacle, view.Cell), view);
    }

    public void PlayCrushAdditionEffect(Addition view)
    {
        if (view.addition is { Kind.Hit: { } hits } addition)
            Show(hits(addition, view.Cell), view);
    }

    public void PlayAddAdditionEffect(Addition view)
    {
        if (view.addition?.Kind.Arrives is { } arrival)
            Show(arrival, view);
    }

    /// <summary>Plays the effect and the sound of a special piece that has just come into being.</summary>
    public void PlayComplexBornEffect(Element view)
    {
        if (Sounds is { } sounds && view.element is { Kind.Born: { } cry } born)
            cry(sounds, born);
        if (view.element is { isBomb: true })
            ShowEffectAndDestroy(Dust, new(0, 0, InFrontOfPiece), 0, 1, parent: view.Object);
        view.ShowBombAnim();
    }

    public void ShowBombFormEffect(int row, int col, SceneObject? parent = null) => ShowEffectAndDestroy(Dust, new(col, row, 0), 0, 1, parent: parent);

    public void ShowJellyElimEffect(ElementColor color, int row, int col) =>
        Show($"brick_eliminate/brick{(int)color}_eliminate", row, col, 1);

    public void ShowJamSpreadEffect(int row, int col)
    {
        Show("jam/jam_spread", row, col, 5);
        Sounds?.SprawJam();
    }

    /// <summary>Shows honey that splashes to two opposite sides.</summary>
    public void ShowSplashHoneyEffect(int row, int col, int angle)
    {
        Splash()?.LocalScale *= new Vector3(-1, 1, 1);
        Splash();

        SceneObject? Splash()
        {
            var half = ShowEffectAndDestroy("Level/Effect/HoneyExplode", new(col, row, 0), 0, 1.08f, 0.61f, rotation: angle);
            half?.ShowSpineAnim("honey_jar_horizontal", false, 0);
            return half;
        }
    }

    /// <summary>Shows any effect in front of a piece, after some seconds; with 0 the delay is drawn by chance.</summary>
    public void ShowCollectJellyEffectForToyCarActivity(Element view, string path, float delay)
    {
        const float Seconds = 1.35f, LongestChance = 0.2f, InFront = 0.1f;
        if (delay <= 0)
            delay = LongestChance * (float)TolmiraFastRandom.Looks.NextDouble();
        ShowEffectAndDestroy(path, view.Object.LocalPosition - new Vector3(0, 0, InFront), delay, Seconds);
    }

    // Blasts

    public void ShowHBombEffect(ElementColor color, int row, int col, float scale = 1) =>
        Show(color == ElementColor.MagicMirror ? "FireworkPillows/FireworkPillows_heng" : "explode_striped_jov/zha_heng", row, col, 2, scale);

    public void ShowVBombEffect(ElementColor color, int row, int col, float scale = 1) =>
        Show(color == ElementColor.MagicMirror ? "FireworkPillows/FireworkPillows_shu" : "explode_striped_jov/zha_shu", row, col, 2, scale);

    public void ShowSBombEffect(int row, int col) => ShowEffectAndDestroy(Spine + "Bomb/ZhaShizi", new(col, row, 0), 0, 2);

    /// <summary>Shows the blast of an area bomb; the power says how many cells it reaches to each side.</summary>
    public void ShowSquareWithSquare(Vector3 position, int power)
    {
        if (power is >= 1 and <= 3)
            ShowEffectAndDestroy($"{Spine}Bomb/bomb_cross_{2 * power + 1}x{2 * power + 1}", position, 0, 1.5f);
    }

    /// <summary>Shows the blast of a square bomb in the middle between two cells.</summary>
    public void ShowSquareWithSquare(int row1, int col1, int row2, int col2, ElementColor color) =>
        Show($"explode_square/brick{(int)(color == ElementColor.None ? ElementColor.Blue : color)}_square", (row1 + row2) / 2f, (col1 + col2) / 2f, 1, 1.67f);

    /// <summary>Shows a blast along row, column and both diagonals.</summary>
    public void ShowEightDirectionBombEffect(int row, int col, float scale)
    {
        foreach (var way in (string[])["brick2_horizontal", "brick2_vertical", "brick1_northEast", "brick1_northWest"])
            Show($"explode_striped/{way}", row, col, 2, scale);
    }

    // Two special pieces in one move

    public void ShowCommonCombination(Vector3 position) => ShowEffectAndDestroy(Particle + "move_combination/move_combination_1", position, 0, 3);

    /// <summary>Shows the light in which two special pieces become one, and tells the log their kinds. The board moves the pieces themselves.</summary>
    public void ShowCommonCombination(Vector3 position, int subType1, int subType2)
    {
        ShowEffectAndDestroy(Particle + "move_combination/move_combination", position, 0, 3);
        TolmiraDebug.LogFormat("{0} and {1}", subType1, subType2);
    }

    public void ShowColorWithColorCombination(Vector3 position)
    {
        ShowEffectAndDestroy(Particle + "Color_ColorBomb_jov/ColorBomb_ColorBomb_1_a", position, 0, 2.3f);
        ShowEffectAndDestroy(Particle + "Color_ColorBomb_jov/ColorBomb_ColorBomb_1_b", position, 0, 2.1f);
        ShowEffectAndDestroy(Spine + "SpecialEffect/ColorBomb_ColorBomb", position, 0, 2.3f);
    }

    public void ShowColorWithColorExplosion(Vector3 position) =>
        ShowEffectAndDestroy(Particle + "Color_ColorBomb_jov/ColorBomb_ColorBomb_2", position, 2.1f, 2);

    public void ShowColorWithColorExplosionMagicMirror(Vector3 position) =>
        ShowEffectAndDestroy(Particle + "Color_ColorBomb_jov/ColorBomb_ColorBomb_2", position, 0, 2);

    // The shuffle, in the middle of what is seen of the board

    public void ShowShuffleElim(Vector3 position) =>
        ShowEffectAndDestroy("Level/Grid/shuffle_top", position, 0, 2.5f, 0.6f, sortingLayer: GridDisplayData.AboveGrid_SortingLayer);

    /// <param name="light">How strong the light is, up to 1.</param>
    public void ShowShuffleHoleElim(Vector3 position, float light = 1) =>
        ShowEffectAndDestroy(Particle + "shuffle_bottom/shuffle_bottom", position, 0, 4, 0.6f, sortingLayer: GridDisplayData.AboveGrid_SortingLayer)
            .setOpacity(light);
}
