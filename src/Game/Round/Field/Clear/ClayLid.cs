using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>What happens to the lid of a covered cell.</summary>
internal static class ClayLid
{
    public static void Break(Block cell, SceneObject lid)
    {
        lid.Active = false;
        cell.ShowDownSprite();
        AudioManager.Instance.PlayCrackAudio();
        Burst.Show(AssetManager.Instance.getVudeUnLockPrefab(), cell.Owner);
    }
}
