using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Keeps the records of <see cref="RecordData"/> on disk, each as one JSON text. Reading never fails: what can't be read
/// is set aside, and the save before it or a new record takes its place.
/// </summary>
public static class DataStorage
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    static DataStorage() => StaticState.OnReset(() =>
    {
        WaitForWriter();
        Saving = Changed = null;
    });

    /// <summary>Somebody has changed a record while the game saves by itself, now and then.</summary>
    public static event Action? Changed;

    /// <summary>The round's record is about to be written, maybe for the last time: what is still on its way must arrive now.</summary>
    public static event Action? Saving;

    public static RecordData.HighFrequencyData getHData() => Load<RecordData.HighFrequencyData>("hData");

    public static RecordData.LowFrequencyData getLData() => Load<RecordData.LowFrequencyData>("lData");

    /// <summary>To be called after each change. Costs nothing while the game saves from time to time anyway.</summary>
    public static void setHdata()
    {
        if (GameConfig.PollingSaveDataSwitch) Changed?.Invoke();
        else Save("hData", RecordData.hData);
    }

    /// <inheritdoc cref="setHdata"/>
    public static void setLdata()
    {
        if (GameConfig.PollingSaveDataSwitch) Changed?.Invoke();
        else SaveLData();
    }

    public static void SaveHData()
    {
        Saving?.Invoke();
        Save("hData", RecordData.hData);
    }

    public static void SaveLData()
    {
        Save("lData", RecordData.lData);
        StoredSettings.SaveAgain();
    }

    /// <summary>For the end of the program: returns when both records are on disk.</summary>
    public static void SaveAndWait()
    {
        SaveHData();
        SaveLData();
        WaitForWriter();
    }

    /// <summary>
    /// Hands a finished text to the writer, so that the game can go on changing the record. A write that fails is made good
    /// by the next one, which brings everything again.
    /// </summary>
    public static void Write_FileStream(string name, string text)
    {
        var path = PathOf(name);
        GameDataLoopThread.Instance.AddTask(() => SafeFile.Write(path, text));
    }

    private static void WaitForWriter()
    {
        if (GameDataLoopThread.IsStarted && !GameDataLoopThread.Instance.WaitUntilDone(patience)) Log.Error("The last changes may not be saved: the disk doesn't answer");
    }

    private static void Save(string name, object? record)
    {
        if (record is not null) Write_FileStream(name, RecordData.Write(record));
    }

    private static T Load<T>(string name) where T : class, new()
    {
        WaitForWriter();
        return SafeFile.Read(PathOf(name), RecordJson.Read<T>) ?? new T();
    }

    private static string PathOf(string name) => Path.Combine(Surroundings.DataFolder, "dataStorage", name + ".txt");
}
