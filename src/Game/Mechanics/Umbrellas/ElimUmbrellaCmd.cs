using System.Numerics;

namespace Tolmira;

/// <summary>A match brings an umbrella its colour. With the last one it opens, and clears the board in rings around itself.</summary>
public class ElimUmbrellaCmd(ElementModel element, ElementColor sideElimColor, TargetModel? target) : BaseCommand
{
    const float ELIM_ANIM_DURATION = 0.78f, COLOR_BOMB_DELAY = 1.31f, BOOM_DELAY = 0.2f;

    /// <summary>Seconds from the last hit until the umbrella opens, and until it bursts.</summary>
    public const float Opens = ELIM_ANIM_DURATION, Bursts = ELIM_ANIM_DURATION + COLOR_BOMB_DELAY;

    /// <summary>Seconds from the burst until the umbrella sets out for its target.</summary>
    public const float FliesAfter = 0.15f;

    const float RingCloses = 1.2f, BangAfter = 0.25f;

    /// <summary>Sends the colour of a hit to the umbrella, and answers which it is. A candle brings one that the umbrella still lacks.</summary>
    public static ElementColor SendColour(Blow blow)
    {
        var umbrella = blow.Element;
        var wanted = umbrella.umbrellaColorsToGet;
        if (blow.Side is null && !blow.Source.Has(ElimSource.FireWork))
            return ElementColor.None;
        var color = blow.Side?.color ?? wanted.ElementAtOrDefault(Chance.Int(0, wanted.Count - 1));
        Vector2 from = blow.Side is { pos: var pos } ? new(pos.col, pos.row) : new(umbrella.col, umbrella.row);
        Effects?.UmbrellaSideElimParticleFly(from, new(umbrella.col + 0.5f, umbrella.row + 0.5f), color);
        return color;
    }

    protected override IEnumerator<float> Play()
    {
        var view = ViewOf(element);
        if (sideElimColor != ElementColor.None && element.umbrellaColorsToGet.Remove(sideElimColor))
            element.umbrellaColorsGot.Add(sideElimColor);
        if (element.hp != element.lastHp)
            view?.OnHPChange();
        element.umbrellaColorsNum = element.umbrellaColorsGot.Count;
        if (!element.isDead)
            yield break;
        Engine.SetCellRecvDelayTime(element.range, Bursts + BOOM_DELAY);
        yield return Opens;

        if (view.Exists)
            Shown?.SetBetweenItemTopAndEffect(view.Object);
        AddElimParticle(view);
        yield return Bursts - Opens;

        PlayBoomParticle();
        view.Living?.ShowAnim(target is null ? "eliminate" : "settles", setUpPose: false);
        HitRing(1);
        yield return FliesAfter;

        if (view.Living?.ShowCollectAnim(target) != true)
            target?.Arrive();
        yield return BOOM_DELAY - FliesAfter;

        for (var ring = 2; HitRing(ring); ring++)
            yield return BOOM_DELAY;
    }

    /// <summary>Adds the effect of an opening umbrella, which moves along with it.</summary>
    static void AddElimParticle(Element? view)
    {
        if (view.Living?.anim is { } figure && AssetUtility.InstantiatePrefab("Effects/Particle/Umbrella/Umbrella_eliminate") is { } effect)
        {
            figure.Object.Add(effect);
            (effect.LocalPosition, effect.LocalAngles, effect.LocalScale) = (default, default, Vector3.One);
        }
        SoundManager.Instance?.PlayUmbrellaSound(SoundManager.UmbrellaSoundType.Celected, 0);
    }

    void PlayBoomParticle()
    {
        Effects?.Show("Color_ColorBomb_jov/ColorBomb_ColorBomb_2", element.row + 0.5f, element.col + 0.5f, 2);
        SoundManager.Instance?.PlayUmbrellaSound(SoundManager.UmbrellaSoundType.Explosion, BangAfter);
    }

    /// <summary>Hits the cells of one ring around the umbrella; false when the whole ring lies outside the board.</summary>
    bool HitRing(int ring)
    {
        var own = element.range;
        int bottom = own.minRow - ring, top = own.maxRow + ring, left = own.minCol - ring, right = own.maxCol + ring;
        for (var row = bottom; row <= top; row++)
            for (var col = left; col <= right; col += row == bottom || row == top ? 1 : right - left)
                if (Engine.grid.GetActiveCellAt(row, col) is { } cell)
                    Engine.Hit(cell, ElimSource.Umbrella, RingCloses);
        var board = Engine.grid.activeRange;
        return bottom >= board.minRow || top <= board.maxRow || left >= board.minCol || right <= board.maxCol;
    }
}
