namespace TolmiraKit.Utils;

public static class ColorUtil
{
    /// <summary>Makes an opaque colour of a number of the form 0xRRGGBB.</summary>
    public static Color HexToColor(int hexVal) => new((hexVal >> 16 & 255) / 255f, (hexVal >> 8 & 255) / 255f, (hexVal & 255) / 255f);
}
