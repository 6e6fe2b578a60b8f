using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The very first scene. It shows the start screen before anything is read, then begins with what runs for as long as
/// the game does, and lets the scene "loading" do the rest.
/// </summary>
public sealed partial class Loading : Component
{
    protected override void OnStarted()
    {
        var bridge = new SceneObject("PlatformBridge");
        bridge.Add<NativeCall>();
        bridge.Add<Saver>();
        _ = StatisticsDatas.StatisticsDatas.Instance;
        _ = EventManager.Instance;
        Owner.Stage.Scenes.Load("loading", beside: true);
    }
}
