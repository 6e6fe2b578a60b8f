using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using KVNetwork.Compress;

namespace KVNetwork.Security;

/// <summary>Signs with a key of 32 characters that the server knows, too. With any other key nothing is signed, and nothing sent.</summary>
public sealed class HttpPostEncrypt(string sigKey, string hashKey) : IHttpPostEncrypt
{
    private const int KeyLength = 32;

    /// <summary>Tells the server which key it is. Travels in the clear.</summary>
    public string SigKey { get; } = sigKey;

    public string? HashKey { get; } = hashKey.Length == KeyLength ? hashKey : null;

    /// <summary>The signature of a text, in 64 lower-case digits.</summary>
    public static string CreateToken(string hashKey, string content) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(hashKey), Encoding.UTF8.GetBytes(content)));

    /// <summary>The body of a posted form, its fields in the given order.</summary>
    public static ByteArrayContent Form(IEnumerable<KeyValuePair<string, string>> fields)
    {
        var text = string.Join('&', fields.Select(static field => $"{WebUtility.UrlEncode(field.Key)}={WebUtility.UrlEncode(field.Value)}"));
        return new(Encoding.ASCII.GetBytes(text)) { Headers = { ContentType = new MediaTypeHeaderValue("application/x-www-form-urlencoded") } };
    }

    public void Encrypt(string content, Action<string, string> addField)
    {
        if (content.Length == 0 || HashKey is null) return;
        addField("content", content);
        addField("sig_kv", SigKey);
        addField("signature", CreateToken(HashKey, content));
        addField("cten", "p");
    }

    public Dictionary<string, object?>? Encrypt(string content)
    {
        var fields = new Dictionary<string, object?>();
        Encrypt(content, fields.Add);
        return fields.Count > 0 ? fields : null;
    }

    public void Encrypt(HttpRequestMessage request, string content, CompressFactory.CompressType compressType)
    {
        var fields = new List<KeyValuePair<string, string>>();
        Encrypt(content, (name, value) => fields.Add(new(name, value)));
        if (fields.Count == 0) return;

        var form = Form(fields);
        request.Content = compressType == CompressFactory.CompressType.Gzip ? Zipped(form) : form;
    }

    private static ByteArrayContent Zipped(ByteArrayContent form)
    {
        var body = form.ReadAsByteArrayAsync().Result;
        if (!CompressFactory.GetInstance().Compressor(CompressFactory.CompressType.Gzip).Compress(body, out var compressed)) return form;
        return new(compressed!) { Headers = { ContentType = form.Headers.ContentType, ContentEncoding = { "gzip" } } };
    }
}
