using static ZaroRivi.ImportPopup.ImportPopupConfig;

namespace ZaroRivi.ImportPopup;

/// <summary>Decides when a player of classic rounds is invited to another mode.</summary>
/// <param name="ask">Wants to show one. It counts when it is seen, for much may keep it away.</param>
public sealed class AutoPopupManager(IReadOnlyList<ImportPopupBaseData> all, Action<ImportPopupBaseData> ask)
{
    private readonly Queue<ImportPopupBaseData> waiting = [];

    /// <summary>The game was started.</summary>
    /// <param name="isNewPlayer">He learns how to play, and hears of nothing else.</param>
    public void DayFirstOpenPopup(bool isNewPlayer)
    {
        foreach (var popup in all)
        {
            popup.ResetDailyRate();
            popup.SubAccountCoolingtim(roundOver: false);
            if (!isNewPlayer && popup.Firstopne && popup.CanAddListData(gameOver: false)) waiting.Enqueue(popup);
        }

        SequencePopup();
    }

    /// <summary>A round has ended.</summary>
    public void GameOverPopup()
    {
        waiting.Clear();
        foreach (var popup in all.Where(static popup => popup.MomentType == MomentType.Account))
        {
            if (popup.CanAddListData(gameOver: true)) waiting.Enqueue(popup);
            else popup.SubAccountCoolingtim(roundOver: true);
        }

        SequencePopup();
    }

    /// <summary>Another moment has come.</summary>
    public void NormalImportPopup(MomentType moment)
    {
        foreach (var popup in all.Where(popup => popup.MomentType == moment && popup.CanAddListData(gameOver: false))) waiting.Enqueue(popup);
        SequencePopup();
    }

    /// <summary>The next one, if any: also when the last one has closed.</summary>
    public void SequencePopup()
    {
        if (waiting.TryDequeue(out var next)) ask(next);
    }
}
