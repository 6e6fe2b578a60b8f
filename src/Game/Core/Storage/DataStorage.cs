using System.Text.Json.Nodes;
using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>
/// Keeps the records of <see cref="RecordData"/> on disk, each as one JSON text. Reading never fails: what can't be read
/// is set aside, and the save before it or a new record takes its place.
/// </summary>
public static partial class DataStorage
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    /// <summary>Who reads first ends a write that was cut short, and all others wait for that.</summary>
    private static readonly Lock reading = new();

    /// <summary>Some parts of a change are made, and others aren't.</summary>
    private static bool isChanging;

    static DataStorage() => StaticState.OnReset(() =>
    {
        WaitForWriter();
        isChanging = false;
        Saving = Changed = null;
        IsPutOff = static () => false;
        onoff = true;
    });

    /// <summary>The records have files of their own. Without it they lie among the stored settings, for a platform that has nothing else.</summary>
    public static bool onoff { get; set; } = true;

    /// <summary>Somebody has changed a record while the game saves by itself, now and then.</summary>
    public static event Action? Changed;

    /// <summary>The records are about to be written, maybe for the last time: what is still on its way must arrive now.</summary>
    public static event Action? Saving;

    /// <summary>
    /// Asked before a change is saved by itself, while the player goes on: is something on its way that would arrive too early by that?
    /// Whoever says so brings it within a second, and saves then.
    /// </summary>
    public static Func<bool> IsPutOff { get; set; } = static () => false;

    private static string HighFile => PathOf("hData");

    private static string MoreFile => PathOf("more");

    private static string LowFile => PathOf("lData");

    public static RecordData.HighFrequencyData getHData() => Load<RecordData.HighFrequencyData>("hData");

    public static RecordData.LowFrequencyData getLData() => Load<RecordData.LowFrequencyData>("lData");

    /// <summary>What <see cref="StoredSettings.SetWithRecords"/> has kept.</summary>
    /// <remarks>Asked for before anything is written, and by somebody for whom the writer may wait.</remarks>
    internal static JsonObject GetMore() => Read(MoreFile, static text => Json.Parse(text)!.AsObject()) ?? [];

    /// <summary>To be called after each change. Costs nothing while the game saves from time to time anyway.</summary>
    public static void setHdata()
    {
        if (GameConfig.PollingSaveDataSwitch) Changed?.Invoke();
        else if (!isChanging) Write();
    }

    /// <inheritdoc cref="setHdata"/>
    public static void setLdata() => setHdata();

    /// <summary>
    /// Makes a change that can't be saved by halves, as a move. Where each change is written at once, this one is when it is whole,
    /// with the points that it is still to bring: whoever kills the game then has both or neither. A change within another is a part of it.
    /// </summary>
    public static T Together<T>(Func<T> change)
    {
        if (isChanging) return change();
        isChanging = true;
        try
        {
            return change();
        }
        finally
        {
            isChanging = false;
            if (!GameConfig.PollingSaveDataSwitch) Save();
        }
    }

    /// <inheritdoc cref="Together{T}"/>
    public static void Together(Action change) => Together(() =>
    {
        change();
        return true;
    });

    /// <summary>Saves now, with all that is still on its way. In the middle of a move that would be too early: <see cref="Write"/>.</summary>
    public static void Save()
    {
        Saving?.Invoke();
        Write();
    }

    /// <summary>For the end of the program: returns when both records are on disk.</summary>
    public static void SaveAndWait()
    {
        Save();
        WaitForWriter();
    }

    /// <summary>
    /// Writes both records as they are, with the settings that belong to them: what is won stands in one and what it paid in
    /// another, so none may be newer. The writer gets finished texts, and the game can go on changing the records. A write that
    /// fails is made good by the next one, which brings everything again.
    /// </summary>
    public static void Write()
    {
        RecordData.Resting?.Keep();
        if (!onoff)
        {
            StoredSettings.Together(static () =>
            {
                if (RecordData.hData is { } high) StoredSettings.SetString("hData", RecordData.Write(high));
                if (RecordData.lData is { } low) StoredSettings.SetString("lData", RecordData.Write(low));
                StoredSettings.JoinRecords();
            });
            return;
        }

        var files = new List<(string, string)>();
        if (RecordData.hData is { } high) files.Add((HighFile, RecordData.Write(high)));
        if (StoredSettings.WithRecords() is { } more) files.Add((MoreFile, more));
        if (RecordData.lData is { } low) files.Add((LowFile, RecordData.Write(low)));
        GameDataLoopThread.Instance.AddTask(() =>
        {
            if (files.Count > 0) SafeFile.Insist(() => SafeFile.Write(files));
            SafeFile.Insist(StoredSettings.SaveAgain);
        });
    }

    private static void WaitForWriter()
    {
        if (GameDataLoopThread.IsStarted && !GameDataLoopThread.Instance.WaitUntilDone(patience)) Log.Error("The last changes may not be saved: the disk doesn't answer");
    }

    private static T Load<T>(string name) where T : class, new()
    {
        if (!onoff) return StringTools.GetBean<T>(StoredSettings.GetString(name));
        WaitForWriter();
        return Read(PathOf(name), RecordJson.Read<T>) ?? new();
    }

    private static T? Read<T>(string path, Func<string, T?> parse) where T : class
    {
        lock (reading)
        {
            SafeFile.Finish(HighFile, MoreFile, LowFile);
            return SafeFile.Read(path, parse);
        }
    }

    private static string PathOf(string name) => Path.Combine(Surroundings.DataFolder, "dataStorage", name + ".txt");
}
