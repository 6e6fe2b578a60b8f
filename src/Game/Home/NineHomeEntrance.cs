using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>
/// The card that leads to the board of nine, with the best score there, or the board's size as long as there is none. It comes
/// only if the settings want it, and not to a beginner.
/// </summary>
public sealed class NineHomeEntrance : Component
{
    /// <summary>Who has played so many rounds knows the usual board.</summary>
    private const int roundsBefore = 10;

    [FromDrawing] private SceneObject nineCrown = null!;
    [FromDrawing] private Label nineBest = null!;

    public static bool IsWanted => EventDataManger.Instance.HasNineButton()
        && (RecordData.lData.surverGameOverCout >= roundsBefore || RecordData.lData.sprite9GuidanceLevel > 0);

    public static void AddTo(SceneObject cards)
    {
        var card = Drawings.Load("nine-parts").Find("nine-button")!.Copy(cards);
        (card.Name, card.Position) = ("nine-button", cards.Children[0].Position);
    }

    public void Enter() => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome)!.Get<JourneyPopupHome>()!.EntranceSprite9Game();

    protected override void OnStarted()
    {
        var best = RecordData.hData?.sprite9BestScore ?? 0;
        nineCrown.Active = best > 0;
        nineBest.Text = best > 0 ? StringTools.ScoreToString(best) : "9 × 9";
    }
}
