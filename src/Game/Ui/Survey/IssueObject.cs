/*
 * Leads the player through the survey's questions one at a time, on a single page that is filled
 * anew for each. PopupSurvey calls NextIssue for the first question; from then on each click on
 * NextButton runs GoOn, which notes the chosen answers and either calls NextIssue again or hands
 * the whole list to EventDataManger and raises Answered. Both rely on issueIndex, which counts the
 * questions shown so far.
 */
using Patio.Engine;
using Patio.Game;

namespace Survey;

/// <summary>Shows one question after another, and sends the answers after the last one.</summary>
public sealed class IssueObject : Component
{
    private const float LineHeight = 104;

    [FromDrawing] public Label question = null!;
    [FromDrawing] public Label pageNum = null!;
    [FromDrawing] public Label nextButtonText = null!;
    [FromDrawing] public Button NextButton = null!;

    /// <summary>What an answer looks like.</summary>
    [FromDrawing] public SceneObject issueItem = null!;

    /// <summary>Where the answers stand: one list turns the others off.</summary>
    [FromDrawing] public Grid oneAnswer = null!;

    [FromDrawing] public Grid manyAnswers = null!;

    /// <summary>"1-2" is the second answer to the first question.</summary>
    private readonly List<string> esDatas = [];

    private readonly List<Toggle> answers = [];
    private int issueIndex;

    /// <summary>The last question has its answer.</summary>
    public event Action? Answered;

    private static IReadOnlyList<SurveyData> Issues => SurveyManager.Instance.ListData;

    public void NextIssue()
    {
        // From here on issueIndex is the number, from 1, of the question on screen. There must be
        // a question left, which GoOn checks before it calls.
        var issue = Issues[issueIndex++];
        question.Text = InPlayersLanguage(issue.title);
        pageNum.Text = $"{issueIndex}/{Issues.Count}";
        nextButtonText.Key = issueIndex < Issues.Count ? "next_button" : "send_button";
        foreach (var answer in answers) answer.Owner.DestroyNow();
        answers.Clear();
        var list = issue.chooseType == 0 ? oneAnswer : manyAnswers;
        var columns = issue.model == 0 ? 2 : 1;
        // Rounded up: five answers in two columns make (5 + 2 - 1) / 2 = 3 rows.
        var rows = (issue.texts.Count + columns - 1) / columns;
        list.Columns = columns;
        // Up to six rows keep the full height of 104. More share the 624 of those six, so eight
        // rows get 78 each.
        list.Cell = new(list.Owner.Size.X / columns, Math.Min(LineHeight, 6 * LineHeight / Math.Max(1, rows)));
        foreach (var text in issue.texts) answers.Add(Add(text, issue.chooseType == 0, list));
        NextButton.IsClickable = false;
    }

    protected override void OnCreated() => NextButton.Clicked += GoOn;

    /// <summary>
    /// A text that is no known key is shown as it stands.
    /// </summary>
    private static string InPlayersLanguage(string text) => Localization.Localization.Get(text) ?? text;

    private Toggle Add(string text, bool isOnlyOne, Grid list)
    {
        var item = issueItem.Copy(list.Owner);
        item.Find("circle-sprite")!.Active = isOnlyOne;
        item.Find("rect-sprite")!.Active = !isOnlyOne;
        var label = item.Find("label")!.Get<Label>()!;
        label.Text = InPlayersLanguage(text);
        (label.Width, label.Height) = (label.Width - issueItem.Size.X + list.Cell.X, list.Cell.Y);
        item.Size = list.Cell;
        item.Active = true;
        var answer = item.Get<Toggle>()!;
        // Looks at all answers, since switching off the last chosen one must lock the button
        // again.
        answer.Changed += _ => NextButton.IsClickable = answers.Exists(static other => other.IsOn);
        return answer;
    }

    private void GoOn()
    {
        // Must come before NextIssue, which clears the answers. Only i needs the 1 added, as
        // issueIndex already counts from 1.
        for (var i = 0; i < answers.Count; i++)
        {
            if (answers[i].IsOn) esDatas.Add($"{issueIndex}-{i + 1}");
        }

        if (issueIndex < Issues.Count)
        {
            NextIssue();
            return;
        }

        EventDataManger.Instance.SurveyEsData(esDatas);
        Answered?.Invoke();
    }
}
