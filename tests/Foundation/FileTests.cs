using System.Text;

namespace Tolmira.Tests.Foundation;

public sealed class FileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("Tolmira").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string In(params string[] names) => Path.Combine([folder, .. names]);

    string Write(string text, params string[] names)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(In(names))!);
        File.WriteAllText(In(names), text);
        return In(names);
    }

    [Fact]
    public void One_whole_file_is_always_there()
    {
        var path = In("record");
        Assert.Null(FileUtil.SafeReadAllText(path));
        Assert.True(FileUtil.SafeWriteAllText(path, "first") && FileUtil.SafeWriteAllText(path, "second"));
        Assert.Equal([path], Directory.GetFiles(folder));
        Assert.Equal("second", FileUtil.SafeReadAllText(path));
        File.Move(path, path + "_temp");
        Assert.Equal("second", FileUtil.SafeReadAllText(path));
        Assert.False(FileUtil.SafeWriteAllText(In("nowhere", "record"), "lost"));
        Assert.False(FileUtil.WriteAllText(In("nowhere", "record"), "lost"));
        Assert.True(FileUtil.WriteAllText(path, "é", Encoding.Latin1));
        Assert.Equal([0xE9], FileUtil.ReadAllBytes(path));
        Assert.Equal("é", FileUtil.ReadAllText(path, Encoding.Latin1));
        File.WriteAllText(path, "marked", Encoding.UTF8);
        Assert.Equal("marked", FileUtil.ReadAllText(path));
        Assert.Equal([true, false], new[] { "record", "Record" }.Select(name => FileUtil.FileExistsWithDifferentCase(In(name))));
    }

    [Fact]
    public void Stored_objects_come_back_and_the_newest_whole_one_counts()
    {
        var path = In("list");
        Assert.Empty(FileUtil.SafeBinartFormatterReadList<TrackItem>(path));
        Assert.True(FileUtil.SafeBinaryFormatterWrite(path, new List<TrackItem> { new() { action = "win", level = 7, v = ["a", ""] } }));
        Assert.Equal("0_win_7_0__a_", FileUtil.SafeBinartFormatterReadList<TrackItem>(path)[0].GetUniqueKey());
        File.WriteAllText(path + "_temp", "[{\"action\":\"cut o");
        Assert.Single(FileUtil.SafeBinartFormatterReadList<TrackItem>(path));
        File.WriteAllText(path + "_temp", "[]");
        Assert.Empty(FileUtil.SafeBinartFormatterReadList<TrackItem>(path));
    }

    [Fact]
    public void A_copied_folder_mirrors_its_source()
    {
        Write("1", "data", "level", "data.json");
        Write("2", "data", "level", "data.json.meta");
        Write("old", "out", "level", "gone.json");
        Write("kept", "out", "level", "data.json.meta");
        Write("old", "out", "empty", "gone.json");
        FileUtil.CopyDirectory(In("data"), In("out"), "*", skipMetaFile: true, sync: true);
        Assert.Equal(["data.json", "data.json.meta"], Directory.GetFiles(In("out"), "*", SearchOption.AllDirectories).Select(Path.GetFileName).Order());
        Assert.True(FileUtil.FileEquals(In("data", "level", "data.json"), In("out", "level", "data.json")));
        Assert.Equal("kept", File.ReadAllText(In("out", "level", "data.json.meta")));
        Assert.Throws<ArgumentException>(() => FileUtil.CopyDirectory(In("data"), In("data", "copy"), "*", false, true));
    }

    [Theory]
    [InlineData(999, 1, "999.0 Bytes")]
    [InlineData(1000, 1, "1.0 KB")]
    [InlineData(-1536, 1, "-1.5 KB")]
    [InlineData(1048576, 2, "1.00 MB")]
    [InlineData(long.MinValue, 0, "-8 EB")]
    public void Sizes_have_units(long bytes, int places, string text) => Assert.Equal(text, FileUtil.SizeSuffix(bytes, places));

    [Fact]
    public void A_text_and_its_file_have_one_digest()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", TolmiraSecurity.Md5Sum("abc"));
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", TolmiraSecurity.Md5File(Write("abc", "text")));
        Assert.Equal("file:///data/C%23/a%20b%25%3F.png", AssetManager.GetFileURL("/data/C#/a b%?.png"));
    }

    [Theory]
    [InlineData("89504E470D0A1A0A 0000000D49484452 00000300 00000200 08", 768, 512)]
    [InlineData("FFD8 FFE0000600000000 FFC00011 08 0200 0300 00", 768, 512)]
    [InlineData("FFD8 FFFFE0000600000000 FFFFFFC00011 08 0200 0300 00", 768, 512)]
    [InlineData("474946383961 0003 0002 00", 768, 512)]
    [InlineData("474946383961 0003 0002", 0, 0)]
    [InlineData("FFD8 FFE00000 FFE00001 FFDA", 0, 0)]           // lengths that would lead back
    [InlineData("FFD8FF", 0, 0)]
    [InlineData("00", 0, 0)]
    public void Picture_files_tell_their_size(string bytes, int width, int height)
    {
        File.WriteAllBytes(In("picture"), Convert.FromHexString(bytes.Replace(" ", "")));
        Assert.Equal(width > 0, ImageUtil.GetImageSize(In("picture"), out var foundWidth, out var foundHeight));
        Assert.Equal((width, height), (foundWidth, foundHeight));
    }
}
