using Patio.Engine;

namespace Patio.Game;

/// <summary>Pages that show how the board of nine is played. Whoever comes there for the first time begins his round with the last one.</summary>
public sealed partial class PopupGuidance : Component
{
    private const float fadeSeconds = 0.5f;

    [FromDrawing] private SceneObject dotOn = null!;
    [FromDrawing] private SceneObject nextButton = null!;
    [FromDrawing] private SceneObject playButton = null!;

    private SceneObject[] pages = null!;
    private int imageId;
    private bool isLeft;

    /// <summary>His round waits until he has seen the pages.</summary>
    public static bool IsDue => GameConfig.GameModel == GameConfig.NineModel && RecordData.lData.sprite9GuidanceLevel == 0;

    /// <summary>Turns to the next page, or closes the last one. Nobody has to wait until a page has faded.</summary>
    public void GuidanceImageButton()
    {
        if (imageId == pages.Length - 1)
        {
            Leave();
            return;
        }

        CancelCalls();
        var old = pages[imageId++];
        foreach (var page in pages)
        {
            page.StopTweens();
            page.Active = page == old;
        }

        old.FadeTo(0, fadeSeconds);
        After(fadeSeconds, ShowPage);
        dotOn.Position = Owner.Find($"dot-{imageId}")!.Position;
        (nextButton.Active, playButton.Active) = (imageId < pages.Length - 1, imageId == pages.Length - 1);
    }

    /// <summary>Also for who knows the rules, or wants to find out himself.</summary>
    public void Leave()
    {
        if (isLeft) return;
        isLeft = true;
        Get<BasePopup>()!.ClosePopup();
        if (!IsDue) return;
        RecordData.lData.sprite9GuidanceLevel = 1;
        DataStorage.setLdata();
        GameScene.Instance.judgeGameState();
    }

    protected override void OnCreated() => pages = [.. Enumerable.Range(1, 4).Select(page => Owner.Find($"page-{page}")!)];

    private void ShowPage()
    {
        foreach (var page in pages) page.Active = page == pages[imageId];
        pages[imageId].GetOrAdd<Group>().Alpha = 0;
        pages[imageId].FadeTo(1, fadeSeconds);
    }
}
