using System.Security.Cryptography;
using System.Text;

namespace Clipcaster.Game.Core;

/// <summary>
/// Enciphers the files the game ships and saves. This keeps curious players from changing them by accident;
/// the phrases lie open beside the game, so nothing secret is safe under them.
/// </summary>
public static class EncDec
{
    /// <summary>Pass phrase of the save-data system.</summary>
    public static string password_stored => GameHost.Current.Get<CipherSettings>().StoredPassPhrase;

    public static byte[] Encrypt(string clearText, string Password)
    {
        using var aes = Aes.Create();
        (aes.Key, byte[] vector) = Derive(Password);
        return aes.EncryptCbc(Encoding.Unicode.GetBytes(clearText), vector);
    }

    /// <summary>Enciphers a text into letters that a text file can hold.</summary>
    public static string EncryptString(string clearText, string Password) => Convert.ToBase64String(Encrypt(clearText, Password));

    public static bool TryDecrypt(byte[] cipherBytes, string Password, out string text)
    {
        text = "";
        if (cipherBytes.Length == 0)
            return true;
        try
        {
            using var aes = Aes.Create();
            (aes.Key, byte[] vector) = Derive(Password);
            text = Encoding.Unicode.GetString(aes.DecryptCbc(cipherBytes, vector));
            return true;
        }
        catch (CryptographicException exception)
        {
            Log.Error($"No data can be decrypted from {cipherBytes.Length} bytes :: {exception.Message}");
            return false;
        }
    }

    public static bool TryDecryptString(string cipherText, string Password, out string text)
    {
        text = "";
        byte[] cipher = new byte[cipherText.Length];
        return Convert.TryFromBase64String(cipherText, cipher, out int length) && TryDecrypt(cipher[..length], Password, out text);
    }

    // Drawing 48 bytes at once gives another vector than drawing 32 and then 16.
    static (byte[] Key, byte[] Vector) Derive(string password)
    {
        using var derivation = new PasswordDeriveBytes(password, GameHost.Current.Get<CipherSettings>().Salt, "SHA1", 100);
#pragma warning disable CA5373, SYSLIB0041 // The files already written depend on this derivation.
        return (derivation.GetBytes(32), derivation.GetBytes(16));
#pragma warning restore
    }
}
