#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class Engine : Component
{
    public event StateChangeHandler? StateChangeEvent;
    public static Engine Instance { get; } = default!;
    public static Engine? s_instance { get; }
    public static Vector2[] SIDE_DIRECTIONS { get; } = default!;
    public GridModel grid { get; set; } = default!;
    public bool isStable { get; set; } = default!;
    public EngineState state { get; set; } = default!;
    public RoundInfo round { get; } = default!;
    public int matchCount { get; } = default!;
    public Grid? currGridView { get; }
    public Dictionary<ElementModel, Vector2> MoveDoneElements { get; } = default!;
    public bool isRoundRunning { get; } = default!;
    public bool isRoundEnded { get; } = default!;
    public delegate void StateChangeHandler(EngineState state);
    public delegate bool CellFilter(CellModel cell);
    public void Init(LevelModel level) { }
    public void Run() { }
    public void Stop() { }
    public void ClearRoundBasedData() { }
    public void OnCameraMoveBegan() { }
    public bool TriggerCameraTrack(float delay) => default!;
    public static void ClearRoundBasedDataStatic() { }
    public static int[] GetDefaultColorWeights() => default!;
    public static List<int> GetAllUsedColorTypes() => default!;
}
