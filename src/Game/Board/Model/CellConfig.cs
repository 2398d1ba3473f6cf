using System.Numerics;

namespace Tolmira;

/// <summary>
/// One entry of a board's cells as a level file describes it: whether there is a cell, and what lies on it layer by
/// layer. Made without a record it stands for a place without a cell, ready to be edited.
/// </summary>
public class CellConfig
{
    public AdditionConfig? addition = new();
    public ElementConfig? element = new();
    public ObstacleConfig? obstacle = new();
    public ConveyorConfig? conveyor = new();
    public DyeRugConfig? dyeRug = new();
    public RoadNodeConfig? roadNode = new();
    public int generatorId = -1;
    public bool isShaft;
    public int teleporterId;
    public bool isFill;

    /// <summary>Read and written, but without effect: pieces fall downwards, and upwards under water.</summary>
    public Vector2 direction;

    public bool enable, isExit, hasJam;

    /// <summary>
    /// The camera point at the cell: its id (0 for none), the side to which it is shifted, its water level. <c>cameraMoveToId</c> has no effect.
    /// </summary>
    public int cameraTarget, cameraTargetOffset, cameraMoveToId, cameraWaterLevel = -1;

    public NozzleConfig nozzle;
    public CurtainConfig? curtain = new();

    public CellConfig()
    {
    }

    public CellConfig(TolmiraJSONObject record)
    {
        record.ForbidNulls(allowed: "nozzle");
        addition = record.Read("addition", json => new AdditionConfig(json));
        element = record.Read("element", json => new ElementConfig(json));
        obstacle = record.Read("obstacle", json => new ObstacleConfig(json));
        conveyor = record.Read("conveyor", json => new ConveyorConfig(json));
        roadNode = record.Read("roadNode", json => new RoadNodeConfig(json));
        dyeRug = record.Read("dyeRug", json => new DyeRugConfig((ElementColor)json.i));
        curtain = record.Read("curtain", json => new CurtainConfig(json));
        nozzle = new(record["nozzle"]);

        enable = record.GetBool("enable", true);
        isShaft = record.GetBool("isShaft", false);
        isExit = record.GetBool("isExit", false);
        isFill = record.GetBool("isFill", false);
        hasJam = record.GetBool("Jam", false);
        teleporterId = record.GetInt("teleId", 0);
        direction = DirectionUtil.intToV2(record.GetInt("direction", 0));
        generatorId = record.GetInt("generatorId", -1);
        if (record.TryGet("generatorId", out _) && direction == Vector2.Zero)
            direction = DirectionUtil.dirToV2(Direction.Down);

        cameraTarget = record.GetInt("cameraTarget", 0);
        cameraTargetOffset = record.GetInt("cameraTargetOffset", 0);
        cameraMoveToId = record.GetInt("cameraMoveToId", 0);
        cameraWaterLevel = record.GetInt("cameraWaterLevel", -1);
    }

    /// <summary>The cell as a record of a level file, without what stands at its default.</summary>
    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        Write("addition", addition != null, () => addition!.GetJsonData());
        Write("element", element != null, () => element!.GetJsonData());
        Write("obstacle", obstacle != null, () => obstacle!.GetJsonData());
        Write("conveyor", conveyor != null, () => conveyor!.GetJsonData());
        Write("roadNode", roadNode != null, () => roadNode!.GetJsonData());
        Write("dyeRug", dyeRug != null, () => (int)dyeRug!.color);
        Write("curtain", curtain != null, () => curtain!.GetJsonData());
        Write("isShaft", isShaft, () => true);
        Write("teleId", teleporterId >= 1, () => teleporterId);
        Write("isFill", isFill, () => true);
        Write("direction", direction != Vector2.Zero, () => DirectionUtil.v2ToInt(direction));
        Write("generatorId", generatorId != -1, () => generatorId);
        Write("nozzle", nozzle.notNull, () => nozzle.GetJsonData());
        Write("isExit", isExit, () => true);
        Write("Jam", hasJam, () => true);
        if (cameraTarget >= 1)
        {
            record.Add("cameraTarget", cameraTarget);
            Write("enable", !enable, () => false);
            Write("cameraTargetOffset", cameraTargetOffset >= 1, () => cameraTargetOffset);
            Write("cameraWaterLevel", cameraWaterLevel >= 0, () => cameraWaterLevel);
        }
        Write("cameraMoveToId", cameraMoveToId >= 1, () => cameraMoveToId);
        Write("enable", record.count == 0 && enable, () => true);
        return record;

        void Write(string key, bool needed, Func<object> value)
        {
            if (needed)
                record.Add(key, value());
        }
    }
}
