using Patio.Engine;

namespace Patio.Game;

public static class CommonUtil
{
    /// <summary>The object at a path below another, or the component of that kind on it; none when there is none.</summary>
    public static T? FindObject<T>(SceneObject transform, string? path) where T : class
    {
        if (string.IsNullOrEmpty(path) || transform.FindPath(path) is not { } found) return null;
        return found as T ?? found.Get<T>();
    }
}
