using System.Text.Json.Nodes;
using Patio.Game;

namespace GameStrategyModule;

/// <summary>
/// Gives each classic round its script and target score. Rules take turns from round to round, unless a special one takes the
/// round over. Whose turn it is outlives the program, and each board has its own.
/// </summary>
public sealed partial class VudeSchedulerHelper(IReadOnlyList<SchedulerRule> schedulerRules, IReadOnlyList<SpecialSchedulerRule> specialSchedulerRules) : IScheduler
{
    private const string CurRuleIndexKey = "DefaultSchedulerHelper.CurRuleIndexKey";
    private const string CurPlanRoundKey = "DefaultSchedulerHelper.CurPlanRoundKey";
    private const string SpecialSchedulerRuleKey = "DefaultSchedulerHelper.SpecialSchedulerRuleKey";
    private const string SchedulerRuleRoundID = "DefaultSchedulerHelper.SchedulerRuleRoundID";

    private readonly Dictionary<int, Turn> turns = [];

    private Turn Now => turns.TryGetValue(RecordData.Board, out var turn) ? turn : turns[RecordData.Board] = new();

    public RoundPlanSetting GetRoundPlanSetting(ConditionData data, RecordData.HighFrequencyData record)
    {
        // The day may have begun in the middle of a round.
        if (record.CurrentRound == 0 && record.DailyRoundPreGameCount != record.sumCount && FindSpecial(record, onlyDaily: true) is { } daily) return Begin(TakeSpecial(daily), data);
        if (Now.RoundId == data.RoundId) return Now.Plan.RoundId == data.RoundId ? Now.Plan.Setting : Begin(GetSchedulerRule(next: false), data);
        return Begin(FindSpecial(record, onlyDaily: false) is { } special ? TakeSpecial(special) : GetSchedulerRule(next: true), data);
    }

    private static void Save(string key, JsonNode value) => PlayerPrefsHelper.SaveData(RecordData.KeyOfBoard(key), value);

    private static JsonObject Write(int round, RoundPlanSetting setting) => new()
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
        Now.SpecialRule++;
        if (Now.SpecialRule < 0 || Now.SpecialRule >= special.Rules.Count) Now.SpecialRule = 0;
        Save(SpecialSchedulerRuleKey, Now.SpecialRule);
        StrategyLog.Info($"局间策略：本局选择的特殊剧本为：{special.Rules[Now.SpecialRule].ScriptName}");
        return special.Rules[Now.SpecialRule];
    }

    private SchedulerRule? GetSchedulerRule(bool next)
    {
        if (schedulerRules.Count == 0) return null;
        if (next) Now.Rule++;
        if (Now.Rule < 0 || Now.Rule >= schedulerRules.Count) Now.Rule = 0;
        Save(CurRuleIndexKey, Now.Rule);
        StrategyLog.Info($"局间策略：本局选择的剧本为：{schedulerRules[Now.Rule].ScriptName}");
        return schedulerRules[Now.Rule];
    }

    private RoundPlanSetting Begin(SchedulerRule? rule, ConditionData data)
    {
        var setting = rule is null ? new("", 0) : SchedulerRuleToPlanSetting(rule, data);
        (Now.RoundId, Now.Plan) = (data.RoundId, (data.RoundId, setting));
        Save(SchedulerRuleRoundID, data.RoundId);
        Save(CurPlanRoundKey, Write(data.RoundId, setting));
        return setting;
    }

    private RoundPlanSetting SchedulerRuleToPlanSetting(SchedulerRule rule, ConditionData data)
    {
        var (score, share) = (rule.Ts.Of(data), 1 - rule.FuuTarget / 10);

        // A rule without a condition leaves that of the round before in force. A target without end couldn't be saved.
        return rule.SpecialPurpose is null
            ? Now.Plan.Setting with { SelectPlanName = rule.ScriptName, Target = Math.Clamp(score * share, float.MinValue, float.MaxValue) }
            : new(rule.ScriptName, score) { SpecialPlaneCondition = rule.SpecialPurpose, Multiple = share };
    }

    /// <summary>As it was saved for the board that is played.</summary>
    private sealed class Turn
    {
        public int Rule = PlayerPrefsHelper.GetData(RecordData.KeyOfBoard(CurRuleIndexKey), -1);
        public int SpecialRule = PlayerPrefsHelper.GetData(RecordData.KeyOfBoard(SpecialSchedulerRuleKey), 0);
        public int RoundId = PlayerPrefsHelper.GetData(RecordData.KeyOfBoard(SchedulerRuleRoundID), -1);
        public (int RoundId, RoundPlanSetting Setting) Plan = PlayerPrefsHelper.GetData(RecordData.KeyOfBoard(CurPlanRoundKey), Write(-1, new("", 0)), Load);
    }
}
