using HotFixTag;
using Patio.Game;
using static ZaroRivi.ImportPopup.ImportPopupConfig;

namespace ZaroRivi.ImportPopup;

/// <summary>An invitation to another mode: when it may come and how often, and how often it has come already.</summary>
public sealed class ImportPopupBaseData
{
    private readonly RecordData.LowFrequencyData player;

    /// <param name="cooling">{"unit": "round" or "session", "time": how many}, for the moment after a round.</param>
    /// <param name="moment">"account", "bestscore", "firstopen_day" or "3thstartnewround".</param>
    /// <param name="plan">"switch", "firstopen" (it may come at the start of the game, too), "newcooling" (how often on a player's first day), "dailyrate" (later on, for each start) and "lifetime".</param>
    public ImportPopupBaseData(ImportPopupType type, string cooling, string moment, string plan, RecordData.LowFrequencyData player)
    {
        (PopupType, this.player) = (type, player);
        MomentType = moment switch
        {
            "account" => MomentType.Account,
            "bestscore" => MomentType.BestScore,
            "firstopen_day" => MomentType.FirstOpenDay,
            "3thstartnewround" => MomentType.ThreeThStartNewRound,
            _ => MomentType.None,
        };
        if (MomentType == MomentType.Account && cooling.Length > 0)
        {
            var wait = LitJsonTool.ToObject(cooling);
            CoolingTime = LitJsonTool.GetIntValue(wait, "time");
            CoolingType = LitJsonTool.GetStringValue(wait, "unit") switch
            {
                "round" => CoolingType.Round,
                "session" => CoolingType.Session,
                _ => CoolingType.None,
            };
        }

        var limits = LitJsonTool.ToObject(plan);
        PopupSwitch = LitJsonTool.GetBoolValue(limits, "switch");
        Firstopne = LitJsonTool.GetBoolValue(limits, "firstopen");
        Newcooling = LitJsonTool.GetIntValue(limits, "newcooling");
        DailyRate = LitJsonTool.GetIntValue(limits, "dailyrate");
        LifeTime = LitJsonTool.GetIntValue(limits, "lifetime");
        player.ImportPopupData.TryAdd(type, new());
    }

    public ImportPopupType PopupType { get; }

    public MomentType MomentType { get; }

    public CoolingType CoolingType { get; }

    public int CoolingTime { get; }

    public bool PopupSwitch { get; }

    public bool Firstopne { get; }

    public int Newcooling { get; }

    public int DailyRate { get; }

    public int LifeTime { get; }

    private PopupData Shown => player.ImportPopupData[PopupType];

    /// <summary>Days are counted from 0.</summary>
    private bool IsFirstDay => player.loginNumberDay < 1;

    /// <param name="gameOver">A round has ended: then the wait since the last one counts, too.</param>
    public bool CanAddListData(bool gameOver) => PopupSwitch && Shown.SumPopupCount < LifeTime
        && (IsFirstDay ? Shown.NewUserPoupCount < Newcooling : Shown.DayPopupMaxCount < DailyRate)
        && !(gameOver && MomentType == MomentType.Account && Shown.CoolingTime > 0);

    /// <summary>The player sees it.</summary>
    public void AddPopupCount()
    {
        Shown.SumPopupCount++;
        Shown.DayPopupMaxCount++;
        if (IsFirstDay) Shown.NewUserPoupCount++;
        Shown.CoolingTime = CoolingTime;
    }

    /// <summary>A round has ended, or else the game was started: one less to wait.</summary>
    public void SubAccountCoolingtim(bool roundOver)
    {
        if (MomentType == MomentType.Account && CoolingType == (roundOver ? CoolingType.Round : CoolingType.Session)) Shown.CoolingTime = Math.Max(0, Shown.CoolingTime - 1);
    }

    public void ResetDailyRate() => Shown.DayPopupMaxCount = 0;
}
