namespace TolmiraKit.Utils;

public static class ColorUtil
{
    /// <summary>0xRRGGBB, opaque.</summary>
    public static Color HexToColor(int hexVal) => new((hexVal >> 16 & 255) / 255f, (hexVal >> 8 & 255) / 255f, (hexVal & 255) / 255f);
}
