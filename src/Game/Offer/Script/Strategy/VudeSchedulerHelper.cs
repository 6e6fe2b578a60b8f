using System.Text.Json.Nodes;
using Patio.Game;

namespace GameStrategyModule;

/// <summary>
/// Gives each classic round its script and target score. Rules take turns from round to round, unless a special one takes the
/// round over. Whose turn it is outlives the program.
/// </summary>
public sealed class VudeSchedulerHelper(IReadOnlyList<SchedulerRule> schedulerRules, IReadOnlyList<SpecialSchedulerRule> specialSchedulerRules) : IScheduler
{
    private const string CurRuleIndexKey = "DefaultSchedulerHelper.CurRuleIndexKey";
    private const string CurPlanRoundKey = "DefaultSchedulerHelper.CurPlanRoundKey";
    private const string SpecialSchedulerRuleKey = "DefaultSchedulerHelper.SpecialSchedulerRuleKey";
    private const string SchedulerRuleRoundID = "DefaultSchedulerHelper.SchedulerRuleRoundID";

    private int curSchedulerRuleIndex = PlayerPrefsHelper.GetData(CurRuleIndexKey, -1);
    private int specialSchedulerRuleIndex = PlayerPrefsHelper.GetData(SpecialSchedulerRuleKey, 0);
    private int curRoundId = PlayerPrefsHelper.GetData(SchedulerRuleRoundID, -1);
    private (int RoundId, RoundPlanSetting Setting) cache = PlayerPrefsHelper.GetData(CurPlanRoundKey, Save(-1, new("", 0)), Load);

    public RoundPlanSetting GetRoundPlanSetting(ConditionData data, RecordData.HighFrequencyData record)
    {
        // The day may have begun in the middle of a round.
        if (record.CurrentRound == 0 && record.DailyRoundPreGameCount != record.sumCount && FindSpecial(record, onlyDaily: true) is { } daily) return Begin(TakeSpecial(daily), data);
        if (curRoundId == data.RoundId) return cache.RoundId == data.RoundId ? cache.Setting : Begin(GetSchedulerRule(next: false), data);
        return Begin(FindSpecial(record, onlyDaily: false) is { } special ? TakeSpecial(special) : GetSchedulerRule(next: true), data);
    }

    private static JsonObject Save(int round, RoundPlanSetting setting) => new()
    {
        ["RoundId"] = round,
        ["SelectPlanName"] = setting.SelectPlanName,
        ["Ts"] = setting.Target,
        ["SpecialPlaneCondition"] = setting.SpecialPlaneCondition is null ? null : new JsonObject { ["Multiple"] = setting.Multiple },
    };

    /// <summary>The special condition itself isn't saved: a round that is taken up again goes on without it.</summary>
    private static (int, RoundPlanSetting) Load(JsonNode saved) =>
        (saved["RoundId"]!.GetValue<int>(), new(saved["SelectPlanName"]!.GetValue<string>(), saved["Ts"]!.GetValue<float>()));

    /// <summary>Asking uses a rule up, so nobody behind the one that is found may be asked.</summary>
    private SpecialSchedulerRule? FindSpecial(RecordData.HighFrequencyData record, bool onlyDaily) =>
        specialSchedulerRules.FirstOrDefault(special => (!onlyDaily || special.Conditions is daily_round) && special.Conditions.IsMatch(record));

    /// <summary>All lists share one turn, which moves on first: of a list of two, the second comes first.</summary>
    private SchedulerRule TakeSpecial(SpecialSchedulerRule special)
    {
        if (++specialSchedulerRuleIndex >= special.Rules.Count) specialSchedulerRuleIndex = 0;
        PlayerPrefsHelper.SaveData(SpecialSchedulerRuleKey, specialSchedulerRuleIndex);
        return special.Rules[specialSchedulerRuleIndex];
    }

    private SchedulerRule? GetSchedulerRule(bool next)
    {
        if (schedulerRules.Count == 0) return null;
        if (next) curSchedulerRuleIndex++;
        if (curSchedulerRuleIndex < 0 || curSchedulerRuleIndex >= schedulerRules.Count) curSchedulerRuleIndex = 0;
        PlayerPrefsHelper.SaveData(CurRuleIndexKey, curSchedulerRuleIndex);
        return schedulerRules[curSchedulerRuleIndex];
    }

    private RoundPlanSetting Begin(SchedulerRule? rule, ConditionData data)
    {
        curRoundId = data.RoundId;
        cache = (data.RoundId, rule is null ? new("", 0) : SchedulerRuleToPlanSetting(rule, data));
        PlayerPrefsHelper.SaveData(SchedulerRuleRoundID, curRoundId);
        PlayerPrefsHelper.SaveData(CurPlanRoundKey, Save(cache.RoundId, cache.Setting));
        StrategyLog.Info($"局间策略：本局选择的剧本为：{cache.Setting.SelectPlanName}");
        return cache.Setting;
    }

    private RoundPlanSetting SchedulerRuleToPlanSetting(SchedulerRule rule, ConditionData data)
    {
        var (score, share) = (rule.Ts.Of(data), 1 - rule.FuuTarget / 10);

        // A rule without a condition leaves that of the round before in force.
        return rule.SpecialPurpose is null
            ? cache.Setting with { SelectPlanName = rule.ScriptName, Target = score * share }
            : new(rule.ScriptName, score) { SpecialPlaneCondition = rule.SpecialPurpose, Multiple = share };
    }
}
