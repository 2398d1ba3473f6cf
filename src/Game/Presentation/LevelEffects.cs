namespace Tolmira;

/// <summary>What a level needs so that its effects are seen.</summary>
public static class LevelEffects
{
    const float BeforeInterface = GridDisplayData.UI_DISTANCE - 1;

    /// <summary>The shake of a hammer's blow: down at once, then it swings out.</summary>
    static readonly CameraShakeData spoon = new(
        Curve.Line((0, 0), (0.05f, 0.5f), (0.11f, -0.4f), (0.18f, 0.25f), (0.26f, -0.1f), (0.34f, 0)),
        Curve.Line((0, 0), (0.04f, -1), (0.1f, 0.7f), (0.17f, -0.4f), (0.25f, 0.2f), (0.34f, 0)),
        Curve.Line((0, 0), (0.05f, 1), (0.3f, 0)), 0.08f, 0.14f, -0.06f);

    public static SceneObject Create(SceneObject board)
    {
        var onBoard = new SceneObject("Grid Effects") { new GivesBack() };
        board.Add(onBoard);
        var overInterface = new SceneObject("UI Effects", new(0, 0, BeforeInterface))
        {
            new SortingLayerHelper { SortingLayerName = GridDisplayData.AboveGrid_SortingLayer }, new GivesBack(),
        };
        return new("Effects")
        {
            overInterface,
            new EffectController { gridEffectsHolder = onBoard, uiEffectsHolder = overInterface },
            new AnimCurveManager(),
            new CameraShake { Shakes = [spoon] },
        };
    }
}
