namespace KVF;

/// <summary>How events would wait in files, those of the game apart from those of ads.</summary>
public sealed partial record ESDataConfig
{
    public const string esTypeGame = "game";
    public const string esTypeAd = "ad";

    /// <summary>Bytes of a slot, and how many slots a file has.</summary>
    public const int ESRecordSize = 20480, ESRecordMaxCount = 100;

    /// <summary>So many events are sent together.</summary>
    public const int ESMinSendCount = 3, ESMaxSendCount = 10;

    public static string GetESFileName(string esType) => esType == esTypeAd ? "es_ad.dat" : "es.dat";
}
