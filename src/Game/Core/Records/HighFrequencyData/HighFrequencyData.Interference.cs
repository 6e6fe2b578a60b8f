namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public int combo_chance_times;
        public int fitTwo_times; // fit-two chances taken this round
        public long openAppTime; // when the app was opened, in milliseconds
        public int fitblock_times; // fit-piece chances taken this round
        public int flipped_fitblock_time; // flipped-fit chances taken this round
        public int multi_clear_times; // multi-clear chances taken this round
        public int switch_set_times; // switch-set chances taken this round
        public int unavailable_random_times; // unavailable-random chances taken this round
        public int nonfatal_grey_times; // non-fatal grey chances taken this round
        public int grey_can_put_grey2_num; // grey piece that can host two greys, count
        public int grey_can_put_grey1_num; // grey piece that can host one grey, count
        public int entropy_production_times; // entropy-production chances taken this round
        public int gray_fit_combo_time; // grey-fit-combo chances taken this round
        public string GreyFitComboList = ""; // report text of grey-fit-combo offers
        public string GreyList = ""; // report text of grey offers
        public string FitList = ""; // report text of fit offers
        public string FlippedFitList = ""; // report text of flipped-fit offers
        public string ComboChanceList = ""; // report text of combo-chance offers
        public string MultiClearList = ""; // report text of multi-clear offers
        public string SwitchSetList = ""; // report text of switch-set offers
        public string Fit2List = ""; // report text of fit-two offers
        public int chance_combo;
        public int fitblock;
        public int flipped_fit_num;
        public int fitTwoBlock;
        public int userotate_flippedfit; // flipped fits solved by rotating
        public int chance_multi_clear;
        public int chance_switch_set;
        public int gray_fit_combo_num; // grey-fit-combo offers made this round
        public int chance_unavailable_random;
        public int nonfatal_grey_block;
        public int entropyProduction;
    }
}
