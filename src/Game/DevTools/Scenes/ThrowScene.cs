/*
 * Puts things that fly onto an EffectPage, so that their paths can be watched apart from a level.
 * The page's one object carries both the EffectPage, which holds the board, and a Thrower, which
 * the named actions find and call. Single effects go through EffectController, while pieces get an
 * AnimCurveInfo and go through AnimCurveManager; where either has no current instance, that launch
 * is skipped. When the Thrower starts, it also adds a rolling list with a row for each flight
 * curve.
 */
using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with what flies over a board: thrown blobs, collected pieces, beams.</summary>
static class ThrowScene
{
    const float Height = 900, Row = 46, Width = 330;

    /// <summary>
    /// The ways in which Beam sends its six beams. The place in this array is passed on as a number
    /// too, found by value, so two equal entries would both get the number of the first.
    /// </summary>
    static readonly Vector2[] corners = [new(3, 3), new(-3, 3), new(-3, -3), new(3, -3), new(0, 2), new(-1, 0)];

    public static readonly TestScene Throws = new("Throws", static () => Box("Throws", 0, 0).With(new EffectPage()).With(new Thrower()))
    {
        ["Blobs, on four paths in turn"] = static scene => scene.Find<Thrower>().Throw(),
        ["A blob that splashes where it lands"] = static scene => scene.Find<Thrower>().ThrowAndSplash(),
        ["Flights end a cell higher, or as usual"] = static _ =>
        {
            // Each template is switched by its own state: an offset of zero becomes (0, 1), any
            // other becomes zero. The templates themselves are changed, so later flights on them
            // are affected until the action is run again.
            foreach (var flights in Scenes.FindAll<AnimCurveTemplate>())
                flights.targetOffset = flights.targetOffset == default ? new(0, 1) : default;
        },
        ["A spark on a path, the same each time"] = static scene => scene.Find<Thrower>().RunSpark(),
        ["Jellies fly to a lawnmower, one by one"] = static scene => scene.Find<Thrower>().ChargeMower(),
        ["A rainbow bomb's comets"] = static scene => scene.Find<Thrower>().Beam("Trail"),
        ["The rainbow booster's rays"] = static scene => scene.Find<Thrower>().Beam("Beam"),
        ["A clover carries a rocket"] = static _ => EffectController.Current?.ShowCloverFlight(
            ElementModel.CreateFish(ElementColor.Green), new(3, 2, new()), BombType.Horizontal),
    };

    sealed class Thrower : Component
    {
        /// <summary>
        /// Which of the four throws was the last, 0 to 3. It is raised before use, so the first
        /// throw is number 1.
        /// </summary>
        int times;

        SceneObject Board => Object.Get<EffectPage>()!.Board;

        /// <summary>
        /// Each row's action holds its own curve name, so a press sends a piece along just that
        /// curve.
        /// </summary>
        protected override void WhenStarted() =>
            Object.Add(TestScenes.Rolling(Width, Height, Row,
                [.. FlightCurves.Names.Select(name => TestScenes.Plain(name, Width - 8, Row - 6, () => Collect(name)))]).At(530, 0));

        /// <summary>Throws a blob, along two paths and their mirror images in turn.</summary>
        public void Throw()
        {
            // The parity picks the side and the half picks the path: 1 goes left on path1, 2 right
            // on path2, 3 left on path2, 0 right on path1. Only the throws to the left, whose end
            // has a negative X, ask for mirroring.
            times = (times + 1) % 4;
            var end = new Vector3(times % 2 == 0 ? 3 : -3, 2, 0);
            EffectController.Current?.AddPathEffect(
                "Effects/Path/flying_GameObject_1", times < 2 ? "flying_path1" : "flying_path2", "Effects/Particle/jam/jam_flying", default, end, end.X < 0);
        }

        public void ThrowAndSplash()
        {
            // The splash is started by the flight's callback, not by a timer. It takes the landing
            // place with Y first: the flight ends at (3, -2), the splash gets -2, 3. Change the
            // two together.
            if (AssetUtility.InstantiatePrefab("Effects/Particle/jam/jam_flying") is { } blob)
                EffectController.Current?.AddPathEffectToEffectWithCallBack(
                    blob, "Effects/Path/flying_GameObject_1", "flying_path1", default, new(3, -2, 0), refect: false,
                    new(static () => EffectController.Current?.ShowJamSpreadEffect(-2, 3)));
        }

        /// <summary>Runs the one spark that serves all scenes along a path.</summary>
        public void RunSpark()
        {
            // The holder is shared and doesn't belong to the board, so it takes on the board's
            // position and scale and is switched on before the flight begins.
            var holder = PathHolder.Instance;
            holder.Init();
            (holder.Object.Position, holder.Object.LocalScale, holder.Object.Active) = (Board.Position, Board.LocalScale, true);
            holder.Object.GetBelow<PathFlight>()?.Fly("flying_path1", new(3, 2), mirrored: false);
            holder.CallAfter(1.2f, () => holder.Object.Active = false);         // it outlives the page
        }

        /// <summary>Lets five jellies set out together to a lawnmower, which keeps their arrivals apart.</summary>
        public void ChargeMower()
        {
            // Goes into the mower's model and also sets the number of flights, so that the
            // landings match what the mower was made with.
            const int Jellies = 5;
            var page = Object.Get<EffectPage>()!;
            var mower = (ElementLawnmower)page.Put(new(ElementType.Lawnmower, 0, ElementColor.Red, Jellies, 1, 1, ElementColor.None, 0, 0, Direction.Right), 2, 2);
            for (var row = 0; row < Jellies; row++)
            {
                // The jellies start in rows -2 to 2 of column -2, and the mower is at (2, 2). The
                // flight is told the distance: 4 columns, and 4 - row rows, so 4 for the first
                // jelly and 0 for the last.
                var (jelly, seconds) = (page.Put(ElementModel.CreateJelly(ElementColor.Red), row - 2, -2).Object, 1f);
                // The mower may change the time through the reference, so it has to be asked
                // before the flight is made with that time.
                mower.CorrectFlyTime(ref seconds);
                var flight = new AnimCurveInfo(jelly, 4, 4 - row, jelly.LocalScale.X, jelly.LocalScale.Y, seconds);
                // Set after the flight is made, because it needs the flight itself, and before the
                // launch. The hit points go down before OnHPChange is called, so that it sees the
                // new number.
                flight.endCallBack = () =>
                {
                    flight.GiveBack(0);
                    mower.element!.hp--;
                    mower.OnHPChange();
                };
                AnimCurveManager.Current?.CurveFlyTo(flight, "LawnmowerCollectJellyCurve");
            }
            // The delay has to outlast the last flight, since each landing still changes the
            // mower.
            mower.Object.Destroy(2.5f);
        }

        /// <summary>
        /// The kind completes the prefab's name, so "Trail" loads Rainbow_Trail. If a prefab can't
        /// be made, the remaining directions are dropped as well.
        /// </summary>
        public void Beam(string kind)
        {
            foreach (var way in corners)
            {
                if (AssetUtility.InstantiatePrefab("Effects/Spine/SpecialEffect/Rainbow_" + kind) is not { } beam) return;
                // Added to the board first, so that the zero position set next is the board's own
                // origin.
                Board.Add(beam);
                beam.LocalPosition = default;
                // One loop serves both kinds: a beam is started by whichever of the two components
                // it carries, and the other call does nothing.
                beam.Get<RainbowLaser>()?.StartFly(way, Array.IndexOf(corners, way));
                beam.Get<SpineColorLaser>()?.StartFly(way);
                beam.RunActions(new TolmiraDelayTime(1), new TolmiraDestroy(0));
            }
        }

        /// <summary>
        /// The piece starts at (-3, -3) and is told to go 6 columns and 6 rows, which brings it to
        /// (3, 3), across the middle of the board.
        /// </summary>
        void Collect(string name)
        {
            var piece = Object.Get<EffectPage>()!.Put(ElementModel.CreateJelly(ElementColor.Red), -3, -3).Object;
            var flight = new AnimCurveInfo(piece, 6, 6, piece.LocalScale.X, piece.LocalScale.Y, 1.2f);
            flight.endCallBack = () => flight.GiveBack(0);
            AnimCurveManager.Current?.CurveFlyTo(flight, name);
        }
    }
}
