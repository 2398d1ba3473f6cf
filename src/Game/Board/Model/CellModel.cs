using System.Numerics;

namespace Tolmira;

/// <summary>
/// One cell of a board with its layers: a curtain over everything, an obstacle over the piece, the piece, an addition
/// under it and a collectible under that. What the engine asks about the whole stack stands in CellModel.Questions.cs.
/// </summary>
public partial class CellModel
{
    AdditionModel? _addition;
    int receiveLocks, dropLocks;

    public int row { get; set; }
    public int col { get; set; }
    public GridPosition pos => new(row, col);

    /// <summary>Whether the cell takes part in play; every cell that is built does.</summary>
    public bool enable { get; set; } = true;

    /// <summary>Whether pieces fall through the cell; none stops in it or can be played.</summary>
    public bool isShaft { get; set; }

    /// <summary>Whether pieces that may exit leave the board from the cell.</summary>
    public bool isExit { get; set; }

    /// <summary>Whether the cell lies under water.</summary>
    public bool isFill { get; set; }

    public bool hasJam { get; set; }

    /// <summary>Whether the next piece that falls through the cell, or into it, is heard when it lands.</summary>
    public bool hasSoundFlag { get; set; }

    public MouseState MouseState { get; set; }

    /// <summary>The curtain over the cell; its nine cells share one object.</summary>
    public CurtainModel? Curtain { get; set; }
    public ObstacleModel? obstacle { get; set; }

    /// <summary>The piece on the cell. A large piece is held by every cell that it covers.</summary>
    public ElementModel? element { get; set; }

    /// <summary>What lies under the piece. Setting null uncovers the collectible.</summary>
    public AdditionModel? addition
    {
        get => _addition;
        set
        {
            _addition = value;
            if (value == null)
                ReleaseCollection();
        }
    }

    public CollectionModel? collectionModel { get; set; }
    public Conveyor? conveyor { get; set; }
    public RoadNodeModel? roadNodeModel { get; set; }
    public DyeRug? dyeRug { get; set; }

    /// <summary>The generator that fills the cell; −1 for none.</summary>
    public int generatorId { get; } = -1;
    public bool generatorEnable { get; set; }

    /// <summary>The id of the cell's teleporter, 0 for none. An odd id is the entrance of a pair, the next even one its exit.</summary>
    public int teleporterId { get; }

    /// <summary>The fall direction as the board was built, zero for a shaft; <see cref="direction"/> is the one that holds now.</summary>
    public Vector2 rawDirection { get; set; }
    public Vector2 direction { get; set; }

    /// <summary>The direction in which pieces come out of a shaft into the cell, where that is not the cell's own; else zero.</summary>
    public Vector2 inDirection { get; set; }

    /// <summary>
    /// The head of the cell's fall path. <see cref="prev"/> and <see cref="next"/> are the cell's neighbours on that path, <see cref="posWeight"/> is
    /// the number of steps from the cell to the tail.
    /// </summary>
    public CellModel? root { get; set; }
    public CellModel? prev { get; set; }
    public CellModel? next { get; set; }
    public int posWeight { get; set; }

    /// <summary>The neighbours that flow into the cell from other fall paths. Only the board tools fill and read this list; play doesn't.</summary>
    public List<CellModel>? sidePrevs { get; set; }

    /// <summary>Whether the cell takes a falling piece; <see cref="isAllowReceive"/> asks for the locks as well.</summary>
    public CellReceiveMode mode { get; private set; }

    public CellModel(int row, int col, CellConfig conf)
    {
        this.row = row;
        this.col = col;
        isShaft = conf.isShaft;
        isExit = conf.isExit;
        isFill = conf.isFill;
        hasJam = conf.hasJam;
        rawDirection = direction = isShaft ? Vector2.Zero : -Vector2.UnitY;
        generatorId = conf.generatorId;
        teleporterId = Math.Max(conf.teleporterId, 0);

        if (conf.addition != null)
            PlaceAddition(AdditionModel.Factory.Create(conf.addition));
        if (conf.element != null)
            element = Place(new ElementModel(conf.element));
        if (conf.obstacle != null)
            obstacle = Place(new ObstacleModel(conf.obstacle));
        if (conf.roadNode != null)
            roadNodeModel = Place(new RoadNodeModel(conf.roadNode));
        if (conf.curtain != null)
            Curtain = new(conf.curtain, row, col);
        if (conf.conveyor != null)
            (conveyor = new(conf.conveyor)).SetPosition(row, col);
        if (conf.dyeRug != null)
            (dyeRug = new(conf.dyeRug)).SetPosition(row, col);
        ResetCellReceiveModeOnStable();
    }

    public void AddElement(ElementModel element)
    {
        ForbidToReceive();
        this.element = element;
    }

    /// <summary>Takes the piece off the cell and opens the cell for the next one, unless that is on its way already.</summary>
    public void RemoveElement()
    {
        element = null;
        if (isWaitReceive)
            return;
        hasSoundFlag = true;
        AllowToReceive();
    }

    public void DestroyElement()
    {
        if (HasElement)
            RemoveElement();
    }

    /// <summary>Takes a dead piece off the cell, which stays closed: the engine opens it when the explosion is over.</summary>
    public void OnEliminateElement()
    {
        if (element is not { isDead: true } dead)
            return;
        element = null;
        dead.OnEliminate();
        hasSoundFlag = true;
    }

    public void AddObstacle(ObstacleModel obstacle) => this.obstacle = obstacle;

    public void RemoveObstacle() => obstacle = null;

    public void BreakObstacle()
    {
        if (obstacle == null)
            return;
        obstacle.hp--;
        if (obstacle.isDead)
            obstacle = null;
    }

    /// <summary>Strengthens the cell's addition if it is of that type, else puts a new one in its place.</summary>
    /// <returns>The addition that lay on the cell before, or null.</returns>
    public AdditionModel? AddAddition(AdditionType type, int hp)
    {
        var before = addition;
        if (before?.type == type)
            before.hp += hp;
        else
            PlaceAddition(AdditionModel.Factory.Create(type, hp, 1, 1));
        return before;
    }

    public void CrushAddition()
    {
        if (addition == null)
            return;
        addition.hp--;
        if (addition.isDead)
            addition = null;
    }

    /// <summary>Takes the addition off the cell without uncovering the collectible, because a conveyor carries the addition on.</summary>
    public AdditionModel? LiftAddition()
    {
        var lifted = _addition;
        _addition = null;
        return lifted;
    }

    /// <summary>Tells the board and the level that the collectible has lost its cover on the cell.</summary>
    public void ReleaseCollection()
    {
        if (LevelController.Current is { level: { } level } controller)
        {
            level.currentGrid.CleanAddition(this);
            controller.CleanCollection();
        }
        if (collectionModel is { type: CollectionType.Antique } antique)
        {
            LevelController.Current?.currGridView?.RemoveCollection($"{antique.row}_{antique.col}");
            collectionModel = null;
        }
    }

    public void ForbidToReceive() => mode = CellReceiveMode.Forbidden;

    public void AllowToReceive() => mode = CellReceiveMode.Allowable;

    public void WaitToReceive() => mode = CellReceiveMode.Waiting;

    public void ResetCellReceiveModeOnStable() =>
        mode = HasElement ? CellReceiveMode.Forbidden : CellReceiveMode.Allowable;

    public void AddOneRecieveLocker() => receiveLocks++;

    public void RemoveOneRecieveLocker() => receiveLocks--;

    public void AddOneDropLocker() => dropLocks++;

    public void RemoveOneDropLocker() => dropLocks--;

    /// <summary>Takes the cell off its fall path, before the paths are built anew.</summary>
    internal void LeavePath()
    {
        root = prev = next = null;
        sidePrevs = null;
        inDirection = Vector2.Zero;
    }

    void PlaceAddition(AdditionModel? made)
    {
        _addition = made;
        if (made != null)
            Place(made);
    }

    T Place<T>(T item) where T : ItemModel
    {
        item.SetPosition(row, col);
        return item;
    }
}
