using System.Text.Json.Nodes;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// A test page with any level, boards for what no level has yet, and plain ones of any size. Each is played in the place of the player's next level,
/// with the developer's tools over it.
/// </summary>
static class BoardScene
{
    /// <summary>
    /// Generators of the older form: jellies and notes; a cup in every third round, for the columns at the edges; and browns and pinks for the second
    /// part.
    /// </summary>
    const string OlderGenerators =
        """[{"id": 1, "elements": [{"type": 1, "weight": 20}, {"type": 6, "weight": 1}]}, """
        + """{"id": 2, "loopRound": 3, "elements": [{"type": 3, "weight": 1}]}, """
        + """{"id": 3, "elements": [{"type": 1, "weight": 20, "useCustom": true, "colorWeight": [9, 9, 0, 0, 0, 9, 9]}, {"type": 6, "weight": 1}]}]""";

    public static readonly TestScene Boards = new("Boards", static () => Box("Levels", 1400, 600,
        Words("A board opens as a level, with tools over it. F3 hides them, F1 leads back.", 36, width: 900).At(0, 220),
        LevelChoice.Layout()))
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
        ["Nozzles on the edge blow four bubbles"] = static _ => Play("""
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
        ["Every fourth swap, the fairy walks on"] = static _ => Play("""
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
        ["Four mirrors in a line go off as bombs"] = static _ => Play("""
            targets: 20 Jelly Red
            m = Jelly MagicMirror
            drops: r b g y 1000, m 2000
            board:
                 v v v v v v v
              4: g b y r y b g
              3: b g r m r g b
              2: y m m g m m y
              1: b g y r y g b
              0: g b r y r b g
            """),
        ["Broken pots let the water sink"] = static _ => Play("""
            targets: 30 Jelly Green
            level.isShowDirection: true
            W = WaterPot Red
            1. = camera 1 water 3
            2 = conveyor Up Right
            3 = conveyor Right Right
            4 = conveyor Right Down
            5 = conveyor Down Left
            6 = conveyor Left Left
            7 = conveyor Left Up
            board:
                 v  v  v  v  v  v  v
              6: *  *  *  *  *  *  *
              5: *  *  *  *  *  *  *
              4: *  *  *  *  *  *  *
              3: *  *  *  *1. *2 *3 *4
              2: b  W  g  b  g7 W6 b5
              1: g  y  W  g  W  y  g
              0: b  W  b  g  b  W  b
            """),
        ["Mice, bubbles, mushrooms, honey and gifts for the tools"] = static _ => Play("""
            targets: 6 Honey
            M = MiceBox
            Q = MiceBox, Mice
            o = Jelly, Bubble
            u = Mushroom
            H = HoneyJar
            seed.generators: [{ "id": 9, "isGift": true, "elements": [{ "type": 101, "weight": 1, "useCustom": true, "colorWeight": [1, 1, 1, 1] }] }]
            board:
                 v v v v v v v
              4: * * * * * * *
              3: * Q * * * M *
              2: * * o * H * *
              1: * u o * * u *
              0: * * o * M * *
            """),
        ["Eight hits burst the big bomb"] = static _ => Play("""
            targets: all Umbrella, all ToyDuck, 3 MusicNote
            N = MusicNote
            drops: r b g y 1000, p n k 700, N 100
            B = Book targetColor Blue targetNum 9 3x3
            Q = Bomb BigBomb2x2 hp 8 2x2
            U = Umbrella subType 1 2x2
            V = Umbrella subType 2 2x2
            c = Jelly, Cloud hp 3
            e = Jelly, IceLayer, Bear 1x1
            d = Jelly, IceLayer, ToyDuck 1x2
            i = Jelly, IceLayer
            X = exit
            generator 1.geneConditionKeep: [{ "element": "N", "minOnBoard": 1, "maxOnBoard": 2, "expectedMoves": [5] }]
            seed.collR: { "ToyDuck_2_1": 2 }
            seed.presetCollR: [1, 4]
            board:
                 v  v  v  v  v  v  v  v  v  v  v
              8: *  *  *  *  *  *  *  *  *  *  *
              7: *  *  *  *  *  *  *  *  *  *  *
              6: *  _  _  *  *  *  *  *  _  _  *
              5: *  U  _  *  *  _  _  *  V  _  *
              4: *  *  *  *  *  Q  _  *  *  *  *
              3: *  *  *  *  *  *  *  *  c  c  c
              2: _  _  _  *  *  *  *  *  *  *  *
              1: _  _  _  *  d  d  i  *  *  e  *
              0: B  _  _  *X *X *X *X *X *X *X *X
            """),
        ["A cup each third round, notes in need, then pinks"] = static _ => Play($$"""
            targets: 3 MusicNote Red, 20 Jelly Pink
            level.keepBombsToNextBoard: false
            drops.UseNewMethod: false
            seed.levelGenerator: { "colorWeight": [9, 9, 9, 9], "dropController": [{ "type": 3, "maxIn": 2 }] }
            seed.generators: {{OlderGenerators}}
            seed.initUnmatch: { "Red": 6, "Blue": 6, "Green": 3, "Yellow": 1 }
            seed.fishTargetFinder: { "forcedElementType": 4 }
            F = Fish Red
            N = MusicNote Red subType 1
            W = Waffle hp 3
            o = Jelly subType 1 colorGroupId 1
            q = Jelly subType 1 colorGroupId 2
            X = exit
            1. = camera 1
            2. = camera 2
            board:
                 v2 v  v  v  v  v  v  v  v2 .  .  .  v3 v3 v3 v3 v3 v3 v3 v3 v3
              6: *  *  *  *  *  *  *  *  *  .  .  .  *  *  *  *  *  *  *  *  *
              5: *  o  *  o  N  q  *  q  *  .  .  .  *  *  *  *  *  *  *  *  *
              4: *  *  o  *  *  *  q  *  *  .  .  .  *  *  *  *  *  *  *  *  *
              3: *  #  *  *  F1. *  *  -  *  .  .  .  *  *  *  *  *2. *  *  *  *
              2: *  *  *  r  g  r  *  *  *  .  .  .  *  *  *  *  *  *  *  *  *
              1: W  *  *  *  *  *  *  *  W  .  .  .  *  *  *  *  *  *  *  *  *
              0: *X *X *X *X *X *X *X *X *X .  .  .  *X *X *X *X *X *X *X *X *X
            """),
        ["Belts cross under teleporters, and mice ride along"] = static _ => Play("""
            targets: all Mice, 30 Jelly Red
            drops: r b g y 1000, p 1000
            1 = conveyor Up Up
            2 = conveyor Up Right
            3 = conveyor Right Right
            4 = conveyor Right Down
            5 = conveyor Down Down
            6 = conveyor Down Left
            7 = conveyor Left Left
            8 = conveyor Left Up
            A = conveyor Right Right teleOutId 2
            B = conveyor Right Right teleInId 1
            C = conveyor Right Right teleOutId 1
            D = conveyor Right Right teleInId 2
            N = MiceBox hp 2, Mice
            O = MiceBox hp 2
            board:
                 v v v v v v v v
              6: * * * * * * * *
              5: * * * * * * * *
              4: * * * *2 *3 *4 * *
              3: *A N3 *B N1 O *5 OC *D
              2: * * * *8 *7 *6 * *
              1: * * * * * * * *
              0: * * * * * * * *
            """),
        ["The train runs in all directions"] = static _ => Play("""
            targets: all TrainCarriage, 30 Jelly Red
            T = TrainTicket
            C = TrainCarriage
            S = TrainStation
            a = road None Right
            e = road Left Right
            d = road Left Down
            i = road Up Down
            l = road Up Left
            w = road Right Left
            k = road Right Down
            z = road Up None
            drops: r b g y 1000, p 500
            board:
                 v v v v v v v v
              6: * * * * * * * *
              5: Ca Ce Ce *d * * * *
              4: * * * *i * * * *
              3: * *k *w *l T T T *
              2: * Sz * * T T T *
              1: * * * * * * * *
              0: * * * * * * * *
            """),
        ["Four cups in all; met purple gets rare"] = static _ => Play("""
            targets: 12 Jelly Purple, 150 Jelly Red
            C = CupCake
            drops: r b g y p 1000, C 2000
            limits: C total 4, p afterTarget 10
            generator 2.generatorWeights: {"mode": 1, "elemWeights": [{"element": "n", "weight": 4000}]}
            board:
                 v2 v v v v v v2
              5: *  * * * * * *
              4: *  * * * * * *
              3: *  * * * * * *
              2: *  * * * * * *
              1: *  * * * * * *
              0: *  * * * * * *
            """),
        ["Boulders, rolls and clovers as needed"] = static _ => Play("""
            targets: 12 RedCarpet, 150 Jelly Red, 20 Jelly Blue
            drops.minRedCarpetOnBoard: 40
            drops.continuesRedCarpetRollsStop: true
            generator 1.geneRedCarpetRolls: true
            S = Stone
            generator 1.geneConditionElim: [{"element": "S", "maxSpawnPerRound": 1, "maxOnBoard": 5, "continuesElimStop": true}]
            seed.fishTargetFinder: { "forcedObstacleType": 1, "priorityBasedOnRemainNum": true }
            F = Fish Red
            % = Pretzel
            board:
                 v  v  v  v  v  v  v
              5: *  *  *  *  *  *  *
              4: *  *  F  *  F  *  *
              3: *  *  *  *  *  *  *
              2: *  *  F  *  F  *  *
              1: *  *  *  *  *  *  *
              0: *% *  *  *  *  *  *%
            """),
        ["Balloons that the tool lets rise step past stones"] = static _ => Play("""
            targets: 6 Climber
            S = Stone hp 9
            B = Climber Blue
            R = Climber Red
            board:
                 v v v v v v v
              4: * * * * * * *
              3: * S * S * S *
              2: * B S R S B *
              1: * * * * * * *
              0: * * * * * * *
            """),
        ["A plain board, larger each time"] = static _ => Play(PlainBoard.Grow()),
        ["Its jellies drop in twos, or each for itself"] = static _ => Play(PlainBoard.SwitchDoubles()),
        ["Its right half drops by a rule of its own"] = static _ => Play(PlainBoard.ChangeRule()),
        ["Nine blue jellies come first, then one fewer each time"] = static _ => Play(PlainBoard.ChangeQueue()),
        ["One colour fewer drops, down to three"] = static _ => Play(PlainBoard.ChangeColours()),
        ["Three at most of one more colour"] = static _ => Play(PlainBoard.ChangeLimits()),
    };

    static void Play(string map)
    {
        var drawn = LevelMap.Read(UserConfig.Instance.LevelPlay, "moves: 30\ndrops: r b g y 1000\n" + map);
        var level = new LevelConfig(Read(drawn.entry));
        level.SetSeeds(Read(drawn.seeds).Get("seeds"));
        Play(level);

        static TolmiraJSONObject Read(JsonObject record) => TolmiraJSON.Deserialize(record.ToJsonString(), omitError: false)!;
    }

    static void Play(LevelConfig level)
    {
        GameConfig.Instance.Replace(level);
        BoardPanel.Open();
        GameManager.Instance.GotoLevelScene(level.id);
    }

    /// <summary>Opens any level of the list.</summary>
    sealed class LevelChoice : Component
    {
        static readonly int[] steps = [-10, -1, 1, 10];

        Text number = null!;
        int at = GameConfig.Instance.levelIdList.IndexOf(UserConfig.Instance.LevelPlay);

        public static SceneObject Layout()
        {
            var choice = new LevelChoice();
            var row = Box("Choice", 1200, 120, PillButton("", choice.Play, width: 360).Take(out choice.number)).With(choice);
            foreach (var step in steps)
                row.Add(PillButton($"{step:+0;-0}", () => choice.Move(step), Pill.Blue, 150, 100).At(Math.Sign(step) * (Math.Abs(step) == 1 ? 270 : 430), 0));
            return row;
        }

        protected override void WhenStarted() => Move(0);

        void Move(int by)
        {
            at = Math.Clamp(at + by, 0, GameConfig.Instance.levelIdList.Count - 1);
            number.Value = $"Level {GameConfig.Instance.levelIdList[at]}";
        }

        void Play()
        {
            BoardPanel.Open();
            UserConfig.Instance.Visit(GameConfig.Instance.levelIdList[at]);
            GameManager.Instance.GotoLevelScene(UserConfig.Instance.LevelPlay);
        }
    }
}
