using BlockGroupDifficult;
using BlockGroupDifficult.ScriptDifficulty;
using HotFixTag;
using HotFixTag.BaseDifficult;

namespace Patio.Game;

/// <summary>
/// Chooses a tray that nobody sees. Whoever does it first in a program waits for the compiler, several frames long: better
/// another thread while the start screen is up. It touches nothing that belongs to the player.
/// </summary>
public static class PracticeTray
{
    private const string plan =
        """
        {"combo_chance":[{"rate":1,"step":[0,9]}],"fit_block_2":[{"rate":1,"step":[0,9]}],"unavailable_random":[{"rate":1,"step":[0,9],"grey_block":1}],
        "blank_percent":[{"type":"multi_clear","percent":[0,100],"array":[{"rate":1,"step":[0,9],"multi_clear":2}]}]}
        """;

    public static void Deal()
    {
        var shapes = ShapeTable.Current;
        RoundState round = new(new() { isInNormalGame = true }, new(), TimeProvider.System);
        for (var x = 0; x < 9; x++) round.Board[x, 0] = 1;

        Random random = new();
        var weights = RandomDifficultData.Read(LitJsonTool.ToObject("""{"startId":0,"endingId":-1,"blockId_4":1,"blockId_5":1,"blockId_16":1}"""), shapes.Count);
        RandomDifficult model = new([weights], round, shapes, random);
        string[] order = ["combo_chance", "unavailable_random", "blank_percent", "fit2_block"];
        TrayOffer offer = new(round, shapes, random)
        {
            Model = model,
            Plan = new InterferenceData(LitJsonTool.ToObject(plan), new(round, static () => 0), () => order),
            AllowedIds = model.GetRandomDifficultAllBlocks,
        };
        offer.SetStepData();
        for (var call = -1; call <= 1; call++) offer.GetBlockGroupID(call);
        foreach (var name in new[] { "add_edge", "fit_to_clear_3" })
            WeaponManager.GetWeaponWithIds(name).OfferBlocks(round, shapes, new([(4, 1), (5, 1), (16, 1)]), random);
    }
}
