using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>The page with all medals, those of the latest map first.</summary>
public sealed class JourneyPopupAwardManager : Component
{
    /// <summary>From the top of the page to the first map: the cat lies there.</summary>
    private const float begin = 436;

    private const float gap = 40;

    [FromDrawing] private SceneObject awardsCat = null!;

    /// <summary>Shows them, and tells how many of all there are.</summary>
    public string Fill()
    {
        var page = Get<ScrollView>()!.Content;
        foreach (var old in page.GetAll<JourneyAwardItem>()) old.Owner.DestroyNow();
        var won = RecordData.lData.JourneyAwardsDictionary;
        var rows = won.Keys.Reverse().Select(map =>
        {
            var row = Assets.Template(GameConfig.JourneyAwardItem).Copy(page).Get<JourneyAwardItem>()!;
            row.RefreshUI(map);
            return row.Owner;
        }).ToArray();

        var catHeight = awardsCat.Y - page.Size.Y / 2;
        page.Size = new(Stage.Design.X, begin + rows.Sum(static row => row.Size.Y + gap));
        var top = page.Size.Y / 2 - begin;
        foreach (var row in rows)
        {
            row.Position = new(0, top - row.Size.Y / 2);
            top -= row.Size.Y + gap;
        }

        awardsCat.Y = page.Size.Y / 2 + catHeight;
        awardsCat.MoveToFront();
        var journey = JourneyManager.Instance;
        return $"{won.Values.Sum(static medals => medals.Count)} / {Enumerable.Range(0, journey.JourneyMap.journey.Count).Sum(map => journey.MedalsOf(map).Count)}";
    }
}
