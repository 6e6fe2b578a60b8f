using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>
/// The page with all medals: the map that is played comes first, with the cat on its card, and the latest of the others next. In
/// a wide window these stand in pairs.
/// </summary>
public sealed class JourneyPopupAwardManager : Component
{
    /// <summary>From the top of the page to the first card: the cat lies there.</summary>
    private const float begin = 436;

    [FromDrawing] private SceneObject awardsCat = null!;

    private SceneObject[] cards = [];
    private Vector2 catHome;
    private Vector2 catScale;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>Shows them, and tells how many of all there are.</summary>
    public string Fill()
    {
        foreach (var old in cards) old.DestroyNow();
        var won = RecordData.lData.JourneyAwardsDictionary;
        IEnumerable<int> played = JourneyManager.Instance.IsJourneyOpen ? [High.journeyCurrentMap] : [];
        cards = [.. played.Concat(won.Keys.Reverse()).Distinct().Select(map =>
        {
            var card = Assets.Template(GameConfig.JourneyAwardItem).Copy(Get<ScrollView>()!.Content).Get<JourneyAwardItem>()!;
            card.RefreshUI(map);
            return card.Owner;
        })];
        awardsCat.MoveToFront();
        Arrange();
        var journey = JourneyManager.Instance;
        return $"{won.Values.Sum(static medals => medals.Count)} / {Enumerable.Range(0, journey.JourneyMap.journey.Count).Sum(map => journey.MedalsOf(map).Count)}";
    }

    /// <summary>Lays the cards for the window as it is now.</summary>
    public void Arrange()
    {
        if (cards.Length == 0) return;
        var view = Get<ScrollView>()!;
        var scroll = view.Scroll;
        var isWide = Owner.Stage.IsWide;
        var (top, scale, gap) = !isWide ? (begin, 1f, new Vector2(40)) : cards.Length == 1 ? (380, 1.12f, default) : (296, 0.81f, new Vector2(80, 44));
        if (isWide) scale *= Math.Min(1, Owner.Size.X / Stage.WideDesign.X);
        var lines = isWide ? [[cards[0]], .. cards.Skip(1).Chunk(2)] : cards.Chunk(1).ToArray();
        view.Content.Size = new(Owner.Size.X, top + lines.Sum(line => (line.Max(static card => card.Size.Y) + gap.Y) * scale));

        var edge = view.Content.Size.Y / 2 - top;
        awardsCat.Position = new Vector2(0, edge) + catHome * scale;
        awardsCat.Scale = catScale * scale;
        foreach (var line in lines)
        {
            for (var place = 0; place < line.Length; place++)
            {
                var card = line[place];
                card.Scale = new(scale);
                card.Position = new((place - (line.Length - 1) / 2f) * (card.Size.X + gap.X) * scale, edge - card.Size.Y / 2 * scale);
            }

            edge -= (line.Max(static card => card.Size.Y) + gap.Y) * scale;
        }

        view.Scroll = scroll;
    }

    /// <summary>Where it lies on the first card, counted from the middle of that one's upper edge.</summary>
    protected override void OnCreated() =>
        (catHome, catScale) = (awardsCat.Position - new Vector2(0, Stage.Design.Y / 2 - begin), awardsCat.Scale);
}
