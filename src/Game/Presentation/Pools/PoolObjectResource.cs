namespace Tolmira;

/// <summary>Where a pooled template comes from. Those of bundles get no pool.</summary>
public enum PoolObjectResource { Resource, AssetsBundle }
