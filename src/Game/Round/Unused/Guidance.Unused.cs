namespace Patio.Game;

public sealed partial class Guidance
{
    /// <summary>Begins anew with the lesson with which the player came. After the last one his round is on its way already.</summary>
    public void ShowGuidance()
    {
        if (!RoundState.Current.IsTutorial || course.IsOver) return;
        Low.guideLevel = guidanceLevel;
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
