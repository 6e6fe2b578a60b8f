/*
 * Turns text into Base64 and back without a key; both directions need the same encoding.
 */
using System.Text;

namespace Patio.Game;

public static partial class DataStorage
{
    public static string Base64Encrypt(string text, Encoding encoding) => Convert.ToBase64String(encoding.GetBytes(text));

    public static string Base64Decrypt(string text, Encoding encoding) => encoding.GetString(Convert.FromBase64String(text));
}
