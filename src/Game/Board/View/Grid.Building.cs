using System.Numerics;

namespace Tolmira;

/// <summary>Makes the views of everything that the board holds when it first appears.</summary>
public partial class Grid
{
    const int TILE_WIDTH = 100, TILE_HEIGHT = 100;
    const float TILE_PIXELS_PER_UNIT = 100;
    const float ButtonLineDepth = 0.1f;

    static readonly Vector3 ButtonLineScale = new(0.8f, 0.8f, 1);

    static readonly ElementColor[] liftColours =
    [
        ElementColor.Purple, ElementColor.Green, ElementColor.Yellow, ElementColor.Blue, ElementColor.Red, ElementColor.Pink, ElementColor.Brown,
    ];

    readonly List<CellModel> exits = [];
    readonly Sprite?[] tileSprites = new Sprite?[2];

    /// <summary>The sheet with the two kinds of floor tile.</summary>
    public Texture? tilesTexture { get; set; }

    /// <summary>The lines between the buttons on one thread, by both cells, the lower or left one first.</summary>
    public Dictionary<(GridPosition, GridPosition), Figure> buttonLines { get; } = [];

    /// <summary>What each book of the board asks for.</summary>
    public List<BookTargetData> bookTargets { get; } = [];

    void Build()
    {
        InitBorders();
        InitCells();
        InitLampeRoads();
        InitButtonLines();
        InitCollections();
        InitOutBubbleNozzles();
        InitPortals();
        InitExits();
        InitCornerItems();
        InitChains();
        InitToyTrain();
        UpdateWaterView();
    }

    void InitCells() => ForEachCell(InitCell);

    void InitCell(CellModel cell)
    {
        if (!cell.available)
            return;
        AddTile(cell);
        if (cell.addition is { } addition)
            Show(AssetUtility.CreateAddition(addition));
        if (cell.element is { } element && !items.ContainsKey(element))
        {
            Show(AssetUtility.CreateElement(element));
            if (element.isBook)
                bookTargets.Add(new() { color = element.targetColor, numRequire = element.targetNum, model = element });
        }
        // Chains are drawn as a whole.
        if (cell.obstacle is { type: not ObstacleType.Chain } obstacle)
            Show(AssetUtility.CreateObstacle(obstacle));
        if (cell.conveyor is { } conveyor)
            AddConveyor(conveyor);
        if (cell.roadNodeModel is { } node)
            AddRoadNodeView(AssetUtility.CreateRoadNodeView(node, model.ship is not null));
        if (cell.dyeRug is { } rug)
            AddDyeRugView(AssetUtility.CreateDyeRug(rug));
        if (cell.isExit)
            exits.Add(cell);
        if (cell.hasJam)
            AddJamView(cell, AssetUtility.CreateJamView(cell));
        if (cell.isCellInCurtainLeftCornor)
        {
            var view = AssetUtility.CreateCurtain(cell.Curtain!);
            view.AdjustZOrder(this);
            AddCurtain(cell.Curtain!, view);
        }
    }

    /// <summary>
    /// Adds a view to the board. New views stand in the layers of the board being played; when that is still another one, the view moves over.
    /// </summary>
    void Show(ItemView view)
    {
        AddItemToMap(view);
        if (view.Board != this)
        {
            view.UpdateHolder(this);
            view.UpdateView();
        }
    }

    void AddTile(CellModel cell)
    {
        var tile = new SceneObject($"Tile{cell.row}_{cell.col}", new(cell.col, cell.row, 0));
        GetHolder(GridHolderType.Tiles).Add(tile);
        tile.Add(new WorldImage { Sprite = TileSprite((cell.row + cell.col) % 2) });
    }

    Sprite? TileSprite(int odd) => tilesTexture is null ? null : tileSprites[odd] ??= CutTile(tilesTexture, odd);

    /// <summary>Cuts a floor tile out of a sheet of 4 × 4, numbered column by column: the first for even cells, the last for odd ones.</summary>
    internal static Sprite CutTile(Texture sheet, int odd)
    {
        const int Pitch = 104, Margin = 3;
        var number = odd * 15;
        return new(
            sheet, new(number / 4 * Pitch + Margin, number % 4 * Pitch + Margin, TILE_WIDTH, TILE_HEIGHT), new(0.5f, 0.5f), TILE_PIXELS_PER_UNIT);
    }

    void InitButtonLines()
    {
        Log.Write(LogKind.Info, "Init Elements");
        buttonLines.Clear();
        ForEachCell(cell =>
        {
            if (cell.element is not { isButton: true })
                return;
            JoinButtons(cell, 1, 0);
            JoinButtons(cell, 0, 1);
            // The thread of a button that stands apart runs aslant, to both sides where it can (so "&" and not "&&"), or else below a piece.
            if (Engine.SIDE_DIRECTIONS.Any(side => OnThread(cell, (int)side.Y, (int)side.X) is not null))
                return;
            if (!JoinButtons(cell, 1, 1) & !JoinButtons(cell, 1, -1))
            {
                JoinButtons(cell, 2, 0);
                JoinButtons(cell, 0, 2);
            }
        });
    }

    /// <summary>The cell at so many steps from a button's, if it holds another one on the same thread.</summary>
    CellModel? OnThread(CellModel cell, int rows, int cols) =>
        model.GetCellAt(cell.row + rows, cell.col + cols) is { element: { isButton: true } other } there && other.subType == cell.element!.subType ? there : null;

    bool JoinButtons(CellModel cell, int rows, int cols)
    {
        if (OnThread(cell, rows, cols) is not { } neighbour)
            return false;
        var line = AssetUtility.CreateButtonLine();
        GetHolder(GridHolderType.Elements).Add(line);
        line.LocalPosition = new((cell.col + neighbour.col) * 0.5f, (cell.row + neighbour.row) * 0.5f, ButtonLineDepth);
        line.LocalScale = ButtonLineScale with { X = ButtonLineScale.X * MathF.Sqrt(rows * rows + cols * cols) };
        line.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(rows, cols)));
        if (line.GetBelow<Figure>(inactive: true) is { } figure)
            buttonLines[(cell.pos, neighbour.pos)] = figure;
        return true;
    }

    void InitOutBubbleNozzles()
    {
        foreach (var nozzle in model.outBubbleNozzles)
        {
            var view = AssetUtility.CreateOutBubbleNozzle(nozzle);
            AddItemToMap(view);
            GetHolder(GridHolderType.OutElements).Add(view.Object);
            // Hidden during a tour of the board, where nozzles would squirt into nothing; the level shows them when play begins.
            if (model.cameraInfo.HasPreview)
                view.Object.Active = false;
        }
    }

    void InitPortals()
    {
        foreach (var (portal, colour) in PortalColours())
        {
            if (portal is not { teleIn: { } entrance, teleOut: { } exit })
            {
                TolmiraDebug.LogErrorFormat(
                    "Invalid Portal id:{0} in:{1} out:{2}", portal.id, portal.teleIn?.pos.ToString() ?? "null", portal.teleOut?.pos.ToString() ?? "null");
                continue;
            }
            GetHolder(GridHolderType.OutElements).Add(AssetUtility.CreatePortal(entrance, colour).Object);
            GetHolder(GridHolderType.OutElements).Add(AssetUtility.CreatePortal(exit, colour).Object);
        }
    }

    /// <summary>
    /// The teleporters with their colours. Those side by side that lead to cells side by side share one: players see them as one wide lift.
    /// </summary>
    IEnumerable<(Portal portal, ElementColor colour)> PortalColours()
    {
        var colours = new Dictionary<Portal, ElementColor>();
        var lifts = 0;
        foreach (var portal in model.portals.Values.OrderBy(static portal => portal.teleIn?.col))
        {
            var before = colours.Keys.FirstOrDefault(other => IsLeftOf(other.teleIn, portal.teleIn) && IsLeftOf(other.teleOut, portal.teleOut));
            colours[portal] = before is null ? liftColours[lifts++ % liftColours.Length] : colours[before];
        }
        return colours.Select(static pair => (pair.Key, pair.Value));

        static bool IsLeftOf(CellModel? one, CellModel? other) => one is not null && other is not null && one.row == other.row && one.col == other.col - 1;
    }

    // The marker points down; it stands on the edge over which pieces leave.
    void InitExits()
    {
        var holder = GetHolder(GridHolderType.OutElements);
        if (exits.Count > 0 && LevelController.Current is { gridsHolder.Exists: true } play)
        {
            var beside = new SceneObject("Exits", Object.LocalPosition + holder.LocalPosition);         // the camera's window would cut them off
            play.board.Add(beside);
            holder = beside;
        }
        foreach (var cell in exits)
        {
            var marker = AssetUtility.CreateExit(cell);
            holder.Add(marker);
            var way = DirectionUtil.v2ToDir(cell.rawDirection);
            if (way > Direction.Right)
                way = Direction.None;
            marker.LocalPosition = new(new Vector2(cell.col, cell.row) + DirectionUtil.dirToV2(way) * 0.5f, 0);
            marker.LocalAngles = new(0, 0, way switch { Direction.Up => 180, Direction.Left => 270, Direction.Right => 90, _ => 0 });
        }
        exits.Clear();
    }

    void InitCornerItems()
    {
        if (model.cornerModel is not { } corners || corners.itemChecker.BundleType() != ElementType.CottonCandy)
            return;
        cornerItemGrid = new(GetHolder(GridHolderType.Foams), corners);
        UpdateCornerItemViews(model.range);
    }

    void InitChains()
    {
        chainController = new();
        chainController.Init(model, GetHolder(GridHolderType.Obstacles));
    }

    void InitToyTrain()
    {
        if (!model.trainModel.IsActive())
            return;
        toyTrain = new SceneObject("ToyTrain").Add(new GridToyTrain());
        toyTrain.Init(model.trainModel, this);
    }

    void ForEachCell(Action<CellModel> visit)
    {
        var range = model.range;
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
                if (model.GetCellAt(row, col) is { } cell)
                    visit(cell);
    }
}
