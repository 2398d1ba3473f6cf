using System.Buffers.Binary;

namespace TolmiraKit.Utils;

/// <summary>Sizes of pictures: on the interface, and in files that are not read otherwise.</summary>
public static partial class ImageUtil
{
    /// <summary>Makes an image as large as its picture was drawn, and brings its two anchors together.</summary>
    public static void SetSizeAsSpriteNativeSize(Image? image)
    {
        if (!image.Exists || image.Sprite is null || image.Object.Get<LayoutRect>() is not { } rect)
            return;
        rect.AnchorHigh = rect.AnchorLow;
        image.NativeSize();
    }

    public static void SetImageWithSpriteNativeSize(Image? image, Sprite? sprite)
    {
        image.Living?.Sprite = sprite;
        SetSizeAsSpriteNativeSize(image);
    }

    /// <summary>Reads the head of a PNG, JPEG or GIF file; false for any other.</summary>
    public static bool GetImageSize(string path, out int width, out int height)
    {
        (width, height) = (0, 0);
        if (!File.Exists(path))
            return false;
        using var file = File.OpenRead(path);
        Span<byte> head = stackalloc byte[25];
        head = head[..file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false)];
        if (head.StartsWith((ReadOnlySpan<byte>)[0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A]) && head.Length == 25)
            (width, height) = (BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));
        else if (head.StartsWith((ReadOnlySpan<byte>)[0xFF, 0xD8, 0xFF]))
            return FindJpegSize(file, out width, out height);
        else if (head.StartsWith("GIF"u8) && head.Length >= 11)
            (width, height) = (BinaryPrimitives.ReadUInt16LittleEndian(head[6..]), BinaryPrimitives.ReadUInt16LittleEndian(head[8..]));
        else
            return false;
        return true;
    }

    /// <summary>Finds the size of a JPEG picture in the first frame header; the segments before it are skipped by their lengths.</summary>
    static bool FindJpegSize(FileStream file, out int width, out int height)
    {
        const int EndOfImage = 0xD9, StartOfScan = 0xDA;
        (width, height) = (0, 0);
        Span<byte> segment = stackalloc byte[7];            // its length, and in a frame header the depth, height and width
        file.Position = 2;
        while (file.ReadByte() is >= 0 and var start)
        {
            if (start != 0xFF)
                continue;
            int marker;
            while ((marker = file.ReadByte()) == 0xFF) { }          // any number of them may stand before a marker
            var isFrame = marker is >= 0xC0 and <= 0xCF and not (0xC4 or 0xC8 or 0xCC);
            var part = segment[..(isFrame ? 7 : 2)];
            if (marker is EndOfImage or StartOfScan || file.ReadAtLeast(part, part.Length, throwOnEndOfStream: false) < part.Length)
                return false;
            if (isFrame)
            {
                (width, height) = (BinaryPrimitives.ReadUInt16BigEndian(part[5..]), BinaryPrimitives.ReadUInt16BigEndian(part[3..]));
                return true;
            }
            file.Position += Math.Max(BinaryPrimitives.ReadUInt16BigEndian(part) - part.Length, 0);         // a false length must not lead back
        }
        return false;
    }
}
