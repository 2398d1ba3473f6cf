using System.Numerics;

namespace Tolmira;

// What a colour bomb looks like. The rules run the same when none of it exists.
public partial class ElimColorCmd
{
    const float TrailDepthStep = 0.01f;

    readonly Grid? gridView;
    readonly Element? otherView;
    readonly List<SceneObject> effects = [];
    Element? colorView, effectView;
    float startTrailZ;

    void ShowEffectPiece()
    {
        if (!gridView.Exists)
            return;
        effectView = AssetUtility.CreateElement(effectElem);
        if (_isColorProp)
            foreach (var child in effectView.Object)
                child.SetAlpha(0);
        gridView.AddItem(effectView);
        if (Effects is { } effects)
            TransformUtil.AddChild(effects.gridEffectsHolder, effectView.Object);
    }

    void TakeColorView(ElementModel colorElem)
    {
        colorView = gridView?.GetElement(colorElem);
        if (colorView.Exists)
            colorView.Object.Active = false;
    }

    void FadeEffectPieceIn()
    {
        if (!effectView.Exists)
            return;
        foreach (var child in effectView.Object)
            child.RunAction(new TolmiraSpineFadeIn(0.1f));
    }

    void ShowCombining()
    {
        if (!effectView.Exists)
            return;
        if (!_isColorProp)
        {
            if (colorView.Exists)
                colorView.Object.Active = false;
            if (effectView.Object.ChildCount > 0)
                effectView.Object.Child(0).Active = false;
            if (IsOtherElemComplex && otherView.Exists)
                otherView.Object.RunAction(new TolmiraSpineFadeOut(0.25f));
        }
        ShowEffectUnder(effectView, "Effects/Spine/SpecialEffect/Rainbowfx_Loop", 1);
    }

    void ShowTrail(ElementModel target, Vector2 offset)
    {
        if (!effectView.Exists || AssetUtility.InstantiatePrefab("Effects/Spine/SpecialEffect/Rainbow_" + (_isColorProp ? "Beam" : "Trail")) is not { } trail)
            return;
        // The drawn trail begins at the bomb; while its child is off it leaves no streak on the way there.
        var streak = trail.ChildCount > 0 ? trail.Child(0) : null;
        if (streak is not null)
            streak.Active = false;
        TransformUtil.AddChild(effectView.Object, trail);
        trail.LocalScale = Vector3.One;
        trail.LocalPosition = new(0, 0, startTrailZ);
        if (streak is not null)
            streak.Active = true;
        startTrailZ += TrailDepthStep;
        trail.Get<RainbowLaser>()?.StartFly(offset, (int)target.color - 1);
        trail.Get<SpineColorLaser>()?.StartFly(offset);
        effects.Add(trail);
    }

    void ShowTrailEnd(ElementModel target)
    {
        if (gridView?.GetElement(target) is not { } view)
            return;
        Effects?.PlayComplexBornEffect(view);
        if (target.isBomb || _gridModel.GetCellAt(target.position) is { obstacle.isPassElim: false })
            return;
        view.ShowShakeAnim();
        ShowEffectUnder(view, "Effects/Particle/Color_ColorBomb_jov/ColorBomb_yuansu_2", 0);
    }

    void ShowColorExplosion() => effectView.Living?.ShowExplodeColor();

    void ShowEffectUnder(Element view, string path, float depth)
    {
        if (Effects?.ShowEffectAndDestroy(path, default, 0, 0, parent: view.Object) is not { } effect)
            return;
        TransformUtil.SetPositionZ(effect, depth);
        effects.Add(effect);
    }

    /// <summary>Takes all effects off, and shows the bomb burst.</summary>
    void DestroyEffects()
    {
        Effects?.ShowEffectAndDestroy(
            "Effects/Spine/SpecialEffect/Rainbowfx_End", new(position.col, position.row, 0), 0, 0.5f);
        foreach (var effect in effects)
            Effects?.DestroyEffect(effect);
        effects.Clear();
    }
}
