namespace Tolmira.Tests;

public class LevelMapTests
{
    /// <summary>A map that fills nearly every field of a level's entry and file.</summary>
    const string Everything = """
        moves: 20
        targets: 3 Jelly Red, all IceLayer, 5 Jam
        level.props: ["Spoon", "Cross"]
        level.startProps: ["Square"]
        C = CupCake
        F = FireWork hp 2
        X = Pretzel hp 2
        L = Lawnmower Red hp 20 subType 1 direction Up
        B = Book targetColor Blue targetNum 9
        M = Jelly Red subType 1 colorGroupId 4
        K = curtain closed
        I = teleporter 1
        O = teleporter 2
        S = shaft, flow Down
        G = rug Green, road Down Right
        J = jam, exit
        N = nozzle Left
        Q = camera 3 water 0 RightUp, cameraMoveTo 2
        D = ToyDuck Right 1x2 Inevitable, Tiles hp 2 2x2
        1 = conveyor Right Right teleOutId 2
        2 = conveyor Right Right teleInId 1
        3 = conveyor Right Right teleOutId 1
        4 = conveyor Right Right teleInId 2
        H = wall Up hp 2
        Z = Bomb subType 3 hp 1
        drops: r b g y 900, C 100
        limits: C max 2 perRound 1 total 9 afterTarget 50
        drops.multiDrop: {"initCount": [2], "minInterval": 3, "maxInterval": 4, "maxSpawnPerRound": 10}
        drops.minRedCarpetOnBoard: 30
        drops.continuesRedCarpetRollsStop: true
        generator 1.geneRedCarpetRolls: true
        generator 1.geneConditionRound: [{"element": "C", "initCountDown": [2, 3], "minInterval": 3, "maxInterval": 5}]
        generator 2.geneConditionPresetQueue: {"presetQueue": "r - Z C", "cycleTimes": 2}
        generator 2.geneConditionKeep: [{"element": "C", "minOnBoard": 0}]
        generator 2.geneConditionElim: [{"element": "F", "maxOnBoard": 2, "continuesElimStop": true}]
        generator 2.generatorWeights: {"mode": 1, "elemWeights": [{"element": "k", "weight": 5}, {"element": "C", "weight": 0}]}

        seed 7:
        seed.collR: [{"ToyDuck_2_1": 1}]
        seed.presetCollR: [1, 2]
        seed.initUnmatch: [{"color": 1, "weight": 5}, {"color": 2, "weight": 7}]
        board:
             v   v2  v   v   v
          4: rN  b~~ g   M   r
          3: rX  b   gO  yJ  rQ
          2: rK  B   *   S   g
          1: rG  L   rD  r]  bI
          0: r1  b2  .   r3  g4H
             0   1   2   3   4
        board.cameraRowCount: 5
        board.cameraMoveSequenceLevelBegin: "3"
        """;

    [Fact]
    public void A_map_says_all_that_a_level_file_can_say_and_the_file_survives_reading_and_writing()
    {
        using var stage = Boards.Stage();
        var map = LevelMap.Read(1, Everything);
        var record = Boards.Json(map.entry);
        record.Add("seeds", Boards.Json(map.seeds)["seeds"]);
        var level = new LevelConfig(record);
        var board = GridModel.Create(level.seeds![0].grids[0]);
        board.ResetCellCollections();

        Assert.Equal(4, Assert.Single(board.conveyorBelts!).conveyorCells.Count);
        Assert.Equal(new(4, -1), Assert.Single(board.outBubbleNozzles).position);
        Assert.Equal(board[2, 0]!.Curtain, board[4, 2]!.Curtain);
        Assert.True(board.TwoCellLinkedByPortal(board[1, 4], board[3, 2]));
        Assert.Equal(new(1, 1), board[1, 0]!.roadNodeModel!.NextGridPos());
        Assert.Equal((ElementColor.Green, true, true), (board[1, 0]!.dyeRug!.color, board[3, 3]!.hasJam, board[3, 3]!.isExit));
        Assert.Equal(board.collections[0], board[1, 3]!.collectionModel);
        Assert.Equal(new(4.5f, 3.5f), board.cameraInfo.GetFirstSegment().pos);

        // Nothing is lost; collections only move from their cells to the board's own list.
        var written = TolmiraJSON.Deserialize(level.GetJsonData(), false)!;
        Assert.Equal(["seeds.grids.cells.collection"], Lost(record, written, "").Distinct());
        Assert.Equal(Text(written), new LevelConfig(written).GetJsonData());
    }

    /// <summary>The keys whose values the copy doesn't have.</summary>
    static IEnumerable<string> Lost(TolmiraJSONObject? original, TolmiraJSONObject? copy, string path) => original switch
    {
        { isDict: true } => original.dict!.SelectMany(member =>
            Lost(member.Value, copy?.dict == null ? null : copy[member.Key], $"{path}.{member.Key}".TrimStart('.'))),
        { isList: true } => original.list!.SelectMany((item, index) => Lost(item, copy?.list == null ? null : copy[index], path)),
        null => [],
        _ => Text(original) == Text(copy) ? [] : [path.Contains(".collection.") ? path[..path.LastIndexOf('.')] : path],
    };

    static string Text(TolmiraJSONObject? json) => TolmiraJSON.Serialize(json, true);
}
