using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page that shows what the camera and single pieces do when something strikes or bursts.</summary>
static class ShakeScene
{
    public static readonly TestScene Shakes = new("Shakes", static () => Box("Shakes", 0, 0).With(new EffectPage()).With(new Jellies()))
    {
        ["The hammer strikes"] = static _ => CameraShake.Current?.TestShake(),
        ["A blast pushes its neighbours"] = static scene => scene.Find<Jellies>().Push(),
        ["All hop, as over a carpet"] = static scene => scene.Find<Jellies>().pieces.ForEach(static piece => piece.ShowJump(false, 1)),
        ["The first one beckons after a second"] = static scene =>
        {
            var piece = scene.Find<Jellies>().pieces[0];
            piece.StartRoutine(piece.DelayShowAnim(1, "hint_u"));
        },
        ["The camera comes and goes"] = static scene =>
        {
            if (Camera.Main is { } camera)
                scene.Page.RunActions(
                    new TolmiraCameraOSizeChangeTo(0.6f, camera.Size * 0.7f, camera), new TolmiraCameraOSizeChangeTo(0.6f, camera.Size, camera));
        },
    };

    sealed class Jellies : Component
    {
        public readonly List<Element> pieces = [];

        protected override void WhenStarted()
        {
            var page = Object.Get<EffectPage>()!;
            for (var row = -EffectPage.Reach; row <= EffectPage.Reach; row++)
                for (var col = -EffectPage.Reach; col <= EffectPage.Reach; col++)
                    pieces.Add(page.Put(ElementModel.CreateJelly((ElementColor)(1 + (row * 2 + col + 3 * EffectPage.Reach) % 4)), row, col));
        }

        public void Push()
        {
            foreach (var piece in pieces)
            {
                var way = new Vector2(piece.col, piece.row);
                if (way.Length() is > 0 and < 2) piece.ShakeSlightly(SquareElementShakeCmd.Steps(way, 1));
            }
        }
    }
}
