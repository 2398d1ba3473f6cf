#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class GameConfig : Singleton<GameConfig>
{
    public static float DIR_INTERVAL { get; set; } = default!;
    public static float HINT_INTERVAL { get; set; } = default!;
    public static bool MATCH_FOURSQUARE { get; set; } = true;
    public static bool MATCH_DYE_BOMB { get; set; } = default!;
    public static int JOV_TYPE { get; set; } = default!;
    public List<int> levelIdList { get; } = default!;
    public TolmiraJSONObject? GetConfig(string name) => default!;
    public static Dictionary<string, TolmiraJSONObject?> GetConfigCompeleteScene(string confName) => default!;
    public LevelConfig? GetLevel(int level) => default!;
}
