using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>Tells of new pictures, once. The one on the table stays as it is.</summary>
public sealed class PuzzleUpdatePopup : Component
{
    /// <summary>Opens the list of pictures if the player was to see it first.</summary>
    /// <param name="isWanted">There is another reason for it.</param>
    public static void ShowList(bool isWanted = false)
    {
        if (GameConfig.ShowListTag || isWanted) PopupManger.Instance.show(DudoZuza.PuzzleLevelList);
        GameConfig.ShowListTag = false;
    }

    /// <summary>On to the picture on the table, without the list.</summary>
    public void PlayNow()
    {
        GameConfig.ShowListTag = false;
        if (PuzzleSceneControl.Instance is null) JigsawScreen.Open();
        else closePopup();
    }

    public void closePopup() => Get<BasePopup>()!.ClosePopup(static () => ShowList());

    protected override void OnStarted()
    {
        if (GameConfig.ShowListTag) Get<ClipPlayer>()!.Play("with-list");
    }
}
