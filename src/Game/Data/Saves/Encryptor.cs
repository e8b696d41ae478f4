using System.Security.Cryptography;
using System.Text;

namespace Clipcaster.Game.Data;

/// <summary>Enciphers and packs the small text files of the save system.</summary>
public static class Encryptor
{
    public static byte[] EncryptData(string? data) => string.IsNullOrWhiteSpace(data) ? [] : Lzf.Compress(EncDec.Encrypt(data, EncDec.password_stored));

    /// <summary>The text, or an empty one when the data is damaged.</summary>
    public static string DecryptData(byte[]? data) =>
        data is { Length: > 0 } && Lzf.Decompress(data) is { } cipher && EncDec.TryDecrypt(cipher, EncDec.password_stored, out string text) ? text : "";

    /// <summary>The first digits of the SHA-1 of a text, in lower case; null for an empty text.</summary>
    public static string? CheckSumSHA1(string? text, int maxLength) =>
        string.IsNullOrWhiteSpace(text) || maxLength < 1
            ? null
            : Convert.ToHexStringLower(SHA1.HashData(Encoding.ASCII.GetBytes(text))).PadLeft(maxLength, '0')[..maxLength];
}
