using System.Collections.Concurrent;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>What the player may open soon is read on other threads while he plays. To read it when he asks for it would hold up the screen.</summary>
public sealed class FirstOpeningsTests : IDisposable
{
    private readonly PlayedGame game = new();
    private readonly ConcurrentDictionary<string, int> readers = [];

    public void Dispose()
    {
        ContentFiles.Lay(null);
        Drawings.Forget();
        game.Dispose();
    }

    [Fact]
    public void Home_calendar_and_map_are_read_before_they_are_opened()
    {
        ContentFiles.Lay(Watched);
        Drawings.Forget();
        string[] pages = ["home", "daily-calendar", "journey-map", "journey-map-lemon-bay"];
        game.WaitUntil(() => pages.All(readers.ContainsKey));
        readers.Clear();

        foreach (var page in (DudoZuza[])[DudoZuza.JourneyPopupHome, DudoZuza.DailyChallengePopup, DudoZuza.JourneyPopupMain])
        {
            PopupManger.Instance.show(page);
            game.Run(1);
        }

        Assert.Empty(readers.Where(static read => read.Value == Environment.CurrentManagedThreadId).Select(static read => read.Key));
    }

    /// <summary>The shipped drawings, which tell who reads them.</summary>
    private ContentFile? Watched(string path)
    {
        if (!path.StartsWith("drawings/", StringComparison.Ordinal) || ContentFile.On(Path.Combine(ContentFiles.Folder, path)) is not { } file) return null;
        return new(file.Version, () =>
        {
            readers[Path.GetFileNameWithoutExtension(path)] = Environment.CurrentManagedThreadId;
            return file.Open();
        });
    }
}
