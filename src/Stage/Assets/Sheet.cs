namespace Tolmira.Stage;

/// <summary>
/// The baked pixels that many pictures share. They are unpacked in the background, band by band; a band that the painter needs
/// at once it unpacks itself. So a picture never waits for a whole sheet.
/// </summary>
sealed class Sheet(string folder, BakedSheet baked)
{
    static readonly StageLocal<HashSet<string>> told = new(static () => []);

    Lazy<byte[]>[] bands = [];
    bool[] taken = [];
    Task? reading;
    Exception? fault;                           // why the sheet, or a part of it, is empty

    /// <summary>The pixels of a sheet that the game made itself; null for one that is read from a file.</summary>
    public byte[]? Made { get; init; }

    public string Name => baked.Name;
    public int Width => baked.Width;
    public int Height => baked.Height;

    /// <summary>The painter's handle, 0 while it has none.</summary>
    public uint Handle { get; set; }

    /// <summary>Whether the painter has all pixels of the sheet.</summary>
    public bool Complete { get; private set; }

    /// <summary>The sheet that stands for this one where its pictures are to be drawn grey.</summary>
    public Sheet Greyed => field ??= new(folder, baked) { Original = this };

    /// <summary>The sheet with the pixels, when this one only stands for it in grey; otherwise null.</summary>
    public Sheet? Original { get; private init; }

    /// <summary>Whether nobody draws from the sheet any more, so that the painter may forget it.</summary>
    public bool Dropped { get; set; }

    /// <summary>Whether the whole sheet is unpacked.</summary>
    public bool IsRead => Complete || reading is { IsCompleted: true };

    /// <summary>Starts to unpack the sheet; false when that was done before.</summary>
    public bool Read()
    {
        if (reading != null || Complete) return false;
        var file = new Lazy<BakedPixels>(() => new(folder, baked));
        bands = [.. Enumerable.Range(0, BakedPixels.BandsOf(baked)).Select(band => new Lazy<byte[]>(() => MadeBand(band) ?? Unpack(file, band)))];
        taken = new bool[bands.Length];
        var all = bands;
        reading = Task.Run(() => Parallel.ForEach(all, static band => _ = band.Value));
        return true;
    }

    /// <summary>Unpacks the whole sheet and returns its pixels; the caller waits for them.</summary>
    public byte[] ReadWhole() => Made ?? BakedPixels.Read(folder, baked);

    /// <summary>Unpacks a band; one that is missing or damaged comes out empty.</summary>
    byte[] Unpack(Lazy<BakedPixels> file, int band)
    {
        try { return file.Value.Unpack(band); }
        catch (Exception caught) when (caught is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            fault = caught;
            var empty = new byte[RowsOf(band) * Width * 4];
            if (band == 0) empty.AsSpan(0, 4).Fill(255);            // plain colours are drawn from there
            return empty;
        }
    }

    byte[]? MadeBand(int band)
    {
        var size = BakedPixels.BandRows * Width * 4;
        return Made?[(band * size)..Math.Min((band + 1) * size, Made.Length)];
    }

    /// <summary>Makes the sheet unread again, after the painter has forgotten it: it is read anew when it is shown.</summary>
    public void BeginAnew()
    {
        (Handle, Complete, Dropped) = (0, false, false);
        (reading, bands, taken) = (null, [], []);
    }

    /// <summary>Hands over the bands between two heights, 0 to 1 from the top, that were not taken yet.</summary>
    public void Take(float from, float to, Take take)
    {
        Read();
        var last = Math.Clamp((int)(to * Height + 1) / BakedPixels.BandRows, 0, taken.Length - 1);              // smoothing looks at the next row too
        for (var band = Math.Clamp((int)(from * Height - 1) / BakedPixels.BandRows, 0, last); band <= last; band++)
            if (!taken[band]) TakeBand(band, take);
    }

    /// <summary>Hands over one more band; the last one completes the sheet.</summary>
    public void TakeNext(Take take)
    {
        var band = Array.IndexOf(taken, false);
        if (band >= 0) TakeBand(band, take);
        if (Array.IndexOf(taken, false) >= 0) return;
        Complete = true;
        (reading, bands) = (null, []);
    }

    void TakeBand(int band, Take take)
    {
        taken[band] = true;
        take(this, band * BakedPixels.BandRows, RowsOf(band), bands[band].Value);
        if (fault != null && told.Value.Add(Name)) Log.Write(LogKind.Error, $"Pictures of \"{Name}\" are missing or damaged: {fault.Message}");
    }

    int RowsOf(int band) => Math.Min(BakedPixels.BandRows, Height - band * BakedPixels.BandRows);
}

delegate void Take(Sheet sheet, int firstRow, int rows, ReadOnlySpan<byte> pixels);
