using System.Globalization;
using Patio.Engine;
using Patio.Game;
using PuzzleGame;

namespace ZaroRivi.Level;

/// <summary>A new level: its tile comes out of the bar, turns over to the new number and goes back. A click or a key sends it there at once.</summary>
public sealed class PopupLevelUpAnimation : Component
{
    private const float FlightTime = 0.3f;

    /// <summary>The tile in the bar is that much smaller.</summary>
    private const float BarScale = 0.3f;

    private readonly Opening pictures = new(OpeningRank.Reward, DudoZuza.PuzzleLevelUnlockPopup)
    {
        Scope = OpeningScope.Mode,
        Page = DudoZuza.GameOverDialog,
        IsWanted = static () => RoundExperience.IsBetweenRounds && LevelManager.Instance.GetPopupPuzzleGuide(),
    };

    [FromDrawing("level")] private SceneObject tile = null!;
    [FromDrawing("level-number")] private Label levelText = null!;

    private bool isLeaving;

    /// <summary>The drawing calls it when the tile stands on its edge.</summary>
    public void Turn() => levelText.Text = RecordData.lData.currentLevel.ToString(CultureInfo.InvariantCulture);

    /// <summary>The drawing calls it when all is over.</summary>
    public void Leave()
    {
        if (isLeaving) return;
        isLeaving = true;
        Turn();
        Get<BasePopup>()!.ClosePopup(() =>
        {
            PopupManger.Instance.Gate.Ask(pictures);

            // In his first round the hand has waited for this.
            PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog)?.GetAll<NormalBg>().FirstOrDefault()?.ShowSecondFingerGuide();
        });
        if (PlaceInBar() is not { } place) return;
        tile.MoveToWorld(place, FlightTime).Ease(Ease.QuadIn);
        tile.ScaleTo(BarScale, FlightTime).Ease(Ease.QuadIn);
    }

    protected override void OnStarted()
    {
        var levels = LevelManager.Instance;
        levelText.Text = levels.UpLevel.ToString(CultureInfo.InvariantCulture);

        // Time enough to paint what comes next.
        if (levels.GetPopupPuzzleGuide())
        {
            foreach (var picture in levels.NewPictures.Take(PopupLevelUp.Frames)) JigsawDrawings.Prepare(picture);
        }

        if (PlaceInBar() is not { } place) return;
        var home = tile.Position;
        (tile.WorldPosition, tile.Scale) = (place, new(BarScale));
        tile.MoveTo(home, FlightTime).Ease(Ease.QuadOut);
        tile.ScaleTo(1, FlightTime).Ease(Ease.QuadOut);
    }

    /// <summary>None if the player has left the page already.</summary>
    private System.Numerics.Vector2? PlaceInBar() =>
        PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog)?.GetAll<LevelProgress>().FirstOrDefault(static bar => bar.Owner.ActiveInTree)?.Owner.Find("level-tile")!.WorldPosition;
}
