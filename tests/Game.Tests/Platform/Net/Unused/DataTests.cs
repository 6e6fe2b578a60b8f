/*
 * Checks what becomes of downloaded bytes: bundles made from zip archives, pictures, and command
 * answers run through the decoders. Get chooses the request type by the type the test expects,
 * sends it to a PlainServer and asserts the type of the decoded data. Bundles are stored in a
 * temporary folder, and what is loaded is remembered between requests, so the order of calls
 * within a test matters.
 */
using System.IO.Compression;
using KVNetwork;
using KVNetwork.Decode;
using KVNetwork.Resources;
using ProtoBuf;
using SkiaSharp;
using static KVNetwork.KVNetworkEvent;

namespace Patio.Game.Tests;

public sealed class DataTests : IDisposable
{
    private readonly TemporaryFolder folder = new();

    public void Dispose()
    {
        folder.Dispose();
        StaticState.Reset();
    }

    [Fact]
    public async Task A_bundle_comes_and_is_read_and_a_newer_one_takes_its_place()
    {
        var content = "old";
        // The delegate reads content at each request, so assigning it later changes both the
        // archive and its tag, as a new release on the server would.
        using var server = new PlainServer(asked => asked.AnswerFile(Zip("tables/a.json", content), $"\"{content}\""));

        var old = await Get<KVAssetBundle>(server, "a.bundle");
        // With the tag unchanged the very same object comes back, not a second bundle read from
        // the same file.
        Assert.Same(old, await Get<KVAssetBundle>(server, "a.bundle"));
        content = "newer";
        var newer = await Get<KVAssetBundle>(server, "a.bundle");

        Assert.Equal("newer", newer!.LoadAsset<string>("tables/a.json"));
        Assert.False(newer.Contains("tables/b.json"));
    }

    [Fact]
    public async Task A_bundle_can_still_come_after_somebody_has_looked_for_it()
    {
        // Looking for a file that isn't there yet must not be remembered as a failure, or the
        // bundle that is downloaded next would stay unreadable.
        Assert.StartsWith("file not find:", KVResource.LoadAssetBundleAsync(folder.File("a.bundle")).Error);
        using var server = new PlainServer(static asked => asked.AnswerFile(Zip("tables/a.json", "a"), "\"a\""));

        Assert.True((await Get<KVAssetBundle>(server, "a.bundle"))!.Contains("tables/a.json"));
    }

    [Fact]
    public async Task What_is_no_bundle_is_no_success()
    {
        using var server = new PlainServer(static asked => asked.Answer("never a bundle"));

        var response = await KVHttpManager.GetInstance().SendMessageAsync(RequestType.REQUEST_Bundle, server.Address, folder.File("a.bundle"));

        // The transfer itself succeeded with 200, but the data couldn't be decoded, so the code
        // becomes -1 and the HTTP status survives only in the message.
        Assert.Equal(-1, response.Code);
        Assert.StartsWith("decodeData error:assetBundle is null, response code:200, response message:OK, rename detail:", response.Message);
    }

    [Fact]
    public async Task A_picture_comes_as_one()
    {
        using var bitmap = new SKBitmap(3, 2);
        using var server = new PlainServer(asked => asked.Answer("200 OK", bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray()));

        using var picture = await Get<SKImage>(server, "");

        Assert.Equal((3, 2), (picture!.Width, picture.Height));
    }

    [Theory]
    [InlineData("")]
    [InlineData("no picture")]
    public async Task What_is_no_picture_becomes_an_empty_one(string text)
    {
        using var server = new PlainServer(asked => asked.Answer(text));

        // Neither no bytes nor wrong ones give null: an image two pixels wide comes back, so
        // callers can draw it without a check.
        Assert.Equal(2, (await Get<SKImage>(server, ""))!.Width);
    }

    [Fact]
    public void An_answer_is_decoded_as_its_command_wants()
    {
        var stream = new MemoryStream();
        Serializer.Serialize(stream, new Score { Points = 300 });

        Assert.Equal(300, Assert.IsType<Score>(new PBDecode<Score>(static bytes => Serializer.Deserialize<Score>(bytes.AsSpan())).Decode(new(1, 200, stream.ToArray()))).Points);
        // The byte 0xFF announces a number that goes on but ends there. The decoder turns the
        // exception of the parser into null.
        Assert.Null(new PBDecode<Score>(static bytes => Serializer.Deserialize<Score>(bytes.AsSpan())).Decode(new(1, 200, [0xFF])));
        // Valid JSON, but a list and not an object, which gives null as well.
        Assert.Null(new JsonDecode().Decode(new(1, 200, "[1]"u8.ToArray())));
        // The text is readable; the code 404 alone makes the result null.
        Assert.Null(new StringDecode().Decode(new(1, 404, "no"u8.ToArray())));
    }

    private static byte[] Zip(string name, string text)
    {
        var stream = new MemoryStream();
        // The writer and then the archive must be closed before ToArray, because a zip gets its
        // directory only when the archive is disposed.
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create))
        using (var writer = new StreamWriter(archive.CreateEntry(name).Open())) writer.Write(text);
        return stream.ToArray();
    }

    private async Task<T?> Get<T>(PlainServer server, string name) where T : class
    {
        var type = typeof(T) == typeof(SKImage) ? RequestType.REQUEST_PICTURE : RequestType.REQUEST_Bundle;
        var response = await KVHttpManager.GetInstance().SendMessageAsync(type, server.Address, name.Length > 0 ? folder.File(name) : "");
        // Fails on null and on derived types too, so a failed request shows up here.
        return Assert.IsType<T>(response.Data);
    }

    [ProtoContract]
    private sealed class Score
    {
        [ProtoMember(1)]
        public int Points { get; set; }
    }
}
