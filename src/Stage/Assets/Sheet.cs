namespace Tolmira.Stage;

/// <summary>The baked pixels that many pictures share. They are read when the first of them is drawn.</summary>
internal sealed class Sheet(string folder, BakedSheet baked)
{
    byte[]? readAhead;

    public string Name => baked.Name;
    public int Width => baked.Width;
    public int Height => baked.Height;

    /// <summary>The painter's handle; 0 until it has the pixels.</summary>
    public uint Handle { get; set; }

    /// <summary>Nobody draws from it any more: the painter may forget it.</summary>
    public bool Dropped { get; set; }

    public bool ReadAhead()
    {
        if (Handle != 0 || readAhead != null) return false;
        readAhead = BakedPixels.Read(folder, baked);
        return true;
    }

    public byte[] TakePixels()
    {
        var pixels = readAhead ?? BakedPixels.Read(folder, baked);
        readAhead = null;
        return pixels;
    }
}
