namespace Patio.Game;

/// <summary>Proposes the large square again and again, after one tray or after ten, and other shapes by weight in between.</summary>
public sealed class DynamicRandomBlockID(RecordData.HighFrequencyData high, Random random) : IBaseModel
{
    private const int square = ShapeTable.LargeSquare - 1;
    private const int mostInARow = 5;

    /// <summary>How likely it comes again in the very next tray, after 2 to 4, 5 to 7 or 8 to 10.</summary>
    private static readonly float[] blockityValue = [0.42f, 0.4f, 0.15f, 0.3f];

    /// <summary>How often each shape before it is in a hundred, about.</summary>
    private static readonly int[] weights = [60, 58, 58, 56, 56, 56, 55, 52, 52, 52, 52, 51, 50, 50, 49, 49, 46, 46];

    /// <summary>The call of the tray that gets it.</summary>
    private int randomIndex = -1;
    private int continueShowNiewCount;

    public void SetStepData() { }

    public int GetBlockGroupDataId(int index)
    {
        var tray = high.placedBlock.Count / 3;
        if (!high.firstShowNineGroup)
        {
            (high.currGroupshowNine, high.firstShowNineGroup) = (random.Next(4), true);
            randomIndex = random.Next(-1, 2);
        }

        if (high.currGroupshowNine < tray)
        {
            high.currGroupshowNine += NextGap();
            randomIndex = random.Next(-1, 2);
        }

        return (tray == high.currGroupshowNine && index == randomIndex ? square : Draw(weights, random.Next(weights.Sum()))) + 1;
    }

    private static int Draw(int[] weights, int value) => Array.FindIndex(weights, weight => (value -= weight) < 0);

    private int NextGap()
    {
        float[] chances = continueShowNiewCount > mostInARow ? [0, .. blockityValue[1..]] : blockityValue;
        var value = random.NextSingle() * chances.Sum();
        var kind = Array.FindIndex(chances, chance => (value -= chance) < 0);
        if (kind == 0)
        {
            continueShowNiewCount++;
            return 1;
        }

        continueShowNiewCount = 0;
        return kind switch { 1 => random.Next(2, 5), 2 => random.Next(5, 8), _ => random.Next(8, 11) };
    }
}
