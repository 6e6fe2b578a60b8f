using System.Globalization;
using Patio.Engine;
using Patio.Game;
using SkiaSharp;

namespace Patio.Desktop;

/// <summary>
/// The start screen as it was painted the last time in a window of this size. It stands as soon as the window does, and the game
/// loads while the real one is being painted.
/// </summary>
internal static class StartPicture
{
    /// <summary>Until the game has better things to do. In milliseconds.</summary>
    private const int Calm = 10_000;

    private const int Quality = 92;

    private static readonly string[] drawings = ["loading", "wall", "ledge", "logo", "cat"];

    /// <summary>None where there is none, or one that doesn't fit any more.</summary>
    public static SKImage? Read(string folder, int width, int height)
    {
        try
        {
            var file = FileIn(folder);
            if (!File.Exists(file)) return null;
            using BinaryReader reader = new(File.OpenRead(file));
            if (reader.ReadString() != Stamp(width, height)) return null;
            using var data = SKData.Create(reader.BaseStream);
            using var picture = SKImage.FromEncodedData(data);
            return picture?.Width == width && picture.Height == height ? picture.ToRasterImage(ensurePixelData: true) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Info($"The start screen has to be painted: {exception.Message}");
            return null;
        }
    }

    /// <summary>Writes it down on another thread, when the game has started. Whoever leaves before has none.</summary>
    public static Task Keep(string folder, SKImage picture, CancellationToken leaves) => Task.Delay(Calm, leaves).ContinueWith(_ =>
    {
        using (picture)
        {
            if (leaves.IsCancellationRequested) return;
            try
            {
                using var data = picture.Encode(SKEncodedImageFormat.Jpeg, Quality);
                var (file, stamp) = (FileIn(folder), Stamp(picture.Width, picture.Height));
                var next = file + ".new";
                using (BinaryWriter writer = new(File.Create(next)))
                {
                    writer.Write(stamp);
                    writer.Write(data.AsSpan());
                }

                File.Move(next, file, overwrite: true);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Info($"The start screen will have to be painted again: {exception.Message}");
            }
        }
    }, TaskScheduler.Default);

    private static string FileIn(string folder) => Path.Combine(folder, "start-screen");

    /// <summary>Another size, another language or another drawing makes another picture.</summary>
    private static string Stamp(int width, int height) => string.Join(' ', drawings
        .Select(static name => ContentFiles.Find($"drawings/{name}.svg")?.Version ?? default)
        .Select(static version => $"{version.Length}:{version.Written.Ticks}")
        .Prepend($"{width}x{height} {CultureInfo.CurrentUICulture.Name} {typeof(StartPicture).Assembly.GetName().Version}"));
}
