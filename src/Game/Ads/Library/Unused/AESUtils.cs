/*
 * Encrypts and decrypts texts with AES and carries the result as Base64. Both directions hand
 * their work to Try, which turns the expected failures into a false result with a message, and
 * both get their cipher from CipherOf, which brings key and iv to length through Fit. A text can
 * be read back only with the key, iv, padding and mode it was written with. The two Base64 methods
 * at the end use DataStorage and no key.
 */
using System.Security.Cryptography;
using System.Text;
using Patio.Game;

namespace com.zudodovuve.data;

/// <summary>Encrypted texts in Base64. Whoever asks hears whether it worked, and the text or why there is none.</summary>
public static class AESUtils
{
    /// <summary>
    /// In bytes. AES needs an iv of this size, and a key of this size selects AES-128.
    /// </summary>
    private const int Length = 16;

    /// <param name="key">Its first 16 bytes count; a shorter one is filled up with zeros. The same holds for <paramref name="iv"/>.</param>
    public static (bool IsOk, string Text) AESEncrypt(string source, string key, string iv, PaddingMode padding, CipherMode mode) => Try(() =>
    {
        using var cipher = CipherOf(key, iv, padding, mode);
        using var work = cipher.CreateEncryptor();
        var plain = Encoding.UTF8.GetBytes(source);
        return Convert.ToBase64String(work.TransformFinalBlock(plain, 0, plain.Length));
    });

    /// <inheritdoc cref="AESEncrypt"/>
    public static (bool IsOk, string Text) AESDecrypt(string source, string key, string iv, PaddingMode padding, CipherMode mode) => Try(() =>
    {
        using var cipher = CipherOf(key, iv, padding, mode);
        using var work = cipher.CreateDecryptor();
        var secret = Convert.FromBase64String(source);
        return Encoding.UTF8.GetString(work.TransformFinalBlock(secret, 0, secret.Length));
    });

    public static string ToBase64String(string? value) => DataStorage.Base64Encrypt(value ?? "", Encoding.UTF8);

    public static string UnBase64String(string? value) => DataStorage.Base64Decrypt(value ?? "", Encoding.UTF8);

    /// <summary>
    /// Runs the whole work, including the making of the cipher. Other exceptions pass through to
    /// the caller, such as the ArgumentNullException for a null source.
    /// </summary>
    private static (bool IsOk, string Text) Try(Func<string> work)
    {
        try
        {
            return (true, work());
        }
        catch (Exception exception) when (exception is CryptographicException or FormatException)
        {
            return (false, exception.Message);
        }
    }

    /// <summary>
    /// The caller owns the cipher and has to dispose of it.
    /// </summary>
    private static Aes CipherOf(string key, string iv, PaddingMode padding, CipherMode mode)
    {
        var cipher = Aes.Create();
        (cipher.Mode, cipher.Padding, cipher.Key, cipher.IV) = (mode, padding, Fit(key), Fit(iv));
        return cipher;
    }

    private static byte[] Fit(string text)
    {
        // Bytes count, not letters: 20 ASCII letters lose the last 4, and a letter of several
        // bytes may be cut in the middle.
        var bytes = Encoding.UTF8.GetBytes(text);
        Array.Resize(ref bytes, Length);
        return bytes;
    }
}
