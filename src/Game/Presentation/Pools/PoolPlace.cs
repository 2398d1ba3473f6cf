namespace Tolmira;

/// <summary>The scenes that a pool lives through, as a set.</summary>
[Flags]
public enum PoolPlace { None, Map, Level, Global = 4095 }
