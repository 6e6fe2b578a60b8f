using System.Text.Json;
using HotFixTag;
using HotFixTag.BaseDifficult;

namespace Patio.Game.Tests;

internal static class Offers
{
    /// <summary>A player whose rounds are designed by these variations, each given as JSON text.</summary>
    public static Player Player(params IEnumerable<(string Variation, string Json)> design) => new(JsonSerializer.Serialize(new
    {
        topics = new Dictionary<string, object>
        {
            [GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID] = design.ToDictionary(part => part.Variation, part => part.Json),
        },
    }));

    /// <summary>A player whose every round has this base model and this plan.</summary>
    public static Player Player(string levelbasemode, string controlplan = "{}", params IEnumerable<(string, string)> more) =>
        Player([("level_round", $$"""{"configs":[{"name":"all","levelContent":{"levelbasemode":{{levelbasemode}},"controlplan":{{controlplan}} } }]}"""), .. more]);

    /// <summary>Three places in the shape table.</summary>
    public static int[] Deal(IPieceOffer offer)
    {
        offer.SetStepData();
        return [offer.GetBlockGroupID(-1), offer.GetBlockGroupID(0), offer.GetBlockGroupID(1)];
    }

    /// <summary>Leaves two free cells in each line, none beside another, not even across a corner: nothing fits but a single cell.</summary>
    public static void MakeSieve(int[,] board)
    {
        for (var x = 0; x < 10; x++)
        {
            for (var y = 0; y < 10; y++) board[x, y] = (x + 2 * y) % 5 == 0 ? 0 : 1;
        }
    }
}
