using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi;
using ZaroRivi.Block;
using ZaroRivi.Guide;

namespace Patio.Game;

/// <summary>
/// Shows a new player his lessons, on the bed on which he will play: the cat's paw carries a piece to where it belongs, and
/// he does the same. It sleeps until he comes, and for good when the first round begins.
/// </summary>
public sealed partial class Guidance : Component
{
    /// <summary>Seconds from the end of a lesson to the next one.</summary>
    private const float SecondsToSee = 0.8f;

    /// <summary>Seconds from the end of the last lesson to the first round.</summary>
    private const float SecondsToEnjoy = 3.4f;

    /// <summary>The great last clear has its word and its points first.</summary>
    private const float SecondsToAnswer = 2.2f;

    private const float FadeTime = 0.25f;

    /// <summary>The word for the last clear goes as the next lesson is laid. What that one says stands where the word was.</summary>
    private const float SecondsToClear = 0.3f;

    /// <summary>From the middle of the topmost cells to the text. The points of a clear rise between them.</summary>
    private const float TextAbove = 200;

    /// <summary>From the hold slot to the text, which stands over the lowest rows of the bed.</summary>
    private const float AboveSlots = 260;

    /// <summary>How much wider than its cells the light is on each side.</summary>
    private const float Margin = 4;

    private readonly List<Block> carried = [];
    private LessonCourse course = null!;
    private GuideManager guide = null!;

    /// <summary>What is lit of the bed. The prints of the piece lie in it, where it belongs.</summary>
    private SceneObject lit = null!;

    private SceneObject? placeTips;

    /// <summary>Of the short course, after each lesson.</summary>
    private SceneObject? banner;

    private bool isShort;

    /// <summary>The lesson with which the player began this time.</summary>
    private int guidanceLevel;

    private static BoardGrid Grid => ChessManager.Instance.Grid;

    private static SceneObject Bed => LayerManager.Instance.chessBoardLayer;

    /// <summary>It follows the lessons unseen, so that it has something to be happy about when it comes.</summary>
    private static SceneObject Cat => GameScene.Instance.cat;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>The player has had enough.</summary>
    public void skipGuide()
    {
        if (!RoundState.Current.IsTutorial) return;
        course.Skip();
        StartGame();
    }

    /// <summary>Another round or level begins in place of the lessons.</summary>
    public void Leave()
    {
        if (!RoundState.Current.IsTutorial) return;
        Clear();
        End();
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.PlacedBlockGroup, updateStep);
        this.Listen(EventId.HoldBlock, RemoveHoldGuidance);
    }

    /// <summary>The whole screen is there by now.</summary>
    protected override void OnStarted()
    {
        if (!Low.isShowGuide)
        {
            Low.isShowGuide = true;
            EventDataManger.Instance.firstStartGuidacne();
            DataStorage.setLdata();
        }

        (isShort, guidanceLevel) = (EventDataManger.Instance.HasShortCourse(), Low.guideLevel);
        course = new(RoundState.Current, Json.FindTable(Root.Load) ?? []);
        if (course.IsOver)
        {
            // The player left right after the last one. He shall not see the dusk again.
            BeginRound();
            return;
        }

        RoundRules.Current.Hooks.LessonAllows = course.Allows;
        RoundRules.Current.Hooks.LessonHolds = () => course.WantsHold;
        EventCenter.Broadcast(EventId.EntryShortGuide, false);
        Cat.GetOrAdd<Group>().Alpha = 0;
        lit = new("lit", Owner);
        guide = GuideManager.Open(Owner.Parent!, LayerManager.Instance.destroyAnimationLayer);
        guide.Skip.Owner.Active = true;
        guide.Skip.Clicked += skipGuide;
        creatGuidence();
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, ShowAgain);
    }

    /// <summary>In another window the piece has another way to go. The player may have it in his hand already.</summary>
    private void ShowAgain()
    {
        if (placeTips is null) return;
        var isAway = !guide.Hand.Owner.Active;
        creatPlaceTips();
        if (isAway) guide.Hand.Pause();
    }

    /// <summary>Lays the next lesson, or begins the first round.</summary>
    private void creatGuidence()
    {
        if (!course.Begin())
        {
            StartGame();
            return;
        }

        GameScene.Instance.ClearGameSceneBlock();
        ChessManager.Instance.readChessRecord();
        ChessManager.Instance.readBottomArrRecord();
        if (course.HasJewels) AutoChangeUI.Instance.InitGuideTopUI();
        After(SecondsToClear, creatPlaceTips);
    }

    /// <summary>Shows where the next piece belongs, and how it gets there.</summary>
    private void creatPlaceTips()
    {
        PutAway();
        var tray = HoldBottomStage.Instance!.Shown().ToList();
        foreach (var other in tray)
        {
            other.setGrayColor();
            other.Owner.CatchesTouches = false;
        }

        // A quick hand has laid it before it was shown where: the next step is on its way.
        if (tray.Find(piece => piece.positionIndex == course.Slot) is not { } piece) return;
        piece.setNormalColor();
        piece.Owner.CatchesTouches = true;
        if (course.WantsHold)
        {
            ShowWayToHold(piece);
            return;
        }

        (int X, int Y)[] cells = [.. piece.Piece.Shape.Offsets.Select(cell => (course.Target.X + cell.X, course.Target.Y + cell.Y))];
        Light([.. cells, .. course.Lesson.allData.Select(cell => (cell[0], cell[1]))], course.Text);
        Bed.FadeTo(1, FadeTime);
        placeTips = new("place-tips", lit);
        foreach (var (x, y) in cells) AssetManager.Instance.shadowBlockPrefab.Copy(placeTips).WorldPosition = Bed.ToWorld(Grid.Centre(x, y));

        // Not for ever: a forgotten window shall come to rest.
        placeTips.Sequence().Then(placeTips.FadeTo(0.6f, 0.6f)).Then(placeTips.FadeTo(1, 0.6f)).Loop(8);

        Lead(piece, Bed.ToWorld(Grid.Centre(course.Target.X, course.Target.Y) - piece.blocks[0].TouchStartPosition));
    }

    private void ShowWayToHold(BlockGroup piece)
    {
        var slot = HoldBottomStage.Instance!.backups;
        placeTips = new("place-tips", lit);
        Bed.FadeTo(1, FadeTime);
        guide.TellsOfBed = false;
        guide.StartRectGuide(slot.holdLight, null, "hold_guide", offsetY: AboveSlots);
        Lead(piece, slot.Dish.WorldPosition);
    }

    /// <summary>The piece waits in the hold slot. The next one comes, and the paw shows where the first belongs.</summary>
    private void RemoveHoldGuidance()
    {
        if (!RoundState.Current.IsTutorial || !course.WantsHold) return;
        PutAway();
        course.Hold();
        ChessManager.Instance.readBottomArrRecord();
        After(0.1f, creatPlaceTips);
    }

    /// <summary>The paw carries a twin of the piece there.</summary>
    private void Lead(BlockGroup piece, Vector2 target)
    {
        foreach (var tile in piece.blocks) Carry(tile);
        guide.Hand.Lead(piece.Owner.Parent!.ToWorld(piece.initPosition), target, GameConfig.GroupInitScale.X);
        var shadow = guide.Hand.held.GetAll<PieceShadow>(hiddenToo: true)[0];
        shadow.Cover([.. piece.blocks.Select(tile => tile.TouchStartPosition)], Grid.Pitch);
        shadow.Height = 1;
    }

    /// <summary>Lights the part of the bed in which something lies or belongs.</summary>
    private void Light(IReadOnlyCollection<(int X, int Y)> cells, string? text)
    {
        var (first, last) = (Grid.Centre(cells.Min(cell => cell.X), cells.Min(cell => cell.Y)), Grid.Centre(cells.Max(cell => cell.X), cells.Max(cell => cell.Y)));
        lit.WorldPosition = Bed.ToWorld((first + last) / 2);
        guide.TellsOfBed = true;
        guide.StartRectGuide(lit, last - first + Grid.Pitch + new Vector2(2 * Margin), text, offsetY: (last.Y - first.Y) / 2 + TextAbove);
    }

    /// <summary>Gives the paw a tile like that of the piece.</summary>
    private void Carry(Block tile)
    {
        var twin = AssetManager.Instance.getBlock(tile.blockTag);
        twin.AttachTo(guide.Hand.held);
        (twin.Position, twin.Scale, twin.Rotation) = (tile.TouchStartPosition, Vector2.One, 0);
        carried.Add(twin.Get<Block>()!);
        carried[^1].InitBlock(tile.blockTag, BlockState.Normal);
    }

    /// <summary>A piece lies where it belongs.</summary>
    private void updateStep()
    {
        if (!RoundState.Current.IsTutorial) return;
        PutAway();
        var answer = course.Answer;
        if (course.Advance())
        {
            After(0.1f, creatPlaceTips);
            return;
        }

        // After the last one there is nothing to skip, and day comes.
        guide.Skip.Owner.Active = !course.IsOver;
        if (answer is not null && !course.IsOver) guide.Lable.Key = answer;
        if (course.IsOver)
        {
            guide.Brighten(null);
            Cat.FadeTo(1, FadeTime);
            After(SecondsToAnswer, () => guide.Brighten(answer));
        }

        var seconds = course.IsOver ? SecondsToEnjoy : SecondsToSee;
        if (isShort)
        {
            // The clear is seen first, and the next lesson isn't covered.
            After(SecondsToSee, ShowBanner);
            seconds = SecondsToSee + GuideEffect.Seconds;
        }

        After(seconds - FadeTime, () => Bed.FadeTo(0, FadeTime));
        After(seconds, course.IsOver ? Finish : creatGuidence);
    }

    private void ShowBanner()
    {
        banner = AssetManager.Instance.GuideEffect.Copy(LayerManager.Instance.destroyAnimationLayer);
        banner.Position = Vector2.Zero;
        banner.Get<GuideEffect>()!.SetIndex(Low.guideLevel - 1);
    }

    private void Finish()
    {
        StartGame();
        if (isShort) PopupManger.Instance.ShowUnasked(DudoZuza.GuideFinish);
        EventDataManger.Instance.finish_tutorial();
    }

    /// <summary>The first round begins.</summary>
    private void StartGame()
    {
        Clear();
        BeginRound();
    }

    private void Clear()
    {
        CancelCalls();
        PutAway();
        RoundRules.Current.Hooks.LessonAllows = static _ => true;
        RoundRules.Current.Hooks.LessonHolds = static () => false;
        GameScene.Instance.ClearGameSceneBlock();
        ChessManager.Instance.isDownTarget = false;
        if (banner.Exists()) banner.Destroy();
        AutoChangeUI.Instance.ClearGuideTopUI();

        Bed.FadeTo(1, 0);

        // After the last lesson it is there, and a panel may be about to send it away.
        if (Cat.GetOrAdd<Group>().Alpha == 0) Cat.FadeTo(1, FadeTime);
        guide.EndRectGuide();
    }

    /// <summary>Who hears that the lessons are over may open Journey, and the player is led there.</summary>
    private void BeginRound()
    {
        End();
        if (RecordData.hData.isJourneyOpen) GameScene.Instance.RecoverGamePage(-1);
        GameScene.Instance.readRecord();
    }

    private void End()
    {
        course.End();
        EventCenter.Broadcast(EventId.EntryShortGuide, true);
        Owner.Active = false;
    }

    /// <summary>Takes away what showed the last step.</summary>
    private void PutAway()
    {
        guide.Hand.Stop();
        foreach (var tile in carried) tile.DestroySelf();
        carried.Clear();
        placeTips?.Destroy();
        placeTips = null;
    }
}
