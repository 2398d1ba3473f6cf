using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Every effect by its path.</summary>
static class EffectScene
{
    const float Height = 900, Row = 46, Width = 400, Longest = 3;

    public static readonly TestScene Effects = new("Effects", static () => Box("Effects", 0, 0).With(new EffectPage()).With(new Paths()))
    {
        ["A green jelly bursts"] = static _ => EffectController.Current?.ShowJellyElimEffect(ElementColor.Green, 0, 0),
        ["A blast to eight sides"] = static _ => EffectController.Current?.ShowEightDirectionBombEffect(ElementColor.Red, 0, 0, 1),
        ["A blast over two cells"] = static _ => EffectController.Current?.ShowSquareWithSquare(0, 0, 0, 1, ElementColor.Yellow),
        ["An effect is fetched, and left where it was"] = static _ => AssetUtility.InstantiatePrefab("Effects/Particle/cloverB/cloverB_lock"),
        ["Pools take back what was left there"] = static _ =>
        {
            foreach (var pool in GameObjectPoolManager.Instance?.Pools ?? []) pool.RecycleActiveChild();
        },
    };

    sealed class Paths : Component
    {
        protected override void WhenStarted() => Object.Add(TestScenes.Rolling(Width, Height, Row,
            [.. BoardEffects.Templates.Keys.Order(StringComparer.Ordinal).Select(path => TestScenes.Plain(path[(path.LastIndexOf('/') + 1)..], Width - 8, Row - 6, () => Show(path)))]).At(500, 0));

        void Show(string path) => GameUtils.ShowParticle(default, path, Longest, handler: Object.Get<EffectPage>()!.Board);
    }
}
