using System.Numerics;

namespace Tolmira;

/// <summary>The views of what lies on a board beside its items.</summary>
public static partial class AssetUtility
{
    const float ConveyorScale = 1.0060976f;         // belts overlap a little, or their seams would show
    const float LoweredDepth = 0.1f;

    /// <summary>The shape and turn of a piece of road, by the sum of the two sides that it joins.</summary>
    static (string shape, float angle) RoadPiece(int sides) => sides switch
    {
        2 or 4 or 6 => ("Normal", 90),
        8 or 16 or 24 => ("Normal", 0),
        10 => ("Turn", 0),
        12 => ("Turn", 90),
        18 => ("Turn", 270),
        20 => ("Turn", 180),
        _ => ("", 0),
    };

    public static SceneObject CreateButtonLine() => Holder("ButtonLine", default, InstantiatePrefab("Level/Elements/SpineButtonLine"));

    public static SceneObject CreateLightRoad() => Holder("LightRoad", default, InstantiatePrefab("Level/Road/LightRoad"));

    /// <summary>The marker of the piece that the player has tapped.</summary>
    public static SceneObject CreateSelectAnim()
    {
        var marker = InstantiatePrefab("Level/Grid/TapEffect");
        marker?.LocalScale = Vector3.One;
        return Holder("SelectAnim", default, marker);
    }

    public static SceneObject CreateCollection(string name) => Made("Level/" + name);

    /// <summary>Makes one piece of a conveyor belt. In its picture the belt runs out to the left; a turn against the clock is mirrored.</summary>
    public static SceneObject CreateConveyor(string name, GridPosition pos, Vector2 outDirection, bool isCounterClockWiseTurn, bool lowered)
    {
        var piece = Made("Level/Conveyor/" + name);
        var angle = DirectionUtil.v2ToDir(outDirection) switch
        {
            Direction.Up => -90,
            Direction.Right => 180,
            Direction.Down => 90,
            _ => 0,
        };
        if (isCounterClockWiseTurn && DirectionUtil.v2ToDir(outDirection) is >= Direction.Up and <= Direction.Right)
            angle += 180;
        piece.LocalPosition = new(pos.col, pos.row, lowered ? LoweredDepth : 0);
        piece.LocalScale = new(isCounterClockWiseTurn ? -ConveyorScale : ConveyorScale, ConveyorScale, 1);
        piece.LocalAngles = new(0, 0, angle);
        return piece;
    }

    public static DyeRugView CreateDyeRug(DyeRug rug)
    {
        var holder = Holder("DyeRug" + rug.color, new(rug.pos.col, rug.pos.row, 0), Figure("Level/Additions/SpineAddition", "SpineDyeRug", ItemScale));
        return holder.Add(new DyeRugView { model = rug });
    }

    /// <param name="isWalked">True for the fairy's path, false for the train's track.</param>
    public static RoadNodeView CreateRoadNodeView(RoadNodeModel node, bool isWalked)
    {
        var (shape, angle) = RoadPiece((int)node.entrySide + (int)node.exitSide);
        var piece = Figure($"Level/{(isWalked ? "Road/Path" : "TrainTracks/RoadNode")}{shape}", "RoadNode", 1);
        piece?.LocalAngles = new(0, 0, angle);
        return Holder(node.name, new(node.col, node.row, 0), piece).Add(new RoadNodeView { model = node });
    }

    public static OutBubbleNozzle CreateOutBubbleNozzle(OutBubbleNozzleModel model) =>
        ItemOn(new OutBubbleNozzle(), model, Figure("Level/OutElements/SpineOutBubbleNozzle", "SpineOutBubbleNozzle", LargeItemScale));

    /// <param name="colour">The teleporter's colour, the same at both ends.</param>
    public static PortalView CreatePortal(CellModel cell, ElementColor colour)
    {
        var marker = Made("Level/OutElements/Teleporters");
        marker.Name = $"Portal.{cell.row}_{cell.col}";
        marker.LocalPosition = new(cell.col, cell.row, 0);
        marker.GetBelow<WorldImage>(inactive: true)?.Sprite = Assets.Sprite($"board/teleporter-{colour.ToString().ToLowerInvariant()}");
        return marker.Add(new PortalView { model = cell });
    }

    public static SceneObject CreateExit(CellModel cell)
    {
        var marker = Made("Level/OutElements/ArrowDown");
        marker.Name = $"Exit.{cell.row}_{cell.col}";
        marker.LocalPosition = new(cell.col, cell.row, 0);
        marker.GetBelow<Figure>()?.Play("still", true);
        marker.Add(new ExitMark { cell = cell });
        return marker;
    }

    public static JamView CreateJamView(CellModel cell)
    {
        var holder = Holder("Jam", new(cell.col, cell.row, 0), Figure("Level/Additions/SpineAddition", "SpineJam", ItemScale));
        var view = holder.Add(new JamView { model = cell });
        view.UpdateSkin("Jam_1");
        return view;
    }

    public static SceneObject CreateWaterView(CellModel cell) => new("Water", new(cell.col, cell.row, 0)) { new WorldImage() };

    public static SceneObject CreateBubble()
    {
        var bubble = Figure(GameConfig.GetSpineElementResName(), "SpineBubble", LargeItemScale) ?? new("SpineBubble");
        bubble.InitSpineAnim("Bubble", "still", false);
        return bubble;
    }

    public static CurtainView CreateCurtain(CurtainModel model)
    {
        var curtain = Made("Level/Elements/SpineCurtain");
        curtain.Name = "Curtain";
        curtain.LocalPosition = new(model.col, model.row, 0);
        var view = curtain.Get<CurtainView>() ?? curtain.Add(new CurtainView());
        view.model = model;
        return view;
    }

    /// <summary>Makes an object from a template; an empty one when the template is missing, which has been logged by then.</summary>
    static SceneObject Made(string path) => InstantiatePrefab(path) ?? new(path);
}
