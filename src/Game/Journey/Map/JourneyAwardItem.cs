using System.Globalization;
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>The medals of a map: those that were won with their days, and the places of the others.</summary>
public sealed class JourneyAwardItem : Component
{
    private const int inLine = 3;
    private const float pitch = 328;
    private const float lineHeight = 270;

    [FromDrawing("award-name")] private Label nameText = null!;
    [FromDrawing] private Label awardCount = null!;
    [FromDrawing] private SceneObject awardCard = null!;
    [FromDrawing] private SceneObject medalParent = null!;

    public void RefreshUI(int journeyId)
    {
        var journey = JourneyManager.Instance;
        var won = RecordData.lData.JourneyAwardsDictionary.GetValueOrDefault(journeyId, []).SelectMany(static medal => medal).ToArray();
        var open = journey.MedalsOf(journeyId).Where(medal => !won.Any(has => has.Key == medal.Value)).OrderBy(static medal => medal.Key).ToArray();
        nameText.Text = journey.GetJourneyNameByIndex(journeyId);
        awardCount.Text = $"{won.Length} / {won.Length + open.Length}";

        // Further lines make the card higher, and all that lies on it stays at its upper edge.
        var more = (won.Length + open.Length - 1) / inLine * lineHeight;
        Owner.Size += new System.Numerics.Vector2(0, more);
        awardCard.Size += new System.Numerics.Vector2(0, more);
        foreach (var part in (SceneObject[])[nameText.Owner, awardCount.Owner, medalParent]) part.Y += more / 2;

        var place = 0;
        foreach (var (medal, date) in won) Add(place++).Show(JourneyScenery.Medal(journeyId, medal), DayOf(date));
        var before = journey.Strategy.IsJourneyMainLine ? journey.LevelDatas.GetJourneyMotifPassAllLevelCount(journeyId) : 0;
        foreach (var (level, _) in open) Add(place++).ShowPlace(before + level + 1);
    }

    /// <summary>As one says it. What the record can't mean as a date stands there as it is.</summary>
    private string DayOf(string date) =>
        DateTime.TryParseExact(date, "yyyy.MM.dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day) ? new DayNames(Owner.Stage.Texts.Language).Day(day) : date;

    private JourneyMedalItem Add(int place)
    {
        var medal = Assets.Template(GameConfig.JourneyMedalItem).Copy(medalParent).Get<JourneyMedalItem>()!;
        var way = Owner.Stage.Texts.IsLeftwards ? -1 : 1;
        medal.Owner.Position = new((place % inLine - 1) * way * pitch, -7 - place / inLine * lineHeight);
        return medal;
    }
}
