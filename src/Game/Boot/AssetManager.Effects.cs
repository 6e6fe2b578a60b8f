using Patio.Engine;
using ZaroRivi.BestScore;

namespace Patio.Game;

// What shows when lines clear and points come in.
public sealed partial class AssetManager
{
    /// <summary>Something for each cell that a line loses, after the way in which lines clear.</summary>
    public SceneObject GetDestroyEffect()
    {
        var type = BlockDestroyType();
        var template = Template(type switch
        {
            2 => "lightDestroyBlock",
            3 or 4 => "lightDestroyBlock1",
            5 => "lightDestroyBlock2",
            6 => "rotateAndScale",
            7 => "fadeAndScale",
            8 => "rotateLightDestroy",
            9 => "upLightDestroy",
            10 or 11 => "lightDestroyBlockSlow",
            _ => NormalDestroyEffect(),
        });
        if (ObjectPool.getObj(template.Name) is { } idle) return idle;
        var effect = template.Copy();
        if (type is 6 or 7) effect.Size = new(GameConfig.blockLength, GameConfig.blockImageHeight);
        return effect;
    }

    /// <summary>A beam that runs along a row or a column before it clears.</summary>
    public SceneObject GetBlockDestroyLight(bool isRow)
    {
        var light = Pooled(Template(isRow ? "blockDestroyLight" : "blockDestroyLight1"));

        // In these ways the cells of a line leave more slowly.
        light.Get<ClipPlayer>()!.Speed = BlockDestroyType() is 5 or 10 ? 0.5f : 1;
        return light;
    }

    /// <summary>Spreads over a full box of the board of nine.</summary>
    public SceneObject GetBoxLight() => Pooled(Template("boxDestroyLight"));

    /// <summary>The ring that runs over the bed when several lines clear at once.</summary>
    public SceneObject GetWave() => Pooled(Template("wave"));

    /// <summary>A word over the bed: 10 for a combo, 20 for a streak, 30 for a new best score.</summary>
    public SceneObject getPraiseWord(int type)
    {
        var isOld = BestScoreTopicData.GetComboScoreEffectModeIsOld();
        return Pooled(type switch
        {
            30 => isOld ? BestScoreEffectOld : newBest,
            20 => isOld ? StreakEffectOld : StreakEffect,
            _ => isOld ? ComboEffectOld : ComboEffect,
        });
    }

    /// <summary>The points of a clear.</summary>
    public SceneObject GetPoints() => Pooled(BestScoreTopicData.GetComboScoreEffectModeIsOld() ? addScorePrefab : brightScorePrefab);

    /// <summary>Each skin of the cells breaks in its own way.</summary>
    private static string NormalDestroyEffect() => "normalDestroyEffect" + GameConfig.BlockName switch
    {
        "Block_2" => "/1",
        "Block_3" => "/2",
        "Block_4" => "/3",
        _ => "/0",
    };
}
