namespace ZaroRivi.ImportPopup;

public static partial class ImportPopupConfig
{
    /// <summary>Popups that invite to another mode of the game.</summary>
    public enum ImportPopupType
    {
        None,
        Popup_PuzzleGuie,
    }
}
