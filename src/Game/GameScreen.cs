using Patio.Engine;
using ResourceTools;

namespace Patio.Game;

/// <summary>Puts the game screen together from the parts that the folders bring.</summary>
internal static class GameScreen
{
    /// <summary>Without these a round can't begin, go on or end. Others have no name in the tables, or can be missed.</summary>
    private static readonly string[] drawings = ["game-screen", "piece", "bits", "game-over"];

    /// <summary>Begins to read these drawings on other threads.</summary>
    public static void Prepare() => Array.ForEach(drawings, static drawing => Assets.Prepare(drawing));

    /// <summary>
    /// Fails if anything is missing or damaged without which a round can't begin, go on or end. The start screen tells the
    /// player, where the game screen would only stay empty.
    /// </summary>
    public static void Check()
    {
        foreach (var drawing in drawings) Drawings.Load(drawing);
        _ = ShapeTable.Current;
        _ = BlockManager.Instance;
        ScreenParts.Check(GameConfig.UsualModel);
    }

    public static void Build(SceneObject scene)
    {
        DailyChallengeManager.Instance.CheckDailyChallengeIsOpen();
        new SceneObject("rehearsal", scene).Add<Rehearsal>();
        Drawings.Load("game-screen").Copy(scene);
        scene.Add<SaveNotice>();
        scene.Add<PackageReminder>();
        scene.Add<PaidTurns>();
        if (NativeCall.Instance is { } native) native.AskForConsent = static () => PopupManger.Instance.ShowUnasked(DudoZuza.GDPR);

        // They listen from now on, and a new day is news for both.
        _ = HotFixTag.VibratorManager.Instance;
        _ = Plugins.RevenueManager.Instance;
        EventManager.Instance.CheckNewDay();
        if (DownloadedContent.IsOnTrial && scene.GetAll<GameScene>().Any()) scene.Stage.Game.After(0, DownloadedContent.Accept);
    }
}
