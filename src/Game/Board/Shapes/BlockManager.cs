using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>The cell kinds, and what offers want to know of the board when a tray begins.</summary>
public sealed partial class BlockManager : Singleton<BlockManager>
{
    private List<int>? canNotPlaceBlockGroupId;

    private BlockManager() { }

    /// <summary>Cell kinds by code. Plain cells have none.</summary>
    public IReadOnlyDictionary<int, BlockTypeData> BlockTypeDatas { get; } = BlockTypeData.ReadAll(Assets.Text("BlockType"));

    /// <summary>Shapes that fitted nowhere when somebody first asked in this tray.</summary>
    public List<int> CanNotPlaceBlockGroupId => canNotPlaceBlockGroupId ??= Tool.GetCanNotPlaceGroupId();

    /// <summary>By place in the table, an id less one. A place outside gives the nearest end.</summary>
    public Shape GetBlockData(int index) => ShapeTable.Current.At(index);

    /// <summary>To be called when a new tray is made.</summary>
    public void InitStepBlockGroupId() => canNotPlaceBlockGroupId = null;
}
