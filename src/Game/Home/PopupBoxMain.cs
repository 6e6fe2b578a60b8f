/*
 * Trades keys for turns in a popup and offers ways from it to the other board and to the level
 * collection. OnStarted draws the key count through Show and decides once which ways are visible
 * and where they stand. An exchange calls Show again, since bar, text and button are drawn from
 * the records and don't follow them by themselves. Each way out closes the popup before it opens
 * its target.
 */
using Patio.Engine;

namespace Patio.Game;

/// <summary>What the keys out of jars are good for: turns. It leads to the board of nine and back, too, and to the collection while that is open.</summary>
public sealed class PopupBoxMain : Component
{
    /// <summary>Until the jar has opened and is closed again.</summary>
    private const float secondsToOpen = 2.3f;

    [FromDrawing] private SceneObject panel = null!;
    [FromDrawing] private ClipPlayer treasureBox = null!;
    [FromDrawing] private Label rotateNum = null!;
    [FromDrawing("key-fill")] private Picture progress = null!;
    [FromDrawing] private Label remainingText = null!;
    [FromDrawing("exchange-button")] private SceneObject keyBtn = null!;
    [FromDrawing] private SceneObject exchangeOff = null!;
    [FromDrawing("exchange-light")] private SceneObject bonBtnSkeBlink = null!;
    [FromDrawing] private SceneObject nineButton = null!;
    [FromDrawing] private SceneObject classicButton = null!;
    [FromDrawing("special-button")] private SceneObject specialBtn = null!;
    [FromDrawing("special-fill")] private Picture specialprogress = null!;
    [FromDrawing] private Label specialText = null!;

    /// <summary>An exchange is still to be seen.</summary>
    private bool ischeangeOver;

    public void BoxexchangeClick()
    {
        // The flag is tested first, so a click while the jar is opening never reaches Buy. Such a
        // click, like a Buy that yields no positive number of turns, leads to the RotateChest
        // popup instead.
        if (ischeangeOver || KeyExchange.Buy() is not (> 0 and var turns))
        {
            PopupManger.Instance.show(DudoZuza.RotateChest);
            return;
        }

        ischeangeOver = true;
        rotateNum.Text = $"×{turns}";
        treasureBox.Play("open");
        AudioManager.Instance.PlayFile("jar-open");
        if (BlockGroupRotate.Instance is { } tool) tool.ChangeRotateBlockGroupCount();
        Show();
        After(secondsToOpen, () => ischeangeOver = false);
    }

    public void ShowNoramlGame() => Enter(EventDataManger.Instance.getGameModel());

    public void ShowSprite9Game() => Enter(GameConfig.NineModel);

    public void ShowPopupLevelGame()
    {
        closePopup();
        PopupManger.Instance.show(DudoZuza.SpecialCollection);
    }

    public void closePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        Show();
        var isNine = GameConfig.GameModel == GameConfig.NineModel;
        (nineButton.Active, classicButton.Active) = (!isNine && EventDataManger.Instance.HasNineButton(), isNine);
        specialBtn.Active = RecordData.hData.unlockPuzzle;
        // The way to the board in play is hidden, so this is the only one of the two that can be
        // visible. Off the board of nine the settings may hide it too.
        var playBtn = isNine ? classicButton : nineButton;

        // One of them alone stands in the middle.
        if (!specialBtn.Active) playBtn.X = 0;
        if (!playBtn.Active) specialBtn.X = 0;
        if (!playBtn.Active && !specialBtn.Active) panel.Get<ClipPlayer>()!.Play("without-ways");
        if (!specialBtn.Active) return;
        var collection = LevelCollection.OfNow();
        var (won, all) = (collection.Won.Count, collection.Levels.Count);
        // The cast keeps the fraction: 3 won of 12 fill 0.25, where whole-number division would
        // give 0.
        specialprogress.Fill = won / (float)all;
        specialText.Text = $"{won}/{all}";
    }

    private void Enter(int board)
    {
        closePopup();
        GameScene.Instance.EnterRound(board);
        DataStorage.setHdata();
    }

    private void Show()
    {
        var keys = RecordData.hData.HasKeyNumber;
        // Only the bar is capped: if the price were 10, 15 keys would fill it to 1 while the text
        // reads 15/10.
        progress.Fill = Math.Min(1, keys / (float)KeyExchange.Price);
        remainingText.Text = $"{keys}/{KeyExchange.Price}";
        keyBtn.Active = bonBtnSkeBlink.Active = KeyExchange.HasKeys;
        exchangeOff.Active = !KeyExchange.HasKeys;
    }
}
