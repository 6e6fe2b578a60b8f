/*
 * Holds AESUtil to one fixed ciphertext, so equal input must give equal output, and to a round
 * trip.
 */
using System.Security.Cryptography;

namespace Patio.Game.Tests;

public class AESUtilTests
{
    private const string Key = "q7hxm2tk9wdr4cvp";

    [Fact]
    public void A_text_is_encrypted_as_its_server_expects() =>
        Assert.Equal("Bw0h3OHRR41pIYQc3EFmy3ziljnlverWGsoDFn0UsC4=", AESUtil.Encrypt("""{"apple_name":"bottom"}""", Key));

    [Fact]
    public void And_comes_back() => Assert.Equal("Grüße, 中庭", AESUtil.Decrypt(AESUtil.Encrypt("Grüße, 中庭", Key), Key));

    /// <summary>
    /// Sixteen characters, but é takes two bytes in UTF-8, and 17 bytes are no AES key.
    /// </summary>
    [Fact]
    public void A_key_counts_by_its_bytes() => Assert.ThrowsAny<CryptographicException>(() => AESUtil.Encrypt("", "q7hxm2tk9wdr4cvé"));
}
