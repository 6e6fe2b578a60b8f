namespace ZaroRivi.ImportPopup;

public static partial class ImportPopupConfig
{
    /// <summary>When an invitation may come.</summary>
    public enum MomentType
    {
        None,

        /// <summary>After a round.</summary>
        Account,
        BestScore,
        FirstOpenDay,

        /// <summary>When the third round begins.</summary>
        ThreeThStartNewRound,
    }

    /// <summary>What has to pass between two of them.</summary>
    public enum CoolingType
    {
        None,
        Round,
        Session,
    }
}
