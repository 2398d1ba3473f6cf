#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public static partial class AssetUtility
{
    public static Element CreateElement(ElementModel model, bool mask = false) => default!;
    public static T CreateElement<T>(ElementModel model, float opacity, float scale) where T : Element => default!;
    public static Obstacle CreateObstacle(ObstacleModel model) => default!;
    public static Addition CreateAddition(AdditionModel model) => default!;
    public static SceneObject CreateCollection(string name) => default!;
    public static SceneObject? CreateFlyingTargetByTargetModel(TargetModel target, ElementModel? element) => default!;
    public static CurtainView CreateCurtain(CurtainModel model) => default!;
    public static SceneObject CreateConveyor(string name, GridPosition pos, Vector2 outDirection, bool isCounterClockWiseTurn, bool lowered) => default!;
    public static DyeRugView CreateDyeRug(DyeRug rug) => default!;
    public static RoadNodeView CreateRoadNodeView(RoadNodeModel node) => default!;
    public static JamView CreateJamView(CellModel cell) => default!;
    public static OutBubbleNozzle CreateOutBubbleNozzle(OutBubbleNozzleModel model) => default!;
    public static PortalView CreatePortal(CellModel cell) => default!;
    public static SceneObject CreateExit(CellModel cell) => default!;
    public static SceneObject CreateBubble() => default!;
    public static SceneObject CreateButtonLine() => default!;
    public static SceneObject CreateLightRoad() => default!;
    public static SceneObject CreateSelectAnim() => default!;
}
