using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with every effect by its path.</summary>
static class EffectScene
{
    const float Height = 900, Row = 46, Width = 340, Longest = 3;

    public static readonly TestScene Effects = new("Effects", static () => Box("Effects", 0, 0).With(new EffectPage()).With(new Paths()))
    {
        ["A green jelly bursts"] = static _ => EffectController.Current?.ShowJellyElimEffect(ElementColor.Green, 0, 0),
        ["A blast to eight sides"] = static _ => EffectController.Current?.ShowEightDirectionBombEffect(0, 0, 1),
        ["A blast over two cells"] = static _ => EffectController.Current?.ShowSquareWithSquare(0, 0, 0, 1, ElementColor.Yellow),
        ["Large sparkles round a target"] = static _ =>
        {
            if (EffectController.Current?.Show("Color_ColorBomb_jov/ColorBomb_yuansu_2", 0, 0, Longest) is { } target)
                EffectController.ScaleParticle(target, 3);
        },
        ["A cloud of double size"] = static scene =>
            EffectController.Current?.RequireFlyDisposeElim(scene.Find<EffectPage>().Board.Position, 2),
        ["Three jellies are collected in turn"] = static scene =>
        {
            for (var col = -1; col <= 1; col++)
            {
                var jelly = scene.Find<EffectPage>().Put(ElementModel.CreateJelly(ElementColor.Blue), -2, col);
                EffectController.Current?.ShowCollectJellyEffectForToyCarActivity(jelly, "Effects/Particle/bomb/bomb", 0);
                ObjectPool.PoolDestroy(jelly.Object, Longest);
            }
        },
        ["An effect that brings another one"] = static scene =>
        {
            const string Flash = "Effects/Particle/move_combination/move_combination_1";
            var beside = new SceneObject("Beside", new(2, 2, 0));
            var both = new SceneObject("Both")
            {
                beside, new SceneObject("Here") { new ParticleLoadSubset { _subPath = Flash }, new ParticleLoadSubset { _subPath = Flash, _parentTrans = beside } },
            };
            scene.Find<EffectPage>().Board.Add(both);
            ObjectPool.PoolDestroy(both, Longest);
        },
        ["Two special pieces become one"] = static scene =>
        {
            if (AssetUtility.CreateCombineEffect() is not { } light) return;
            scene.Find<EffectPage>().Board.Add(light);
            light.LocalPosition = default;
            ObjectPool.PoolDestroy(light, Longest);
        },
        ["Pools fill as for a level"] = static _ => GameObjectPoolManager.Instance?.OnSceneLoad(PoolPlace.Level, null),
        ["An effect is fetched, and stays there"] = static _ => AssetUtility.InstantiatePrefab("Effects/Particle/bomb/bomb"),
        ["Pools take such ones back"] = static _ =>
        {
            foreach (var pool in GameObjectPoolManager.Instance?.Pools ?? []) pool.RecycleActiveChild();
        },
    };

    sealed class Paths : Component
    {
        const float Recount = 0.3f;

        Text told = null!;

        protected override void WhenStarted()
        {
            Object.With(List(), Words("", 30).At(-60, -430).Take(out told));
            CallEvery(Recount, Count);
        }

        void Count()
        {
            var pools = GameObjectPoolManager.Instance?.Pools ?? [];
            told.Value = $"{pools.Sum(static pool => pool.countActive)} of {pools.Sum(static pool => pool.countAll)} pooled objects are out";
        }

        SceneObject List() => TestScenes.Rolling(Width, Height, Row,
            [.. BoardEffects.Templates.Keys.Order(StringComparer.Ordinal).Select(path =>
                TestScenes.Plain(path[(path.LastIndexOf('/') + 1)..], Width - 8, Row - 6, () => Show(path)))]).At(530, 0);

        void Show(string path) => GameUtils.ShowParticle(default, path, Longest, handler: Object.Get<EffectPage>()!.Board);
    }
}
