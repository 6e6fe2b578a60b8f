namespace ZaroRivi;

/// <summary>A component that wants to know when its object leaves a pool and comes back.</summary>
public interface BasePool
{
    /// <summary>Taken out of a pool of <see cref="Patio.Game.ObjectPool.getPoolObj"/>.</summary>
    void OnSpawn() { }

    void OnUnspawn() { }

    /// <summary>Put back with <see cref="Patio.Game.ObjectPool.recycleObj"/>.</summary>
    void RecycleObj();
}
