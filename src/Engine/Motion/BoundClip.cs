using System.Numerics;
using System.Reflection;

namespace Patio.Engine;

/// <summary>A clip that knows the objects it moves and the methods it calls.</summary>
internal sealed class BoundClip
{
    private readonly (ClipTrack Track, ClipPart Part)[] tracks;
    private readonly Action[] calls;

    /// <param name="clip">What to play.</param>
    /// <param name="owner">The object below which its targets are found.</param>
    /// <param name="parts">What the owner's clips change; they share it, so that one can put back what another has left.</param>
    public BoundClip(Clip clip, SceneObject owner, List<ClipPart> parts)
    {
        Clip = clip;
        tracks = Array.ConvertAll(clip.Tracks, track => (track, PartOf(track)));
        calls = Array.ConvertAll(clip.Events, call => MethodOf(call, owner));

        ClipPart PartOf(ClipTrack track)
        {
            var target = track.Target.Length == 0 ? owner : owner.Find(track.Target) ?? throw Error(owner, $"moves \"{track.Target}\", which is not there");
            if (Array.Find(track.Keys, key => key.Picture is not null && !target.ChildList.Exists(child => child.Name == key.Picture)).Picture is { } missing)
                throw Error(owner, $"shows \"{missing}\", which \"{target.Name}\" does not have");
            var part = parts.Find(part => part.Target == target && part.Value == track.Value);
            if (part is null) parts.Add(part = new ClipPart(target, track.Value));
            return part;
        }
    }

    public Clip Clip { get; }

    public void Show(float time)
    {
        foreach (var (track, part) in tracks)
        {
            var keys = track.Keys;
            var next = 0;
            while (next < keys.Length && keys[next].Time <= time) next++;

            // A face that was smiling smiles on until the clip says what comes instead.
            if (next == 0 && track.Value == ClipValue.Picture) continue;
            var last = keys[Math.Max(0, next - 1)];
            var value = last.Value;
            if (next > 0 && next < keys.Length)
            {
                var ease = keys[next].Ease ?? Ease.Linear;
                value = Vector2.Lerp(value, keys[next].Value, ease.At((time - last.Time) / (keys[next].Time - last.Time)));
            }

            part.Show(value, last.Picture);
        }
    }

    /// <summary>For how many seconds nothing changes from that moment on: none while anything moves.</summary>
    public float StillFor(float time)
    {
        var until = Clip.Length;
        foreach (var (track, _) in tracks)
        {
            var keys = track.Keys;
            var next = 0;
            while (next < keys.Length && keys[next].Time <= time) next++;
            if (next == keys.Length) continue;
            if (next > 0 && track.Value != ClipValue.Picture && keys[next].Value != keys[next - 1].Value) return 0;
            until = Math.Min(until, keys[next].Time);
        }

        foreach (var call in Clip.Events)
        {
            if (call.Time > time) until = Math.Min(until, call.Time);
        }

        return Math.Max(0, until - time);
    }

    public bool IsDue(int call, float time) => call < calls.Length && Clip.Events[call].Time <= time;

    public Action Call(int call) => calls[call];

    /// <summary>Puts back what the next clip leaves alone.</summary>
    public void GiveWayTo(BoundClip? next)
    {
        foreach (var (_, part) in tracks)
        {
            if (next is null || !Array.Exists(next.tracks, track => track.Part == part)) part.Restore();
        }
    }

    private Action MethodOf(ClipEvent call, SceneObject owner)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var component in owner.Components)
        {
            if (component.GetType().GetMethod(call.Method, any, call.Text is null ? [] : [typeof(string)]) is not { } method) continue;
            if (call.Text is null) return method.CreateDelegate<Action>(component);
            var say = method.CreateDelegate<Action<string>>(component);
            return () => say(call.Text);
        }

        throw Error(owner, $"calls \"{call.Method}\", which no component of \"{owner.Name}\" has");
    }

    private DrawingException Error(SceneObject owner, string what) => new($"{owner.Origin}: the clip \"{Clip.Name}\" {what}");
}
