using System.Text.Json.Nodes;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Boards for what no level has yet. Each is played in the place of the player's next level.</summary>
static class BoardScene
{
    public static readonly TestScene Boards = new("Boards", static () => Words("A board opens as a level. F1 leads back.", 36, width: 900))
    {
        ["The red match carries power to a bulb"] = static _ => Play("""
            targets: all Lampe
            P = PowerSupply
            L = Lampe
            board:
                 v v v v v v v
              5: b g b y b g b
              4: g y g b g y g
              3: b P r r b L b
              2: g b y g r b g
              1: b y g b g y L
              0: g g b y b g b
            """),
        ["After a swap, nozzles on the edge blow bubbles until there are four"] = static _ => Play("""
            targets: 12 Bubble
            N = nozzle Left
            M = nozzle Right
            board:
                 v  v  v  v  v  v  v
              4: *  *  *  *  *  *  *
              3: *N *  *  *  *  *  *M
              2: *  *  *  *  *  *  *
              1: *N *  *  *  *  *  *M
              0: *  *  *  *  *  *  *
            board.maxActiveBubbleNum: 4
            """),
        ["After a swap, moths fly to red pieces"] = static _ => Play("""
            targets: 6 FlyMob Red
            M = FlyMob Red
            board:
                 v v v v v v v
              4: * * * * * * *
              3: * M * * * M *
              2: * * * * * * *
              1: * * * M * * *
              0: * * * * * * *
            board.maxActiveFlyMobNum: 5
            """),
        ["Every fourth swap, the fairy walks on as far as no waffle bars her way"] = static _ => Play("""
            targets: all Lollipop
            F = Fairy, road None Right
            o = Jelly Red, road Left Right
            W = Waffle hp 1, road Left Right
            L = Lollipop, road Left Right
            D = FairyDestination, road Left None
            board:
                 v v v v v v v
              4: * * * * * * *
              3: * * * * * * *
              2: * * * * * * *
              1: b g y b g y b
              0: F o W o L W D
            """),
    };

    static void Play(string map)
    {
        var drawn = LevelMap.Read(UserConfig.Instance.LevelPlay, "moves: 30\ndrops: r b g y 1000\n" + map);
        var level = new LevelConfig(Read(drawn.entry));
        level.SetSeeds(Read(drawn.seeds).Get("seeds"));
        GameConfig.Instance.Replace(level);
        GameManager.Instance.GotoLevelScene(level.id);

        static TolmiraJSONObject Read(JsonObject record) => TolmiraJSON.Deserialize(record.ToJsonString(), omitError: false)!;
    }
}
