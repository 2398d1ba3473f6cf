using System.Numerics;

namespace Tolmira;

/// <summary>A match brings an umbrella its colour. With the last one it opens, and clears the board in rings around itself.</summary>
public class ElimUmbrellaCmd(ElementModel element, ElementColor sideElimColor, TargetModel? target) : BaseCommand
{
    const float ELIM_ANIM_DURATION = 0.78f, COLOR_BOMB_DELAY = 1.31f, BOOM_DELAY = 0.2f;

    /// <summary>From the last hit on.</summary>
    public const float Opens = ELIM_ANIM_DURATION, Bursts = ELIM_ANIM_DURATION + COLOR_BOMB_DELAY;

    const float FliesAfter = 0.15f, RingCloses = 1.2f, BangAfter = 0.25f;

    readonly Engine _engine = Engine.Instance;
    readonly Grid? _board = Engine.Instance.currGridView.Living;
    readonly Element? _view = Engine.Instance.currGridView.Living?.GetElement(element);

    float _delay, _viewCount = -1;
    int _viewStep = 1, _elimRange, _maxRange = -1;

    /// <summary>The colour that a hit brings, on its way there; a candle brings one that the umbrella still lacks.</summary>
    public static ElementColor SendColour(Blow blow)
    {
        var umbrella = blow.Element;
        var wanted = umbrella.umbrellaColorsToGet;
        if (blow.Side is null && !blow.Source.Has(ElimSource.FireWork))
            return ElementColor.None;
        var color = blow.Side?.color ?? wanted.ElementAtOrDefault(Chance.Int(0, wanted.Count - 1));
        Vector2 from = blow.Side is { pos: var pos } ? new(pos.col, pos.row) : new(umbrella.col, umbrella.row);
        EffectController.Current.Living?.UmbrellaSideElimParticleFly(from, new(umbrella.col + 0.5f, umbrella.row + 0.5f), color);
        return color;
    }

    public override void Start()
    {
        if (sideElimColor != ElementColor.None && element.umbrellaColorsToGet.Remove(sideElimColor))
            element.umbrellaColorsGot.Add(sideElimColor);
        if (element.hp != element.lastHp)
            _view.Living?.OnHPChange();
        element.umbrellaColorsNum = element.umbrellaColorsGot.Count;
        if (!element.isDead)
            return;
        _engine.SetCellRecvDelayTime(element.range, ELIM_ANIM_DURATION + COLOR_BOMB_DELAY + BOOM_DELAY);
        PrepareBoom();
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        var isShowing = _viewCount >= 0;
        if (isShowing && (_viewCount -= deltaTime) < 0)
            ShowNext();
        if (_elimRange > _maxRange)
        {
            if (!isShowing)
                Done();
            return;
        }
        _delay -= deltaTime;
        if (_delay >= 0)
            return;
        _delay = BOOM_DELAY;
        ElimCurRange();
    }

    void PrepareBoom()
    {
        var (own, active) = (element.range, _engine.grid.activeRange);
        _elimRange = 1;
        _maxRange = Math.Max(
            Math.Max(own.minRow - active.minRow, active.maxRow - own.maxRow), Math.Max(own.minCol - active.minCol, active.maxCol - own.maxCol));
        _delay = ELIM_ANIM_DURATION + COLOR_BOMB_DELAY;
        _viewCount = ELIM_ANIM_DURATION;
    }

    void ShowNext()
    {
        switch (_viewStep++)
        {
            case 1:
                if (_view.Exists)
                    _board.Living?.SetBetweenItemTopAndEffect(_view.Object);
                AddElimParticle();
                _viewCount = COLOR_BOMB_DELAY;
                break;
            case 2:
                PlayBoomParticle();
                if (target is null)
                    _view.Living?.ShowAnim("eliminate", false, 0, false);
                _viewCount = FliesAfter;
                break;
            case 3 when _view.Living?.ShowCollectAnim(target) != true:
                target?.Arrive();
                break;
        }
    }

    /// <summary>It stays with the umbrella.</summary>
    void AddElimParticle()
    {
        if (_view.Living?.anim is { } figure && AssetUtility.InstantiatePrefab("Effects/Particle/Umbrella/Umbrella_eliminate") is { } effect)
        {
            figure.Object.Add(effect);
            (effect.LocalPosition, effect.LocalAngles, effect.LocalScale) = (default, default, Vector3.One);
        }
        SoundManager.Instance?.PlayUmbrellaSound(SoundManager.UmbrellaSoundType.Celected, 0);
    }

    void PlayBoomParticle()
    {
        EffectController.Current.Living?.Show("Color_ColorBomb_jov/ColorBomb_ColorBomb_2", element.row + 0.5f, element.col + 0.5f, 2);
        SoundManager.Instance?.PlayUmbrellaSound(SoundManager.UmbrellaSoundType.Explosion, BangAfter);
    }

    void ElimCurRange()
    {
        var (own, ring) = (element.range, _elimRange++);
        int bottom = own.minRow - ring, top = own.maxRow + ring, left = own.minCol - ring, right = own.maxCol + ring;
        for (var row = bottom; row <= top; row++)
            for (var col = left; col <= right; col += row == bottom || row == top ? 1 : right - left)
                if (_engine.grid.GetActiveCellAt(row, col) is { } cell)
                    _engine.Hit(cell, ElimSource.Umbrella, RingCloses);
    }
}
