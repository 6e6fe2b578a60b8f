using Patio.Engine;
using Patio.Game;

namespace Survey;

/// <summary>First asks for a minute of the player's time, and then the questions.</summary>
public sealed class PopupSurvey : Component
{
    [FromDrawing] public SceneObject bg = null!;
    [FromDrawing] public IssueObject issue = null!;

    public void OkEvent()
    {
        if (SurveyManager.Instance.ListData.Count == 0)
        {
            ClosePopup();
            return;
        }

        bg.Active = false;
        issue.Owner.Active = true;
        issue.NextIssue();
    }

    public void ClosePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted() => SurveyManager.Instance.NoteShown();
}
