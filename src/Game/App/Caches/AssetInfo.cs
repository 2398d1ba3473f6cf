namespace Tolmira;

/// <summary>For developers: a download, with its size and hash, and how much of it is there.</summary>
public sealed class AssetInfo
{
    public required string name, hash;

    /// <summary>The size of the file, in bytes.</summary>
    public required int size;

    /// <summary>Whether the whole file has been downloaded and lies in its place.</summary>
    public bool exists;

    /// <summary>Where the file comes from, where it gathers meanwhile, and where it lies in the end.</summary>
    public required string serverFile, downloadFile, localFile;

    public int bytesDownloaded;

    public float DownloadProgress => exists ? 1 : bytesDownloaded / (float)size;

    public void EnsureBytesDownloaded() => bytesDownloaded = exists ? size : File.Exists(downloadFile) ? (int)new FileInfo(downloadFile).Length : 0;

    public AssetInfo Clone() => (AssetInfo)MemberwiseClone();
}
