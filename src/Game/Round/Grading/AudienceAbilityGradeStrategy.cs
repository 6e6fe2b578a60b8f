using System.Text.Json.Nodes;
using HotFixTag;
using Manager.AudiecneAbilityGradeStrategy;

namespace Patio.Game;

/// <summary>
/// Grades a new player once in his life, by his first classic round, so that remote settings can suit his skill. How much each
/// thing counts is a setting itself.
/// </summary>
public sealed class AudienceAbilityGradeStrategy
{
    private const string BuiltInFactors =
        """
        {"factor_list":[
          {"factor":"first_3_block_choice","step_count":3,"weight":30,"grade_range":[0,5,10,20,50],"grade_score":[5,4,2,1,0]},
          {"factor":"first_eliminate_count","step_count":20,"weight":70,"grade_range":[1,3,5,8,15],"grade_score":[1,2,3,4,5]},
          {"factor":"first_round_score","weight":0,"grade_range":[700,5000,15000,999999],"grade_score":[1,2,3,5]}]}
        """;

    private const string BuiltInGrades = """{"grade":[1,2,3,4,5],"grade_score_range":[1.5,2.5,3.5,4.5,5]}""";

    private readonly RoundState round;
    private readonly Func<IReadOnlyList<Shape>> tray;
    private readonly List<AudienceAbilityBaseData> _list = [];
    private readonly List<int> _grad = [];
    private readonly List<float> _grade_score_range = [];

    /// <summary>He has begun another round: what is known by now must do.</summary>
    private bool _replayGameTag;

    /// <param name="tray">The shapes that lie in the tray.</param>
    public AudienceAbilityGradeStrategy(RoundState round, Func<IReadOnlyList<Shape>> tray)
    {
        (this.round, this.tray) = (round, tray);
        if (round.Low.AudienceAbilityTimeVersion) return;
        _list = Read("ability_factor", BuiltInFactors, plan => (plan?["factor_list"]?.AsArray() ?? []).Select(Create).OfType<AudienceAbilityBaseData>().ToList());
        (_grad, _grade_score_range) = Read("ability_grade", BuiltInGrades, static plan =>
            (LitJsonTool.GetIntArrayValue(plan, "grade"), LitJsonTool.GetFloatArrayValue(plan, "grade_score_range")));
    }

    private bool IsOver => round.Low.AudienceAbilityTimeVersion || !round.High.isInNormalGame || round.IsTutorial;

    /// <summary>A new tray lies there.</summary>
    public void CreateBlockGroupEnd()
    {
        if (IsOver) return;
        foreach (var choice in _list.OfType<FirstBlockChoice>())
        {
            choice.SetTarget(tray());
            choice.SetFinish();
        }

        SetCustomAudience();
    }

    /// <summary>A piece was placed, and its lines are gone.</summary>
    public void PutBlockGroup()
    {
        if (IsOver) return;
        foreach (var clears in _list.OfType<FirstEliminateCount>()) clears.SetFinish();
        SetCustomAudience();
    }

    public void ReplayGameEvent()
    {
        if (IsOver || round.High.bestScore == 0) return;
        _replayGameTag = true;
        SetCustomAudience();
    }

    /// <summary>The first bound that a value doesn't exceed, the last one if it exceeds them all.</summary>
    internal static int Rung<T>(List<T> bounds, T value) where T : IComparable<T>
    {
        var rung = 0;
        while (rung < bounds.Count - 1 && value.CompareTo(bounds[rung]) > 0) rung++;
        return rung;
    }

    /// <summary>Grades him as soon as everything that counts is known.</summary>
    private void SetCustomAudience()
    {
        if (_grad.Count == 0 || _grad.Count != _grade_score_range.Count) return;
        if (!_replayGameTag && !_list.TrueForAll(static factor => factor.Finish)) return;
        var sum = _list.Sum(static factor => factor.GetScore());
        PlatformBridge.SetCustomUserProperty("audience_ability_grade_new_user", _grad[Rung(_grade_score_range, sum)]);
        round.Low.AudienceAbilityTimeVersion = true;
        DataStorage.setLdata();
    }

    private static T Read<T>(string key, string builtIn, Func<JsonNode?, T> read) => RemoteText.Read(
        nameof(AudienceAbilityGradeStrategy), PlatformBridge.GetStringToTestNow(GameConfig.AUDIENCE_ABILITY_GRADE_STRATEGY, key, builtIn), builtIn, read);

    /// <summary>Settings may name things that nobody measures. They don't count.</summary>
    private AudienceAbilityBaseData? Create(JsonNode? factor) => LitJsonTool.GetStringValue(factor, "factor") switch
    {
        "first_3_block_choice" => new FirstBlockChoice(round, factor),
        "first_eliminate_count" => new FirstEliminateCount(round, factor),
        _ => null,
    };
}
