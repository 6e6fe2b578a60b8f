namespace Patio.Game;

public interface ISingleton
{
    /// <summary>Called once on a new instance, before anybody else sees it.</summary>
    void OnSingletonInit();
}
