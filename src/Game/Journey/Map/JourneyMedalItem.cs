using Patio.Engine;

namespace ZaroRivi.BestScore.Journey;

/// <summary>A medal on the page of medals, or the place where it will lie.</summary>
public sealed class JourneyMedalItem : Component
{
    [FromDrawing] private Picture medalImage = null!;
    [FromDrawing] private Label timeString = null!;

    /// <summary>It was won on that day.</summary>
    public void Show(Art? medal, string date)
    {
        medalImage.Art = medal;
        timeString.Text = date;
    }

    /// <summary>That level brings it.</summary>
    public void ShowPlace(int level)
    {
        medalImage.Owner.Active = false;
        timeString.Key = new("journey_main_button", level);
    }
}
