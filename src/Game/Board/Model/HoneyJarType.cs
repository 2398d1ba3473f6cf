namespace Tolmira;

/// <summary>The way a honey jar splashes.</summary>
public enum HoneyJarType
{
    None,
    Horizontal,
    Vertical,
}
