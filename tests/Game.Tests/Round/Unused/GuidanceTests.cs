/*
 * Plays the tutorial of a new player, with the two optional lessons switched on. One test enters
 * each lesson, makes its move and checks that asking how to play brings back the picture from
 * before it; the other ends the lessons early and looks at the round that follows.
 */
using ZaroRivi.Block;
using ZaroRivi.Guide;

namespace Patio.Game.Tests;

public sealed class GuidanceTests : IDisposable
{
    private readonly PlayedGame game = new("""{"settings": {"Application.Guide.HoldLesson": "true", "Application.Guide.JewelLesson": "true"}}""", isNewPlayer: true);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Lessons_begin_anew_whatever_of_them_is_done()
    {
        for (var lesson = 0; lesson < Root.Load().Length; lesson++)
        {
            RecordData.lData.guideLevel = lesson;
            // The level is read at the start, so closing and starting again opens the game in that
            // lesson.
            game.Close();
            game.Start();
            game.Run(1);
            var before = Seen();
            var first = Root.Load()[lesson];
            // A lesson about holding wants the piece in the slot, others want it at their first
            // target. The last one gets no move unless it is about holding.
            if (first.IsAboutHold) game.Hold(slot: 1);
            else if (lesson < Root.Load().Length - 1) game.Place(1, first.touchEnd[0][0], first.touchEnd[0][1]);
            game.Run(2);

            PopupManger.Instance.show(DudoZuza.GuidancePopup);
            game.Run(1);
            PopupManger.Instance.IsExistDialog(DudoZuza.GuidancePopup)!.Get<PopupGuidance>()!.HowToPlayButton();
            game.Run(1);
            Assert.Equal(before, Seen());
        }

        // One line of text sums up the state, so a failure shows at once which part differs.
        string Seen() =>
            $"{RecordData.lData.guideLevel}: {RoundState.Current.Board.Cast<int>().Count(static cell => cell != 0)} tiles, {game.Pieces.Count} pieces, {game.Stage.GetAll<GuideManager>().Count} guides, " +
            $"{game.Stage.GetAll<JourneyCollection>().Count} counters, {game.Find("guide-hand").ActiveInTree}, {PopupManger.Instance.GetShowLayerCount()}";
    }

    [Fact]
    public void They_can_end_without_a_word()
    {
        game.Run(1);
        GameScene.Instance.Guidance!.Get<Guidance>()!.HideGuidance();
        game.Run(3);
        // Level 100 marks the end of the lessons, and a full tray shows that a usual round has
        // begun.
        Assert.Equal((100, 1, 3), (RecordData.lData.guideLevel, RecordData.lData.gameState, game.Pieces.Count));
        Assert.DoesNotContain(game.Reports, static name => name.Contains("GuidnceCourse") || name.Contains("finish_tutorial"));
    }
}
