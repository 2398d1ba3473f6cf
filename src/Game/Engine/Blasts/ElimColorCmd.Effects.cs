using System.Numerics;

namespace Tolmira;

// What a colour bomb looks like. The rules run the same when none of it exists.
public partial class ElimColorCmd
{
    const float TrailDepthStep = 0.01f;

    readonly Grid? _gridView;
    readonly Element? _otherView;
    readonly List<SceneObject> _effects = [];
    Element? _colorView, _effectView;
    float _startTrailZ;

    void ShowEffectPiece()
    {
        if (!_gridView.Exists)
            return;
        _effectView = AssetUtility.CreateElement(_effectElem);
        if (_isColorProp)
            foreach (var child in _effectView.Object)
                child.SetAlpha(0);
        _gridView.AddItem(_effectView);
        if (Effects is { } effects)
            TransformUtil.AddChild(effects.gridEffectsHolder, _effectView.Object);
    }

    void TakeColorView(ElementModel colorElem)
    {
        _colorView = _gridView?.GetElement(colorElem);
        if (_colorView.Exists)
            _colorView.Object.Active = false;
    }

    void FadeEffectPieceIn()
    {
        if (!_effectView.Exists)
            return;
        foreach (var child in _effectView.Object)
            child.RunAction(new TolmiraSpineFadeIn(0.1f));
    }

    void ShowCombining()
    {
        if (!_effectView.Exists)
            return;
        if (!_isColorProp)
        {
            if (_colorView.Exists)
                _colorView.Object.Active = false;
            if (_effectView.Object.ChildCount > 0)
                _effectView.Object.Child(0).Active = false;
            if (IsOtherElemComplex && _otherView.Exists)
                _otherView.Object.RunAction(new TolmiraSpineFadeOut(0.25f));
        }
        ShowEffectUnder(_effectView, "Effects/Spine/SpecialEffect/Rainbowfx_Loop", 1);
    }

    void ShowTrail(ElementModel target, Vector2 offset)
    {
        if (!_effectView.Exists || AssetUtility.InstantiatePrefab("Effects/Spine/SpecialEffect/Rainbow_" + (_isColorProp ? "Beam" : "Trail")) is not { } trail)
            return;
        // The drawn trail begins at the bomb; while its child is off it leaves no streak on the way there.
        var streak = trail.ChildCount > 0 ? trail.Child(0) : null;
        if (streak is not null)
            streak.Active = false;
        TransformUtil.AddChild(_effectView.Object, trail);
        trail.LocalScale = Vector3.One;
        trail.LocalPosition = new(0, 0, _startTrailZ);
        if (streak is not null)
            streak.Active = true;
        _startTrailZ += TrailDepthStep;
        trail.Get<RainbowLaser>()?.StartFly(offset, (int)target.color - 1);
        trail.Get<SpineColorLaser>()?.StartFly(offset);
        _effects.Add(trail);
    }

    void ShowTrailEnd(ElementModel target)
    {
        if (_gridView?.GetElement(target) is not { } view)
            return;
        Effects?.PlayComplexBornEffect(view);
        if (target.isBomb || _gridModel.GetCellAt(target.position) is { obstacle.isPassElim: false })
            return;
        view.ShowShakeAnim();
        ShowEffectUnder(view, "Effects/Particle/Color_ColorBomb_jov/ColorBomb_yuansu_2", 0);
    }

    void ShowColorExplosion() => _effectView.Living?.ShowExplodeColor();

    void ShowEffectUnder(Element view, string path, float depth)
    {
        if (Effects?.ShowEffectAndDestroy(path, default, 0, 0, parent: view.Object) is not { } effect)
            return;
        TransformUtil.SetPositionZ(effect, depth);
        _effects.Add(effect);
    }

    /// <summary>Takes all effects off, and shows the bomb burst.</summary>
    void DestroyEffects()
    {
        Effects?.ShowEffectAndDestroy(
            "Effects/Spine/SpecialEffect/Rainbowfx_End", new(_position.col, _position.row, 0), 0, 0.5f);
        foreach (var effect in _effects)
            Effects?.DestroyEffect(effect);
        _effects.Clear();
    }
}
