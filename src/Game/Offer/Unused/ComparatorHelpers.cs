using System.Globalization;

namespace GameStrategyModule;

/// <summary>Whether a fact of the tray is still below a share of a number.</summary>
public static class FloatComparatorHelper
{
    public static bool IsSmall(float value, float limit, float multiple) => value < limit * multiple;
}

/// <summary>Whether a fact of the tray is still below a share of what is written as a target is: a number, or the word for one that changes.</summary>
public static class SpecialValueComparatorHelper
{
    public static bool IsSmall(float value, string limit, ConditionData data, float multiple)
    {
        var special = float.TryParse(limit, CultureInfo.InvariantCulture, out var number) ? new SpecialValue(number) : new(0, limit);
        return FloatComparatorHelper.IsSmall(value, special.Of(data), multiple);
    }
}
