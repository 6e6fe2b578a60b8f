using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

public static partial class Tool
{
    /// <inheritdoc cref="SceneObject.Find"/>
    public static SceneObject? FindChild(SceneObject parent, string name) => parent.Find(name);

    /// <summary>Where B's origin lies in A's own space.</summary>
    public static Vector2 TransformBToTransformALocalPosition(SceneObject a, SceneObject b) => a.PlaceOf(b);

    /// <summary>Moves an object under another; its own position, turn and scale stay, so it may be elsewhere on the screen.</summary>
    public static void AsyncChildAddParent(SceneObject child, SceneObject parent) => child.AttachTo(parent);

    public static class DeepCopyHelper
    {
        /// <summary>A record like this one that shares nothing with it: lists, maps and boards are copied, too.</summary>
        public static T? DeepCopy<T>(T? record) where T : class, new() => record is null ? null : RecordJson.Read<T>(RecordJson.Write(record));
    }
}
