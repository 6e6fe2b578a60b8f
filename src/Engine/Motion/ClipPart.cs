using System.Numerics;

namespace Patio.Engine;

/// <summary>One value of one object that clips change, and how it is without them.</summary>
internal sealed class ClipPart(SceneObject target, ClipValue value)
{
    private Vector2 drawn;
    private string? drawnPicture;
    private bool isAsDrawn = true;

    public SceneObject Target => target;

    public ClipValue Value => value;

    public void Show(Vector2 amount, string? picture)
    {
        // Between two movements the game may have put the object somewhere else, and that is its pose from now on.
        if (isAsDrawn) Read();
        isAsDrawn = picture is null && amount == Neutral;
        Write(amount, picture ?? drawnPicture);
    }

    public void Restore()
    {
        if (!isAsDrawn) Show(Neutral, null);
    }

    /// <summary>Gives a copy of the target the drawn pose.</summary>
    public void RestoreOn(SceneObject copy) =>
        new ClipPart(copy, value) { drawn = drawn, drawnPicture = drawnPicture, isAsDrawn = isAsDrawn }.Restore();

    private Vector2 Neutral => value is ClipValue.Scale ? Vector2.One : value is ClipValue.Alpha ? Vector2.UnitX : Vector2.Zero;

    private void Read()
    {
        drawn = value switch
        {
            ClipValue.Position => target.Position,
            ClipValue.Rotation => new(target.Rotation, 0),
            ClipValue.Scale => target.Scale,
            ClipValue.Alpha => new(target.GetOrAdd<Group>().Alpha, 0),
            _ => default,
        };
        if (value == ClipValue.Picture) drawnPicture = target.ChildList.Find(static child => child.Active)?.Name;
    }

    private void Write(Vector2 amount, string? picture)
    {
        switch (value)
        {
            case ClipValue.Position:
                target.Position = drawn + amount;
                break;
            case ClipValue.Rotation:
                target.Rotation = drawn.X + amount.X;
                break;
            case ClipValue.Scale:
                target.Scale = drawn * amount;
                break;
            case ClipValue.Alpha:
                target.GetOrAdd<Group>().Alpha = drawn.X * amount.X;
                break;
            case ClipValue.Picture:
                for (var i = 0; i < target.ChildList.Count; i++) target.ChildList[i].Active = target.ChildList[i].Name == picture;
                break;
        }
    }
}
