using System.Numerics;

namespace Tolmira;

/// <summary>A test page with a cat that is drawn behind a sofa or before it, as the zone says over which it stands.</summary>
static class ZoneScene
{
    public static readonly TestScene Zones = new("Zones", static () => Kit.Box("Zones", 0, 0).With(new Yard()))
    {
        ["The cat walks behind the sofa"] = static scene => scene.Find<Yard>().Walk(new(2.9f, 0.3f, 0)),
        ["… and before it"] = static scene => scene.Find<Yard>().Walk(new(1.7f, -0.4f, 0)),
    };

    sealed class Yard : Component
    {
        readonly SceneObject cat = new("Cat", new(-4, -1.5f, 0))
        {
            new WorldImage { Sprite = Assets.Sprite("home/cat") }, new SetSortingOrder { orderOffset = 1 },
        };

        protected override void WhenStarted()
        {
            _ = new SceneObject("Sofa") { new WorldImage { Sprite = Assets.Sprite("home/living/sofa-after"), Order = 20 } };
            Zone("Back_10", 2.5f);
            Zone("Front_30", -2.5f);
        }

        static void Zone(string name, float y) => _ = new SceneObject(name, new(0, y, SetSortingOrder.Nearest)) { new TouchArea { Size = new(20, 5) } };

        public void Walk(Vector3 to) => cat.RunAction(new TolmiraMoveTo(1, to, false));
    }
}
