using System.Globalization;
using System.Numerics;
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

    /// <summary>Of whatever size it is: who opens a window reads it meanwhile on another thread, and asks then whether it <see cref="Fits"/>.</summary>
    public static (string Stamp, SKImage Picture)? Read(string folder)
    {
        try
        {
            var file = FileIn(folder);
            if (!File.Exists(file)) return null;
            using BinaryReader reader = new(File.OpenRead(file));
            var (stamp, sum) = (reader.ReadString(), reader.ReadUInt32());
            var data = reader.ReadBytes((int)(reader.BaseStream.Length - reader.BaseStream.Position));

            // Of a damaged picture the upper part would show, before a black one.
            if (SumOf(data) != sum) throw new InvalidDataException("its check sum is wrong");
            using var picture = SKImage.FromEncodedData(data);
            return picture is null ? null : (stamp, picture.ToRasterImage(ensurePixelData: true));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or FormatException or InvalidDataException)
        {
            Log.Info($"The start screen has to be painted: {exception.Message}");
            return null;
        }
    }

    /// <summary>It shows what the start screen would in a window of that size.</summary>
    public static bool Fits((string Stamp, SKImage Picture) kept, int width, int height) =>
        (kept.Picture.Width, kept.Picture.Height) == (width, height) && kept.Stamp == Stamp(width, height);

    /// <summary>Writes it down on another thread, when the game has started. Whoever leaves before has none.</summary>
    public static Task Keep(string folder, SKImage picture, CancellationToken leaves) => Task.Delay(Calm, leaves).ContinueWith(_ =>
    {
        using (picture)
        {
            if (!leaves.IsCancellationRequested) Write(folder, picture);
        }
    }, TaskScheduler.Default);

    internal static void Write(string folder, SKImage picture)
    {
        try
        {
            using var data = picture.Encode(SKEncodedImageFormat.Jpeg, Quality);
            var (file, stamp) = (FileIn(folder), Stamp(picture.Width, picture.Height));
            var next = file + ".new";
            using (BinaryWriter writer = new(File.Create(next)))
            {
                writer.Write(stamp);
                writer.Write(SumOf(data.AsSpan()));
                writer.Write(data.AsSpan());
            }

            File.Move(next, file, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Info($"The start screen will have to be painted again: {exception.Message}");
        }
    }

    private static uint SumOf(ReadOnlySpan<byte> data)
    {
        var sum = 0u;
        foreach (var part in data) sum = BitOperations.Crc32C(sum, part);
        return sum;
    }

    private static string FileIn(string folder) => Path.Combine(folder, "start-screen");

    /// <summary>Another size, another language or another drawing makes another picture.</summary>
    private static string Stamp(int width, int height) => string.Join(' ', drawings
        .Select(static name => ContentFiles.Find($"drawings/{name}.svg")?.Version ?? default)
        .Select(static version => $"{version.Length}:{version.Written.Ticks}")
        .Prepend($"{width}x{height} {CultureInfo.CurrentUICulture.Name} {typeof(StartPicture).Assembly.GetName().Version}"));
}
