using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Patio.Desktop;

/// <summary>
/// Two windows on the same records would overwrite each other's round, so a second start only calls the first window. The
/// claim ends with the process, however that ends.
/// </summary>
internal sealed class Claim : IDisposable
{
    /// <summary>Only Windows tells of a caller who was gone before anybody listened.</summary>
    private const int HungUp = unchecked((int)0x800700E8);

    /// <summary>The file that is locked, so nobody else can read it.</summary>
    public const string Locked = "open";

    private readonly CancellationTokenSource ended = new();
    private readonly FileStream? file;

    private Claim(string folder, FileStream? file, Action called)
    {
        this.file = file;
        _ = Task.Run(() => Listen(PipeOf(folder), called));
    }

    /// <summary>
    /// Nothing if another window plays there; it has been called. Where no file can be locked at all the game is played all the
    /// same.
    /// </summary>
    /// <param name="folder">Where the records are.</param>
    /// <param name="called">Comes on another thread when somebody starts the game again.</param>
    /// <exception cref="IOException">Another window plays there and doesn't answer.</exception>
    public static Claim? Take(string folder, Action called)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(folder, new(Path.Combine(folder, Locked), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), called);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Who has just taken the file may not listen yet. Else there is most likely nobody, and the player waits.
            var isTaken = IsTaken(exception);
            if (CallOther(folder, isTaken ? 1000 : 50)) return null;
            if (isTaken) throw new IOException($"it is open already with the records in {folder}, in a window that doesn't answer");
            return new(folder, null, called);
        }
    }

    public void Dispose()
    {
        ended.Cancel();
        file?.Dispose();
    }

    private static bool CallOther(string folder, int patience)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", PipeOf(folder), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(patience);
            return true;
        }
        catch (Exception exception) when (exception is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>The system says with a number of its own that somebody else has locked a file.</summary>
    private static bool IsTaken(Exception exception)
    {
        const int Windows = unchecked((int)0x80070020), Linux = 11, MacOS = 35;
        return exception.HResult == (OperatingSystem.IsWindows() ? Windows : OperatingSystem.IsMacOS() ? MacOS : Linux);
    }

    private static string PipeOf(string folder) =>
        "patio-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(RealPath(Path.GetFullPath(folder)))))[..16];

    /// <summary>The path behind all links, so that one folder has one name.</summary>
    private static string RealPath(string path)
    {
        if (Path.GetDirectoryName(path) is not { } parent) return path;
        var real = Path.Combine(RealPath(parent), Path.GetFileName(path));
        return Directory.Exists(real) && Directory.ResolveLinkTarget(real, returnFinalTarget: true) is { } target ? RealPath(target.FullName) : real;
    }

    private async Task Listen(string name, Action called)
    {
        try
        {
            while (true)
            {
                await using var pipe = new NamedPipeServerStream(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
                try
                {
                    await pipe.WaitForConnectionAsync(ended.Token);
                }
                catch (IOException exception) when (exception.HResult == HungUp)
                {
                    // Who has called didn't wait to be heard.
                }

                called();
            }
        }
        catch (Exception exception) when (exception is OperationCanceledException or IOException or UnauthorizedAccessException)
        {
            // Nobody can call this window any more; it plays on.
        }
    }
}
