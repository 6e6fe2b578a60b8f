/*
 * Presses things of the round that are no buttons and checks the explanation that appears: its
 * words, when it leaves and where it stands. The constructor prepares a round with three pieces,
 * Press() clicks a thing and gives the explanation time to come, and Seen lists the explanations
 * now on the stage. Edges() turns bounds into world corners, which the two layout tests compare as
 * rectangles. The bubble of the bonus levels is measured the same way, but an event opens it and
 * not a press.
 */
using System.Numerics;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Localization;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class ExplainsTests : IDisposable
{
    private readonly PlayedGame game = new();

    public ExplainsTests()
    {
        // From the second round on they are all there, and nobody has told him what they are.
        RecordData.hData.sumCount = 2;
        // The widest shape is looked up in the table, so the layout tests meet the piece that
        // leaves the least room even after the shapes change.
        game.Lay([1, 16, ShapeTable.Current.All.MaxBy(static shape => shape.Width)!.Id]);
    }

    private IReadOnlyList<SceneObject> Seen => [.. game.Stage.GetAll<Explanation>().Select(static words => words.Owner)];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("chest-1", "Points open jars of turns")]
    [InlineData("hold-slot", "One piece can wait here")]
    [InlineData("bar-reward", "Stars earn you turns")]
    public void What_is_no_button_says_what_it_is_good_for_until_the_next_press(string thing, string words)
    {
        Press(thing);
        Assert.Equal(words, Assert.Single(Seen).Find("words")!.Get<Label>()!.Text);

        // The piece is pressed and not released: the explanation has to go with the press itself,
        // before it becomes a click.
        game.Press(game.Piece(1).Owner.WorldPosition);
        game.Run(0.3);
        Assert.Empty(Seen);
    }

    /// <summary>A key is no press, and a card comes by itself.</summary>
    [Theory]
    [InlineData(DudoZuza.PopupMenu)]
    [InlineData(DudoZuza.BestScoreTargetDialog)]
    public void It_leaves_when_something_opens_over_it(DudoZuza popup)
    {
        Press("chest-1");
        // The menu is opened by the key a player would use, the card by the manager, so neither
        // way involves a press.
        if (popup == DudoZuza.PopupMenu) game.Stage.Keyboard.Press(Keys.Escape);
        else PopupManger.Instance.show(popup);
        game.Run(0.3);

        Assert.NotNull(PopupManger.Instance.IsExistDialog(popup));
        Assert.Empty(Seen);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1920, 1080)]
    public void It_comes_in_with_the_bar_of_a_new_round(int width, int height)
    {
        game.Stage.Resize(width, height);
        Press("bar-reward");
        // Taken before refreshAni(), as the place to compare with. The second press follows 0.2
        // seconds after that call, and its explanation is read some 0.6 seconds later.
        var place = Seen[0].WorldPosition;
        Setting.Instance!.refreshAni();
        game.Run(0.2);
        Press("bar-reward");
        game.Run(0.2);

        // It points to where the quick hand has pressed.
        Assert.Equal(place.Y, Assert.Single(Seen).WorldPosition.Y, 1f);
        // Sideways 70 units are allowed, in height just one, because the thing may have been
        // pressed on its way.
        Assert.Equal(place.X, Seen[0].WorldPosition.X, 70f);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1106, 692)]
    [InlineData(1920, 1080)]
    public void It_covers_neither_bed_nor_pieces_in_any_language(int width, int height)
    {
        game.Stage.Resize(width, height);
        foreach (var language in Enum.GetNames<ELanguageCode>())
        {
            game.Stage.Texts.Language = language;
            foreach (var thing in new[] { "chest-1", "chest-3", "bar-stone", "bar-reward", "hold-slot" })
            {
                Press(thing);
                var (low, high) = Edges(Seen[^1].Find("plate")!);
                // World positions count from the middle of the window, so a canvas 1080 wide
                // reaches from -540 to 540.
                var half = game.Stage.CanvasSize / 2;
                Assert.True(low.X >= -half.X && high.X <= half.X && high.Y <= half.Y, $"{thing} in {language}: {low} to {high} leaves the window");
                // The blocks are checked one by one and not as whole pieces, whose bounds would
                // take in the empty cells of an angular shape.
                foreach (var other in game.Pieces.SelectMany(static piece => piece.blocks, static (_, block) => block.Owner).Append(game.Find("chess-board-layer")))
                {
                    var (left, right) = Edges(other);
                    // Two rectangles overlap when they do so on both axes. The comparisons are
                    // strict, so touching is allowed: a plate that ends at 100 does not cover a
                    // block that begins at 100.
                    Assert.False(low.X < right.X && high.X > left.X && low.Y < right.Y && high.Y > left.Y, $"{thing} in {language}: {low} to {high} covers {other.Name}");
                }
            }
        }
    }

    /// <summary>It tells of a level that waits, or of the next task, which may need many words.</summary>
    [Theory]
    [InlineData(540, 960, ELanguageCode.EN, null, "Bonus level!")]
    [InlineData(1106, 692, ELanguageCode.EN, null, "Bonus level!")]
    [InlineData(540, 960, ELanguageCode.FR, "bonus_task_combos", "3 lignes")]
    [InlineData(1106, 692, ELanguageCode.FR, "bonus_task_combos", "3 lignes")]
    public void The_bubble_of_the_bonus_levels_has_room_for_its_words_and_covers_nothing(int width, int height, ELanguageCode language, string? task, string words)
    {
        (RecordData.hData.rotateBlockGroupCount, RecordData.hData.sumRotateUserCount) = (12, 1);
        game.RunUntil(static () => BonusManager.IsThere);
        var level = BonusManager.Instance.Day.CurrentItemDatas[0];
        // The task is found by its text and not by a fixed id. It goes in before Lay(), while the
        // Ready state is set after Lay() and the second wait, on a level that is looked up anew.
        if (task is not null) level.unlockDataId = BonusManager.Instance.Day.DicUnlockDatas.Values.First(data => data.tips == task).id;
        game.Lay([1, 16, 19]);
        game.Stage.Resize(width, height);
        game.Stage.Texts.Language = $"{language}";
        game.RunUntil(static () => BonusManager.IsThere);
        if (task is null) BonusManager.Instance.Day.CurrentItemDatas[0].UnlockState = BonusUnlockState.Ready;
        EventCenter.Broadcast(EventId.ShowBonusTips);
        game.Run(0.6);

        var label = game.Find("bonus-tips-text").Get<Label>()!;
        Assert.StartsWith(words, label.Text, StringComparison.Ordinal);
        var (low, high) = Edges(game.Find("bonus-tips"));
        // What the bubble has left around its words; both parts must be above zero, or the text
        // sticks out on that axis.
        var room = game.Find("bonus-tips").Size - label.TextSize;
        Assert.True(room is { X: > 0, Y: > 0 }, $"{room} is left");
        foreach (var other in new[] { "slot-left", "rotate-txt-bg", "rotate-button", "chest-1", "chest-3", "chess-board-layer", "bonus-jewel", "combo-rotate" }.Select(game.Find))
        {
            var (left, right) = Edges(other);
            Assert.False(low.X < right.X && high.X > left.X && low.Y < right.Y && high.Y > left.Y, $"{low} to {high} covers {other.Name} at {left} to {right}");
        }
    }

    /// <summary>
    /// Two corners are enough as long as the object is not turned; for a turned one they would not
    /// span its outline.
    /// </summary>
    private static (Vector2 Low, Vector2 High) Edges(SceneObject thing) => (thing.ToWorld(thing.Bounds.Min), thing.ToWorld(thing.Bounds.Max));

    private void Press(string thing)
    {
        // The middle of the bounds is clicked, since an object's own position need not lie inside
        // its middle.
        game.Click(game.Find(thing).ToWorld(game.Find(thing).Bounds.Center));
        game.Run(0.4);
    }
}
