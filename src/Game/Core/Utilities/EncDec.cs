using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Clipcaster.Game.Core;

/// <summary>
/// Enciphers the files the game ships and saves. This keeps curious players from changing them by accident;
/// the phrases lie open beside the game, so nothing secret is safe under them.
/// </summary>
public static partial class EncDec
{
    /// <summary>Pass phrase of the save-data system.</summary>
    public static string password_stored => GameHost.Current.Get<CipherSettings>().StoredPassPhrase;

    public static byte[] Encrypt(byte[] clearText, byte[] Key, byte[] IV)
    {
        using var aes = Aes.Create();
        aes.Key = Key;
        return aes.EncryptCbc(clearText, IV);
    }

    public static byte[] Encrypt(string clearText, string Password)
    {
        var (key, vector) = Derive(Password);
        return Encrypt(Encoding.Unicode.GetBytes(clearText), key, vector);
    }

    public static string EncryptString(string clearText, string Password) => Convert.ToBase64String(Encrypt(clearText, Password));

    /// <summary>The clear bytes, or the input itself when it cannot be deciphered.</summary>
    public static byte[] Decrypt(byte[] cipherData, byte[] Key, byte[] IV)
    {
        if (cipherData.Length == 0)
            return cipherData;
        try
        {
            using var aes = Aes.Create();
            aes.Key = Key;
            return aes.DecryptCbc(cipherData, IV);
        }
        catch (CryptographicException exception)
        {
            Log.Error($"No data can be decrypted from {cipherData.Length} bytes :: {exception.Message}");
            return cipherData;
        }
    }

    public static string Decrypt(byte[] cipherBytes, string Password)
    {
        TryDecrypt(cipherBytes, Password, out string text);
        return text;
    }

    /// <summary>Tells whether the text really is clear, and not the input read as text.</summary>
    public static bool TryDecrypt(byte[] cipherBytes, string Password, out string text)
    {
        var (key, vector) = Derive(Password);
        byte[] clear = Decrypt(cipherBytes, key, vector);
        text = Encoding.Unicode.GetString(clear);
        return clear != cipherBytes || cipherBytes.Length == 0;
    }

    public static string DecryptString(string cipherText, string Password, bool utf8Encoding = false)
    {
        TryDecryptString(cipherText, Password, out string text, utf8Encoding);
        return text;
    }

    public static bool TryDecryptString(string cipherText, string Password, out string text, bool utf8Encoding = false) =>
        TryDecrypt(!utf8Encoding && IsBase64String(cipherText) ? Convert.FromBase64String(cipherText) : Encoding.UTF8.GetBytes(cipherText), Password, out text);

    public static bool IsBase64String(string s)
    {
        s = s.Trim();
        return s.Length % 4 == 0 && Base64().IsMatch(s);
    }

    // Drawing 48 bytes at once gives another vector than drawing 32 and then 16.
    static (byte[] Key, byte[] Vector) Derive(string password)
    {
        using var derivation = new PasswordDeriveBytes(password, GameHost.Current.Get<CipherSettings>().Salt, "SHA1", 100);
#pragma warning disable CA5373, SYSLIB0041 // The files already written depend on this derivation.
        return (derivation.GetBytes(32), derivation.GetBytes(16));
#pragma warning restore
    }

    [GeneratedRegex(@"^[a-zA-Z0-9\+/]*={0,3}$")]
    private static partial Regex Base64();
}
