/*
 * Turns the content folder into zip bundles, a manifest that lists them and a version file that
 * leads to the manifest. Publish reads the last manifest, groups the files by BundlePlan, packs
 * each group and writes just the bundles that differ from the last ones. An unchanged bundle keeps
 * the version under which its bytes were laid down. This rests on packing being repeatable: the
 * same files must give the same bytes, or all would count as new.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using System.Xml.Linq;
using HotFixTag.Journey;
using ResourceTools;

namespace Patio.Content;

/// <summary>
/// Packs the content into bundles and lays those that are new into the folder of the content server. What is there already
/// stays, so that a game in the middle of a download isn't disturbed; <c>Version.txt</c>, which leads to all the rest, comes last.
/// </summary>
public sealed class Publisher(string content, string target)
{
    /// <summary>The same content gives the same bundle, whenever it is packed.</summary>
    private static readonly DateTimeOffset date = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly string root = Path.Combine(target, "Android");

    /// <param name="game">The folder of a published game that has this content.</param>
    public ResourceToolsManifest Publish(string? game = null)
    {
        // Read before anything is written, since the version file that leads to it may be replaced
        // below.
        var last = Last();
        // Numbers go up within one version of the game and begin at 1 with the next: after number
        // 4 comes 5, or 1 if AppVersion has changed.
        var manifest = new ResourceToolsManifest
        {
            GameVersion = Util.AppVersion,
            CodeDate = Util.CodeDate,
            ManifestVersion = last?.GameVersion == Util.AppVersion ? last.ManifestVersion + 1 : 1,
        };
        var plan = new BundlePlan(JourneyMap.Read(File.ReadAllText(Path.Combine(content, "tables", "JourneyPara.json"))));
        // Ordinal order and forward slashes give the same sequence on each system, and GroupBy
        // keeps it within a bundle. The list is filled here, so all new bundles lie on the disk
        // before the manifest names them.
        manifest.Bundles =
        [
            .. Directory.GetFiles(content, "*", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(content, file).Replace('\\', '/'))
                .Order(StringComparer.Ordinal)
                .GroupBy(plan.BundleOf)
                .OrderBy(static bundle => bundle.Key, StringComparer.Ordinal)
                .Select(bundle => Publish(bundle.Key, [.. bundle], manifest, last)),
        ];

        var version = new AssetBundlesVersion { AppVersion = manifest.GameVersion, ManifestVersion = manifest.ManifestVersion, Platform = "Android", CodeDate = manifest.CodeDate };
        // The manifest goes before the version file: whoever follows the latter must find the
        // former.
        FileUtil.CreateFile(Path.Combine(FolderOf(manifest.GameVersion, manifest.ManifestVersion), AssetBundlesConfig.ManifestFileName), manifest);
        FileUtil.CreateFile(Path.Combine(root, Util.AppVersion, AssetBundlesConfig.VersionFileName), version);
        if (game is not null)
        {
            // The shipped game gets the same manifest and version, so it counts the content it
            // carries as this one.
            var shipped = Path.Combine(game, AssetBundlesConfig.AssetBundlesFolderName, "Android");
            FileUtil.CreateFile(Path.Combine(shipped, AssetBundlesConfig.ManifestFileName), manifest);
            FileUtil.CreateFile(Path.Combine(shipped, AssetBundlesConfig.VersionFileName), version);
        }

        return manifest;
    }

    private BundleManifestInfo Publish(string name, string[] files, ResourceToolsManifest manifest, ResourceToolsManifest? last)
    {
        var bytes = Pack(files);
        var bundle = new BundleManifestInfo
        {
            BundleName = name,
            Length = bytes.Length,
            Hash = Convert.ToHexStringLower(MD5.HashData(bytes)),
            Group = BundlePlan.Group,
            VersionName = manifest.GameVersion,
            VersionCode = manifest.ManifestVersion,
            Assets = [.. files.Select(static file => new AssetManifestInfo { AssetName = AssetNames.Of(file), Type = Path.GetExtension(file) })],
        };
        // The old version is taken over and nothing is written, so the entry still points to the
        // folder where the bytes are. The new version differs from each old one, so the match
        // can't depend on it.
        if (last?.Bundles.FirstOrDefault(bundle.Equals) is { } old)
        {
            (bundle.VersionName, bundle.VersionCode) = (old.VersionName, old.VersionCode);
            return bundle;
        }

        var folder = Directory.CreateDirectory(FolderOf(manifest.GameVersion, manifest.ManifestVersion));
        File.WriteAllBytes(Path.Combine(folder.FullName, name), bytes);
        return bundle;
    }

    private byte[] Pack(string[] files)
    {
        var bytes = new MemoryStream();
        // The archive writes its directory when it is disposed, so the bytes are taken after this
        // block. ToArray works on the closed stream too.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var file in files)
            {
                var text = File.ReadAllBytes(Path.Combine(content, file));
                Check(file, text);
                // Date and attributes would otherwise vary with the time and the system, and with
                // them the hash. The date must be set before the entry is opened.
                var entry = archive.CreateEntry(AssetNames.Of(file), CompressionLevel.Optimal);
                (entry.LastWriteTime, entry.ExternalAttributes) = (date, 0);
                // Closed at the end of each round, as an archive being created allows one open
                // entry at a time.
                using var stream = entry.Open();
                stream.Write(text);
            }
        }

        return bytes.ToArray();
    }

    /// <summary>Nobody gets a file that can't even be read.</summary>
    private static void Check(string file, byte[] text)
    {
        try
        {
            // Comments and trailing commas are allowed in JSON. Files with other endings than
            // these two pass unread.
            if (file.EndsWith(".json", StringComparison.Ordinal)) JsonNode.Parse(text, null, new() { AllowTrailingCommas = true, CommentHandling = System.Text.Json.JsonCommentHandling.Skip });
            if (file.EndsWith(".svg", StringComparison.Ordinal)) XDocument.Load(new MemoryStream(text));
        }
        catch (Exception exception)
        {
            // The version file isn't written yet at this point, so it still leads to the previous
            // content.
            throw new InvalidDataException($"{file} can't be read, so nothing was published: {exception.Message}", exception);
        }
    }

    /// <summary>What was published last for this version of the game, or else for the one before it.</summary>
    private ResourceToolsManifest? Last()
    {
        if (!Directory.Exists(root)) return null;
        // Folders are compared as versions, not as text: 1.10 comes after 1.9. Those without a
        // version file are passed over, and a name that is no version throws.
        var file = Directory.GetDirectories(root)
            .Select(static folder => Path.Combine(folder, AssetBundlesConfig.VersionFileName))
            .Where(File.Exists)
            .MaxBy(static file => Version.Parse(Path.GetFileName(Path.GetDirectoryName(file)!)));
        if (file is null) return null;
        // The version file gives the number of the manifest, and both together give its folder.
        var version = AssetBundlesVersion.Parse(File.ReadAllText(file));
        return ResourceToolsManifest.Parse(File.ReadAllText(Path.Combine(FolderOf(version.AppVersion, version.ManifestVersion), AssetBundlesConfig.ManifestFileName)));
    }

    /// <summary>
    /// The version appears twice: for version 1.2 and manifest 4 the path is 1.2, and in it 1.2,
    /// the separator and 4.
    /// </summary>
    private string FolderOf(string version, int manifest) => Path.Combine(root, version, $"{version}{AssetBundlesConfig.Splicing}{manifest}");
}
