using System.Security.Cryptography;
using System.Text;

namespace Patio.Game;

/// <summary>
/// Texts for servers that expect them encrypted, in Base64. Each block stands for itself, so equal blocks show: that is
/// what those servers read, and nothing to keep a secret with.
/// </summary>
public static class AESUtil
{
    /// <param name="key">16, 24 or 32 bytes.</param>
    public static string Encrypt(string imput, string key)
    {
        using var cipher = CipherOf(key);
        return Convert.ToBase64String(cipher.EncryptEcb(Encoding.UTF8.GetBytes(imput), PaddingMode.PKCS7));
    }

    /// <inheritdoc cref="Encrypt"/>
    public static string Decrypt(string imput, string key)
    {
        using var cipher = CipherOf(key);
        using var reader = new StreamReader(new MemoryStream(cipher.DecryptEcb(Convert.FromBase64String(imput), PaddingMode.PKCS7)));
        return reader.ReadToEnd();
    }

    private static Aes CipherOf(string key)
    {
        var cipher = Aes.Create();
        cipher.Key = Encoding.UTF8.GetBytes(key);
        return cipher;
    }
}
