namespace Patio.Game;

public sealed partial class Guidance
{
    /// <summary>Lays the lesson anew, from its first step.</summary>
    public void ShowGuidance()
    {
        if (!RoundState.Current.IsTutorial) return;
        CancelCalls();
        PutAway();
        AutoChangeUI.Instance.ClearGuideTopUI();
        creatGuidence();
    }

    /// <summary>Ends the lessons as after the last one. Nobody is told that the player has learned or skipped them.</summary>
    public void HideGuidance()
    {
        if (RoundState.Current.IsTutorial) StartGame();
    }
}

public sealed partial class PopupGuidance
{
    /// <summary>Back from the pages to the lesson.</summary>
    public void HowToPlayButton()
    {
        GameScene.Instance.Guidance?.Get<Guidance>()!.ShowGuidance();
        Get<BasePopup>()!.ClosePopup();
    }
}
