#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class BridgeController : Component
{
    public static BridgeController? Instance { get; }
    public int showTaskDay1 { get; set; } = default!;
    public bool ShowIntersitialAd(Action? onClosed) => default!;
    public bool ShowRewardedAd(Action? onRewarded, Action? onClosed) => default!;
    public void RateGame(Action? onRateRewarded) { }
    public void UserPropertyData(string name, string value) { }
    public void TrackingMilestone(KeyTracking milestone) { }
    public void TrackingDataGame(string eventName) { }
    public void TrackingDataGame(string eventName, string name, string value) { }
    public void TrackingDataGame(string eventName, Parameter[] parameters) { }
}
