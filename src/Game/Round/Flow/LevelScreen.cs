namespace Patio.Game;

/// <summary>A level on the screen: a prepared board and a goal. Whoever leaves it finds it as it was.</summary>
public abstract class LevelScreen(GameScene scene) : ModeScreen
{
    protected GameScene Scene => scene;

    protected static RecordData.HighFrequencyData High => RecordData.hData;

    public override void TakeUp(int model)
    {
        if (IsNew) Prepare();
    }

    public override void Begin()
    {
        // Who counts rounds counts these levels, too. Bonus levels are none: they begin anew each time.
        if (Rules.Kind != PlayMode.Bonus) EventDataManger.Instance.startGameScene();
        scene.readRecord();
    }

    public override void Renew(bool isPlayAnimation)
    {
        // What was still to come belonged to the try that ends here.
        RoundState.Current.Enter(Rules);
        RoundRules.Current.Streak.ChangeModel();
        scene.ClearGameSceneBlock();
        Prepare();
        scene.readRecord();
    }

    /// <summary>The level wasn't begun, or it has ended: there is nothing to go on with.</summary>
    protected abstract bool IsNew { get; }

    /// <summary>Writes the level's beginning into its record.</summary>
    protected abstract void Prepare();
}
