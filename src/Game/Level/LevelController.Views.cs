using System.Numerics;

namespace Tolmira;

/// <summary>The board views of the play, and how one asks for the view of a piece.</summary>
public partial class LevelController
{
    const float ViewInterval = -1, CellInterval = ViewInterval / 100000;

    const float TouchMargin = 20;                           // in cells, beyond the picture: a drag may leave the board

    readonly Dictionary<int, Grid> grids = [];
    SceneObject? selectAnim;
    DirectionGuide? dirGuide;
    DeviceOrientationInfo? orientation;

    public Grid? currGridView => GetGridViewById(level.currentGrid.id);

    /// <summary>The z step between cells of one layer of the board.</summary>
    public float GridZInterval => CellInterval;

    public Grid? GetGridViewById(int id) => grids.GetValueOrDefault(id).Living;

    /// <summary>Brings a view nearer to the viewer.</summary>
    public void UpView(SceneObject view, float count) => view.LocalPosition += new Vector3(0, 0, ViewInterval * count);

    public Element? GetElementView(int row, int col) => ViewsOf(level.currentGrid.GetCellAt(row, col)).Piece;
    public Obstacle? GetObstacleView(int row, int col) => ViewsOf(level.currentGrid.GetCellAt(row, col)).Cover;
    public Addition? GetAdditionView(int row, int col) => currGridView?.GetAddition(level.currentGrid.GetCellAt(row, col)?.addition);
    internal JamView? GetJamView(int row, int col) => currGridView?.GetJamView(level.currentGrid.GetCellAt(row, col));

    void InitLevelView()
    {
        FollowOrientation();
        if (!board.Exists)
            return;
        boardScale = board.LocalScale.X;
        board.Position = default;
        foreach (var grid in level.grids)
            if (AssetUtility.InstantiatePrefab("Level/Grid/Grid") is { } view)
                grids[grid.id] = InitGridView(view, grid);
        selectAnim = AssetUtility.CreateSelectAnim();
        selectAnim.Active = false;
        if (level.isShowDirection)
            board.Add(new SceneObject("DirectionController") { (dirGuide = new DirectionGuide()) });
        InitTargetSlots();
    }

    Grid InitGridView(SceneObject view, GridModel model)
    {
        (gridsHolder ?? board).Add(view);
        view.LocalPosition = new(model.range.minCol, model.range.minRow, 0);
        var area = view.Get<TouchArea>()!;
        area.Size = new Vector2(model.colSpan, model.rowSpan) + new Vector2(2 * TouchMargin);
        area.Offset = new((model.colSpan - 1) * 0.5f, (model.rowSpan - 1) * 0.5f);
        var toucher = view.Get<TouchSimulator>()!;
        toucher.RegisterEventHandler(OnTouchBegan, OnTouchMoved, OnTouchEnded, OnLongPressed);
        var grid = view.Get<Grid>()!;
        grid.model = model;
        grid.toucher = toucher;
        return grid;
    }

    void FollowOrientation()
    {
        if (!bgHolder.Exists)
            return;
        orientation = DeviceOrientationInfo.Instance;
        orientation.orientationChanged += PlaceBackground;
        PlaceBackground(orientation.isLandscape);
    }

    void StopFollowingOrientation() => orientation?.orientationChanged -= PlaceBackground;

    void PlaceBackground(bool isLandscape)
    {
        var size = Camera.Main?.Object.Get<CameraAdapter>()?.cameraSize ?? default;
        bgHolder!.LocalPosition = bgHolder.LocalPosition with { X = isLandscape ? size.Width * 0.5f : 0, Y = isLandscape ? 0 : -size.Height * 0.5f };
    }

    CellViews ViewsOf(CellModel? cell) =>
        cell is null || currGridView is not { } view ? default : new(view.GetElement(cell.element), view.GetObstacle(cell.obstacle));

    /// <summary>What a cell shows of its piece and of what covers it.</summary>
    readonly record struct CellViews(Element? Piece, Obstacle? Cover)
    {
        public void Rest()
        {
            Piece?.ShowStillAnim();
            Cover?.ShowStillAnim();
        }

        public void Move(bool isSwiped, Vector2 direction)
        {
            Piece?.ShowMoveAnim(isSwiped, direction, 0);
            Cover?.ShowMoveAnim(isSwiped, direction);
        }

        public void Bounce(Vector2 direction)
        {
            Piece?.ShowBorderBlockAnim(direction);
            Cover?.ShowBorderBlockAnim(direction);
        }

        public void Shake(ElementShakeInfo[] steps)
        {
            Piece?.ShakeWholly(steps);
            Cover?.ShakeWholly(steps);
        }

        public bool IsHinting => Piece.Living?.anim?.Current()?.Name.StartsWith("hint") == true;

        public void Hint(Vector2 direction)
        {
            Piece?.ShowHintAnim(direction);
            Cover?.ShowHintAnim(direction);
        }

        public void BringForward(LevelController level)
        {
            if (Piece is not null)
                level.UpView(Piece.Object, 1);
            if (Cover is not null)
                level.UpView(Cover.Object, 1);
        }

        public void ResetOrder(Grid? grid)
        {
            if (Piece is not null)
                grid?.ResetItemZOrder(Piece);
            if (Cover is not null)
                grid?.ResetItemZOrder(Cover);
        }
    }
}
