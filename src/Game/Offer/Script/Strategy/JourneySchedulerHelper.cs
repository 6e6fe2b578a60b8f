using System.Text.Json.Nodes;
using Patio.Game;

namespace GameStrategyModule;

/// <summary>Gives each try at a level its script and the target by which that measures the level.</summary>
public sealed class JourneySchedulerHelper(
    IReadOnlyList<JourneySchedulerRule> schedulerRules, JourneySingleLvRules singleLvRules, IReadOnlyList<JourneySpecialRule> specialSchedulerRules) : IScheduler
{
    private const string CurPlanRoundKey = "JourneySchedulerHelper.JourneyCurPlanRoundKey";
    private const string CurSingleLvFuuuTargetCycleKey = "JourneySchedulerHelper.JourneyCurSingleLvFuuuTargetCycleKey";
    private const string SchedulerRuleRoundID = "JourneySchedulerHelper.JourneySchedulerRuleRoundID";

    private int curLevelId = PlayerPrefsHelper.GetData(SchedulerRuleRoundID, -1);
    private int curSingleLvFuuuTargetCycle = PlayerPrefsHelper.GetData(CurSingleLvFuuuTargetCycleKey, 0);
    private RoundPlanSetting setting = PlayerPrefsHelper.GetData(CurPlanRoundKey, Save(-1, new("", 0)), Load);

    /// <summary>A try was lost: the next one is measured by the next target.</summary>
    public void AddCurSingleFuuuTargetCycle() => SetCycle(curSingleLvFuuuTargetCycle + 1);

    /// <summary>Decided anew for each tray, since a second chance may change it in the middle of a level.</summary>
    public RoundPlanSetting GetRoundPlanSetting(ConditionData data, RecordData.HighFrequencyData record)
    {
        var isNew = curLevelId != data.RoundId;
        if (isNew)
        {
            SetCycle(0);
            curLevelId = data.RoundId;
            PlayerPrefsHelper.SaveData(SchedulerRuleRoundID, curLevelId);
        }

        var special = specialSchedulerRules.Where(rule => rule.IsMatch(record)).ToList();

        // The first tray of a level takes the first special rule, and what that changes is the level before.
        if (isNew && special.Count > 0)
        {
            setting = special[0].Apply(setting);
        }
        else
        {
            if (GetSchedulerRule(data.LevelCount) is { } rule) setting = SchedulerRuleToPlanSetting(rule);
            setting = special.Aggregate(setting, static (setting, rule) => rule.Apply(setting));
        }

        PlayerPrefsHelper.SaveData(CurPlanRoundKey, Save(curLevelId, setting));
        return setting;
    }

    private static JsonObject Save(int level, RoundPlanSetting setting) => new()
    {
        ["LevelId"] = level,
        ["SelectPlanName"] = setting.SelectPlanName,
        ["Fuuu"] = (int)setting.Target,
        ["SpecialPlaneCondition"] = null,
    };

    private static RoundPlanSetting Load(JsonNode saved) => new(saved["SelectPlanName"]!.GetValue<string>(), saved["Fuuu"]!.GetValue<int>());

    /// <summary>The one for maps of this length, else the last one for longer maps, else the first.</summary>
    private JourneySchedulerRule? GetSchedulerRule(int levels) =>
        schedulerRules.FirstOrDefault(rule => rule.journey_lv_number == levels)
        ?? schedulerRules.LastOrDefault(rule => rule.journey_lv_number > levels)
        ?? schedulerRules.FirstOrDefault();

    private RoundPlanSetting SchedulerRuleToPlanSetting(JourneySchedulerRule rule)
    {
        var target = rule.TargetOf(curLevelId);
        var cycle = singleLvRules.CycleOf(curLevelId, rule.journey_lv_number);
        if (cycle.Count > 0)
        {
            if (curSingleLvFuuuTargetCycle < 0 || curSingleLvFuuuTargetCycle >= cycle.Count) SetCycle(0);
            target += cycle[curSingleLvFuuuTargetCycle];
        }

        return new(rule.ScriptOf(curLevelId), target);
    }

    private void SetCycle(int position)
    {
        curSingleLvFuuuTargetCycle = position;
        PlayerPrefsHelper.SaveData(CurSingleLvFuuuTargetCycleKey, position);
    }
}
