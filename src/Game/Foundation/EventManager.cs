#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace TolmiraKit;

public static class EventManager
{
    public static void RegisterEvent(string eventName, Action handler) { }
    public static void RegisterEvent<T>(string eventName, Action<T> handler) { }
    public static void UnregisterEvent(string eventName, Action handler) { }
    public static void UnregisterEvent<T>(string eventName, Action<T> handler) { }
    public static void ExecuteEvent(string eventName) { }
    public static void ExecuteEvent<T>(string eventName, T arg) { }
}
