using System.Collections.Concurrent;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using HotFixTag.EventSystem;
using KVNetwork.Configuration;
using Patio.Engine;
using ResourceTools;

namespace Patio.Game.Tests;

/// <summary>
/// A content server and a player's computer, without the game: what is published is a few words in bundles. Any path can be
/// answered badly.
/// </summary>
public sealed class ContentHost : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private readonly PlainServer server;
    private readonly ConcurrentDictionary<string, byte[]> files = [];
    private HeadlessHost? host;

    public ContentHost() => server = new(asked =>
    {
        if (Spoiled.TryGetValue(asked.Path.Split('/')[^1], out var answer)) answer(asked);
        else if (files.TryGetValue(asked.Path, out var file)) asked.AnswerFile(file, $"\"{Convert.ToHexStringLower(MD5.HashData(file))}\"");
        else asked.Answer("404 Not Found", []);
    });

    /// <summary>Other answers, by the name of the file.</summary>
    public ConcurrentDictionary<string, Action<PlainServer.Asked>> Spoiled { get; } = [];

    /// <summary>How long the game waits for a server that says nothing.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromMinutes(1);

    /// <summary>The game waits until the server has been asked.</summary>
    public bool AsksFirst { get; set; }

    public RunMode RunMode { get; set; } = RunMode.Updatable;

    public List<string> Steps { get; } = [];

    public List<GameEvent> Events { get; } = [];

    public string Address => server.Address;

    public string DataFolder => folder.Path;

    public string BundleFolder => folder.File("AssetBundles");

    /// <summary>What was asked for since the last call.</summary>
    public List<string> Requests()
    {
        List<string> paths = [];
        while (server.Requests.TryDequeue(out var asked)) paths.Add(asked.Path);
        return paths;
    }

    public static byte[] Pack(params (string Path, string Text)[] content)
    {
        var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var (path, text) in content)
            {
                var entry = archive.CreateEntry(AssetNames.Of(path), CompressionLevel.NoCompression);
                entry.LastWriteTime = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(Encoding.UTF8.GetBytes(text));
            }
        }

        return bytes.ToArray();
    }

    /// <summary>Each bundle has one file, called as it is: "tables/NAME.json".</summary>
    public void Publish(int version, params (string Name, string Text)[] bundles) => Publish(version, static _ => { }, bundles);

    /// <param name="spoil">Changes the manifest.</param>
    public void Publish(int version, Action<JsonNode> spoil, params (string Name, string Text)[] bundles) =>
        Publish(version, spoil, bundles.Select(static bundle => (bundle.Name, $"tables/{bundle.Name}.json", bundle.Text)));

    /// <summary>The same with any path.</summary>
    public void Publish(int version, params (string Name, string Path, string Text)[] bundles) => Publish(version, static _ => { }, bundles);

    /// <summary>One file, in a bundle of its own.</summary>
    public void Publish(int version, string path, string text) => Publish(version, ("one", path, text));

    private void Publish(int version, Action<JsonNode> spoil, IEnumerable<(string Name, string Path, string Text)> bundles)
    {
        var app = Util.AppVersion;
        var list = new JsonArray();
        foreach (var (name, path, text) in bundles)
        {
            var file = Pack((path, text));
            files[$"/Android/{app}/{app}_{version}/{name}.bundle"] = file;
            list.Add(new JsonObject
            {
                ["BundleName"] = $"{name}.bundle",
                ["Length"] = file.Length,
                ["Hash"] = Convert.ToHexStringLower(MD5.HashData(file)),
                ["Group"] = "Maps",
                ["VersionName"] = app,
                ["VersionCode"] = version,
                ["Assets"] = new JsonArray(new JsonObject { ["AssetName"] = AssetNames.Of(path) }),
            });
        }

        var manifest = new JsonObject { ["GameVersion"] = app, ["ManifestVersion"] = version, ["Bundles"] = list };
        spoil(manifest);
        files[$"/Android/{app}/{app}_{version}/AssetManifest.json"] = Encoding.UTF8.GetBytes(manifest.ToJsonString());
        files[$"/Android/{app}/Version.txt"] = Encoding.UTF8.GetBytes($$"""{"AppVersion": "{{app}}", "ManifestVersion": {{version}}}""");
    }

    /// <summary>A start of the game, up to a step of the search for new content.</summary>
    public void Start(string until)
    {
        host?.Dispose();
        StaticState.Reset();
        Surroundings.DataFolder = DataFolder;
        DownloadedContent.Open();
        DownloadedContent.Accept();
        var side = new DesktopSide();
        side.Reported += report =>
        {
            Events.Add(report);
            if (report.Name == AssetBundlesManager.ESTag) Steps.Add((string)((JsonObject)report.Fields!)["Name"]!);
        };
        PlatformBridge.Native = side;
        HttpConfigurations.SetDefaultConfig(new HttpConfiguration.ConfigBuilder().Timeout(Patience).Build());
        host = new();
        GameConfig.BundleRemotUrl = server.Address;
        Steps.Clear();
        if (AsksFirst) (AssetBundlesManager.RemoteUrl, AssetBundlesManager.SendEventAction) = (server.Address + "Android", PlatformBridge.logESEvent);
        EventCenter.AddListener(EventId.LoadManifestEnd, () => Steps.Add("The game goes on"));
        new SceneObject("update").Add(new RareDivizOzozivIzarazovi { AsksFirst = AsksFirst, RunMode = RunMode });
        host.WaitUntil(() => Steps.Contains(until));
    }

    public void Run(double seconds) => host!.Run(seconds);

    public void WaitUntil(Func<bool> condition) => host!.WaitUntil(condition);

    /// <summary>What the game would read; none if neither it nor the server has such a file.</summary>
    public static string? Read(string name) => ContentFiles.Find($"tables/{name}.json")?.ReadText();

    public void Dispose()
    {
        host?.Dispose();
        server.Dispose();
        StaticState.Reset();
        folder.Dispose();
    }
}
