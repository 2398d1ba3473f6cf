using System.Security.Cryptography;
using System.Text;

namespace TolmiraKit;

/// <summary>MD5 digests, to tell contents apart; they protect nothing. That of a text is in small letters, that of a file in capitals.</summary>
public static class TolmiraSecurity
{
    const int FileBuffer = 131_072;

    public static string Md5Sum(string strToEncrypt) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(strToEncrypt)));

    public static string Md5File(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, FileBuffer);
        return Convert.ToHexString(MD5.HashData(file));
    }
}
