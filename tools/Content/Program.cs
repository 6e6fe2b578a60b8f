/*
 * Command line for checking, publishing and serving content. The exit code is 0 for success, 1 if
 * the content was refused and 2 if the arguments fit no command. The content is read from
 * "content" below the current folder, so the program has to be started beside it.
 */
using Microsoft.Extensions.Hosting;
using Patio.Content;
using ResourceTools;

const string usage = """
    publish FOLDER [GAME]   lays what is new in content/ into the folder of the content server. Give the folder of a
                            game that was published from the same content, and its players needn't download it again
    serve FOLDER            lets a game on this machine fetch it from http://127.0.0.1:8000
    """;

switch (args)
{
    // The game's folder may be left out. With two or more folders after the first, no case fits
    // and the usage is shown.
    case ["publish", var folder, .. var game] when game.Length < 2:
        // Runs before the Publisher exists, so faulty content leaves the target untouched.
        if (ContentCheck.Run("content") is { Count: > 0 } faults)
        {
            faults.ForEach(Console.Error.WriteLine);
            Console.Error.WriteLine("Nothing was published");
            return 1;
        }

        ResourceToolsManifest manifest;
        try
        {
            manifest = new Publisher("content", folder).Publish(game.FirstOrDefault());
        }
        catch (InvalidDataException exception)
        {
            Console.Error.WriteLine(exception.Message);
            return 1;
        }

        // A bundle taken over from before keeps its old version. If this manifest is number 5, one
        // that bears 3 is unchanged and isn't counted.
        var changed = manifest.Bundles.Where(bundle => (bundle.VersionName, bundle.VersionCode) == (manifest.GameVersion, manifest.ManifestVersion)).ToList();
        Console.WriteLine($"Content {manifest.ManifestVersion} for Patio {manifest.GameVersion}: {changed.Count} of {manifest.Bundles.Length} bundles are new");
        foreach (var bundle in changed) Console.WriteLine($"  {bundle.BundleName}, {bundle.Length / 1000} kB");
        return 0;
    case ["serve", var folder]:
        await using (var server = ContentServer.Open(folder, 8000))
        {
            Console.WriteLine($"{folder} is at {server.Urls.Single()} until you press Ctrl+C");
            await server.WaitForShutdownAsync();
        }

        return 0;
    default:
        Console.Error.WriteLine(usage);
        return 2;
}
