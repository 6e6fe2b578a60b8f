using HotFixTag.Bonus;

namespace Patio.Game.Tests;

/// <summary>Levels that no shipped setting offers, but one may.</summary>
public sealed class SpecialLevelTests
{
    [Theory]
    [InlineData(1, GameConfig.EndModel)]
    [InlineData(2, GameConfig.EndingModel)]
    public void A_round_with_enough_points_offers_one_which_can_be_lost_and_won(int kind, int model)
    {
        using PlayedGame game = new($$"""{"settings": {"Application.Bonus.Switch": "{{kind}}"} }""", seed: 3);
        game.Lay([1, 16, 7], string.Concat(Enumerable.Repeat("..........\n", 7)) + string.Join('\n', Enumerable.Repeat(".#########", 3)));
        game.Run(2);
        RecordData.hData.nextEndLevelScore = 81;
        game.Place(0, 0, 0);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PopupLevelGame) is not null);
        game.Run(1);
        game.Click("play-button");
        game.Run(4);
        Assert.Equal((model, PlayMode.Bonus), (GameConfig.GameModel, GameScene.Instance.Mode));

        // The first piece in a corner, and nothing works any more.
        while (RoundRules.Current.Tray.Pieces.FirstOrDefault(RoundRules.Current.Tray.Fits) is { } piece) Place(game, piece, Fits.Places(RoundState.Current.Board, piece.Shape).First());
        game.Run(4);
        game.Click("retry-button");
        game.Run(2);

        foreach (var stage in SpecialStage.Load(model)[0])
        {
            foreach (var spot in new LevelData { answer = stage.answer }.Solution) Place(game, RoundRules.Current.Tray.Pieces.Single(piece => piece.Shape == spot.Shape), (spot.X, spot.Y));
            game.Run(2);
        }

        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.SpecialLevelGameReward) is not null);
        Assert.Equal(1, RecordData.lData.completeBonusLevel);
        game.Run(1);
        game.Click(game.Find("jar-left").Find("closed")!.WorldPosition);
        game.Run(2);
        game.Click("done-button");
        game.Run(4);
        Assert.Equal((PlayMode.Classic, 3), (GameScene.Instance.Mode, RecordData.hData.rotateBlockGroupCount));
    }

    private static void Place(PlayedGame game, TrayPiece piece, (int X, int Y) place)
    {
        var move = piece.At(place.X, place.Y);
        Assert.True(RoundRules.Current.Moves.Accept(move));
        RoundRules.Current.Moves.Resolve(move, () => RoundRules.Current.Tray.Remove(piece));
        game.Run(0.2);
    }
}
