/*
 * Writes two labels after each PlacedBlockGroup event, from the current step of the difficulty
 * script that applies. A classic round is tested first, and Journey only if that test fails.
 * Enabling the component writes nothing, so the labels keep their text until the next event.
 */
using BlockGroupDifficult.ScriptDifficulty;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>What scripts think after each move, where they choose the pieces: the module that is on, and how far the round has come.</summary>
public sealed class ScriptDifficultDebugInfo : Component
{
    [FromDrawing] private Label ProgressText = null!;
    [FromDrawing] private Label ModuleText = null!;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    protected override void OnEnabled() => this.Listen(EventId.PlacedBlockGroup, PutBlock);

    private void PutBlock()
    {
        if (GameConfig.ScriptDifficulty && High.isInNormalGame)
        {
            // The pattern also tests for null: without a current step nothing is written, and the
            // text of an earlier one stays.
            if (ScriptDifficultyManager.Instance.CurrentStepData is { Strategy: var classic })
                Show(FormattableString.Invariant($"ts_progress: {High.oldScore / classic.Plan.Target:F2}"), classic.Module);
        }
        else if (GameConfig.JourneyScriptDifficulty && GameScene.Instance.IsJourney)
        {
            if (JourneyScriptDifficultyManager.Instance.CurrentStepData is { Strategy: var level })
                Show(FormattableString.Invariant($"range_progress: {JourneyManager.Instance.GetFuuuProgress(High.journeyFuuuTarget):F2}"), level.Module);
        }
    }

    private void Show(string progress, string module) => (ProgressText.Text, ModuleText.Text) = (progress, "module: " + module);
}
