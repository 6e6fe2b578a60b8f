using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>All places: a column that scrolls, or in a wide window two in a row. The last card says that more will come.</summary>
public sealed class SceneListPopup : Component
{
    /// <summary>From one card of the column to the next.</summary>
    private const float step = 545;

    /// <summary>By so much the last card is lower than the others, with the gap below it.</summary>
    private const float lessAtTheEnd = 115;

    /// <summary>Of a card in a wide window, and from the middle to its own.</summary>
    private const float wideScale = 0.76f;

    private static readonly Vector2 wideStep = new(357, 205);

    [FromDrawing("places-window")] private ScrollView ScrollRect = null!;
    [FromDrawing("place")] private SceneListItem card = null!;
    [FromDrawing] private Label placesTitle = null!;
    [FromDrawing] private SceneObject comingSoon = null!;
    [FromDrawing] private SceneObject comingSoonSlim = null!;

    private readonly List<SceneObject> cards = [];

    /// <summary>Of the place that is being mended, among the cards.</summary>
    private int current;

    private SceneObject Content => ScrollRect.Content;

    private float WindowScale => Math.Min(1, (Owner.Stage.CanvasSize.X - 80) / 1398);

    /// <summary>Two rows fill a wide window. Where there are more, the third one looks in below them.</summary>
    private float RowScale => cards.Count > 4 ? 0.92f * WindowScale : WindowScale;

    /// <summary>From one row of a wide window to the next.</summary>
    private float WideRow => 2 * wideStep.Y * RowScale;

    public void OnClickCloseBtn()
    {
        Report("close");
        Get<BasePopup>()!.ClosePopup();
    }

    public static void Report(string action) => StoryReports.Log("Stories_Board", new() { ["Action"] = action });

    protected override void OnStarted()
    {
        Report("show");
        placesTitle.Key = new(DataManager.Instance.CheckAllSceneIsFinished() ? "story_all_mended" : "story_places_title");
        card.Owner.Active = false;
        foreach (var scene in DataManager.Instance.SceneMetas.Where(MainStoryResource.IsThere))
        {
            if (scene == DataManager.ShownPlace) current = cards.Count;
            var copy = card.Owner.Copy(Content);
            copy.Active = true;
            copy.Get<SceneListItem>()!.SetMeta(scene);
            cards.Add(copy);
        }

        Lay();
    }

    protected override void OnEnabled() => Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Lay);

    private void Lay()
    {
        var isWide = Owner.Stage.IsWide;
        var scale = isWide ? RowScale : 1;
        var rows = Math.Max(2, (cards.Count + 1) / 2);
        Content.Size = isWide
            ? Vector2.Max(ScrollRect.Owner.Size, new(0, rows * WideRow))
            : Content.Size with { Y = (cards.Count + 1) * step - lessAtTheEnd };
        var top = new Vector2(Content.Bounds.Center.X, Content.Bounds.Max.Y);
        for (var index = 0; index < cards.Count; index++)
        {
            cards[index].Scale = new(isWide ? wideScale * scale : 1);
            cards[index].Position = isWide
                ? Content.Bounds.Center + new Vector2((index % 2 == 0 ? -1 : 1) * wideStep.X * scale, ((rows - 1) / 2f - index / 2) * WideRow)
                : top - new Vector2(0, index * step + cards[index].Size.Y / 2);
        }

        comingSoon.Position = top - new Vector2(0, cards.Count * step + comingSoon.Size.Y / 2);
        comingSoonSlim.Scale = new(WindowScale);
        ShowCurrent();
    }

    /// <summary>The place that is being mended is seen at once, or the end if there is none.</summary>
    private void ShowCurrent()
    {
        ScrollRect.Scroll = DataManager.Instance.CheckAllSceneIsFinished() ? ScrollRect.Length
            : Owner.Stage.IsWide ? (current / 2 - 1) * WideRow
            : (current + 1) * 500 - 750;
    }
}
