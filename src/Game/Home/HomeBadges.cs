using Patio.Engine;
using PuzzleGame;

namespace Patio.Game;

/// <summary>
/// Of what is new on the home screen only the first has a badge: bonus levels, then pictures, then a map, then the story. The others say it in
/// their line of text.
/// </summary>
public sealed class HomeBadges : Component
{
    [FromDrawing] private SceneObject bonusBadge = null!;
    [FromDrawing] private SceneObject jigsawButton = null!;
    [FromDrawing] private SceneObject jigsawBadge = null!;
    [FromDrawing] private Label jigsawBadgeCount = null!;

    [FromDrawing("story-button")] private MiniGame.EntranceIcon story = null!;

    private IReadOnlyList<JourneyPopupHomeButton> maps = [];
    private int newPictures;

    protected override void OnStarted()
    {
        maps = Owner.GetAll<JourneyPopupHomeButton>();
        newPictures = jigsawButton.Active ? PuzzleSceneControl.Progress.News : 0;
        jigsawBadgeCount.Text = $"{newPictures}";
    }

    /// <summary>The cards have found out by now what is new.</summary>
    protected override void OnLateStep()
    {
        jigsawBadge.Active = newPictures > 0 && !bonusBadge.ActiveInTree;
        foreach (var map in maps) map.MayHaveBadge = !bonusBadge.ActiveInTree && !jigsawBadge.Active;
        story.MayHaveBadge = !bonusBadge.ActiveInTree && !jigsawBadge.Active && !maps.Any(static map => map.HasBadge);
    }
}
