using KVNetwork.Compress;

namespace KVNetwork.Security;

/// <summary>Signs what is posted, so that the server can tell who it comes from.</summary>
public interface IHttpPostEncrypt
{
    void Encrypt(HttpRequestMessage request, string content, CompressFactory.CompressType compressType);

    Dictionary<string, object?>? Encrypt(string content);
}
