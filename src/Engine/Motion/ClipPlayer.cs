namespace Patio.Engine;

/// <summary>
/// Plays the clips of a drawing on the objects below its own, one at a time. Parts that move independently of each
/// other, a tail and a face, have a player each.
/// </summary>
public sealed class ClipPlayer : Component
{
    private readonly Queue<Turn> line = [];
    private readonly List<ClipPart> parts = [];
    private BoundClip[]? bound;
    private BoundClip? shown;
    private Turn? current;
    private float sinceShown;
    private long picture;

    /// <summary>At the end of a clip, and after each round of one that loops.</summary>
    public event Action<string>? Ended;

    /// <summary>Set by the drawing; a copy plays the same ones.</summary>
    public ClipSet? Clips { get; set; }

    /// <summary>Played from its start whenever the object becomes active, if there is one.</summary>
    public string? Starting { get; set; }

    /// <summary>Times the authored speed. At 0 it stands still: right after <see cref="Play"/> on the first frame.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Goes by real time, whatever the speed of the game.</summary>
    public bool Unscaled { get; set; }

    /// <summary>
    /// Pictures a second, for a movement so slow that fewer than the display's look the same: each costs the drawing of the
    /// whole screen, for as long as it breathes. All that have the same rate move at once. 0 is all of them.
    /// </summary>
    public float Rate { get; set; }

    /// <summary>What is being played: none once it has ended, though its last frame stays.</summary>
    public Clip? Playing => current?.Clip.Clip;

    /// <summary>Plays a clip from its start and forgets what was in line.</summary>
    /// <param name="name">As the drawing has it.</param>
    /// <param name="loop">Whether it repeats; the drawing decides where nothing is said.</param>
    /// <param name="done">Called once, when it comes to its end for the first time.</param>
    public void Play(string name, bool? loop = null, Action? done = null)
    {
        line.Clear();
        Begin(new Turn(Find(name), loop, done));
    }

    /// <summary>Plays a clip when the last one in line has ended. One that loops finishes its round.</summary>
    public void Queue(string name, bool? loop = null, Action? done = null)
    {
        var turn = new Turn(Find(name), loop, done);
        if (current is null) Begin(turn);
        else line.Enqueue(turn);
    }

    /// <summary>Goes on from another moment of the clip. What it would have called before is left out.</summary>
    public void GoTo(float seconds)
    {
        if (current is not { } turn) return;
        turn.Time = seconds;
        while (turn.Clip.IsDue(turn.NextCall, seconds)) turn.NextCall++;
        turn.Clip.Show(seconds);
    }

    /// <summary>Stops, and puts everything back as it was drawn.</summary>
    public void Reset()
    {
        line.Clear();
        Begin(null);
    }

    protected internal override void OnCreated() => bound ??= Bind();

    protected internal override void OnEnabled()
    {
        if (Clips?.KnowsWide == true) Listen(call => Owner.Stage.Fitted += call, call => Owner.Stage.Fitted -= call, Rearrange);
        if (Starting is not null) Play(Starting);
    }

    protected internal override void OnFrame(float seconds)
    {
        var speed = Speed * (Unscaled ? 1 : Time.Speed);
        seconds *= speed;
        if (seconds <= 0) return;
        sinceShown += seconds;
        if (Rate <= 0 || IsPictureDue())
        {
            // What it moves now doesn't keep the host awake, since it knows when it goes on.
            var stage = Owner.Stage;
            var wasStirring = stage.IsStirring;
            Advance(sinceShown);
            sinceShown = 0;
            stage.IsStirring = wasStirring;
        }

        if (current is not { } turn) return;
        var still = (turn.Clip.StillFor(turn.Time) - sinceShown) / speed;
        Owner.Stage.MoveIn(Rate <= 0 ? still : Math.Max(still, (picture + 1) / Rate - Time.RealSeconds));
    }

    /// <summary>Who wakes up half a step too early is not too early.</summary>
    private bool IsPictureDue()
    {
        var now = (long)((Time.RealSeconds + Timeline.StepSeconds / 2) * Rate);
        if (now == picture) return false;
        picture = now;
        return true;
    }

    private void Advance(float seconds)
    {
        while (current is { } turn)
        {
            var length = turn.Clip.Clip.Length;
            var reached = turn.Time + seconds;
            var ends = reached >= length - Timeline.Rounding;
            turn.Time = ends ? length : reached;
            turn.Clip.Show(turn.Time);
            while (turn.Clip.IsDue(turn.NextCall, turn.Time))
            {
                Tell(turn.Clip.Call(turn.NextCall++));
                if (current != turn) return;
            }

            if (!ends) return;
            seconds = Math.Max(0, reached - length);
            if (line.TryDequeue(out var next)) Begin(next);
            else if (turn.Loops) turn.BeginAgain();
            else current = null;

            // Whoever hears of the end may play something else, which then begins with the next frame.
            var follower = current;
            Tell(turn.TakeDone());
            Owner.Stage.Guard((Ended, turn.Clip.Clip.Name), static end => end.Ended?.Invoke(end.Name));
            if (current != follower) return;
        }
    }

    internal override void OnCopied(Component copy, IReadOnlyDictionary<SceneObject, SceneObject> copies)
    {
        foreach (var part in parts)
        {
            if (copies.TryGetValue(part.Target, out var target)) part.RestoreOn(target);
        }
    }

    private void Begin(Turn? turn)
    {
        shown?.GiveWayTo(turn?.Clip);
        shown = turn?.Clip;
        current = turn;
        shown?.Show(0);
    }

    private void Tell(Action? call)
    {
        if (call is not null) Owner.Stage.Guard(call, static told => told());
    }

    private BoundClip Find(string name)
    {
        if (Fitting(name) is { } clip) return clip;

        // Whoever waits for its end must not wait for ever.
        Log.Error($"\"{Owner.Name}\" has no clip \"{name}\" ({Owner.Origin ?? "made in code"})");
        return new BoundClip(new Clip(name, 0, [], []), Owner, []);
    }

    private BoundClip? Fitting(string name) =>
        Array.Find(bound ??= Bind(), clip => clip.Clip.Name == name && (clip.Clip.OnlyWide ?? Owner.Stage.IsWide) == Owner.Stage.IsWide);

    private BoundClip[] Bind() => Clips is null ? [] : [.. Clips.All.Select(clip => new BoundClip(clip, Owner, parts))];

    /// <summary>The window went from wide to tall or back: the other movement of that name goes on from the same moment.</summary>
    private void Rearrange()
    {
        if (shown is not { Clip.OnlyWide: not null } before || Fitting(before.Clip.Name) is not { } after || after == before) return;
        before.GiveWayTo(after);
        shown = after;
        current?.Clip = after;
        after.Show(current?.Time ?? after.Clip.Length);
    }

    private sealed class Turn(BoundClip clip, bool? loop, Action? done)
    {
        private Action? done = done;

        public BoundClip Clip { get; set; } = clip;

        /// <summary>A clip without length is a pose: it stays without repeating.</summary>
        public bool Loops { get; } = (loop ?? clip.Clip.Loops) && clip.Clip.Length > Timeline.Rounding;

        public float Time { get; set; }

        public int NextCall { get; set; }

        public void BeginAgain()
        {
            Time = 0;
            NextCall = 0;
        }

        public Action? TakeDone()
        {
            var call = done;
            done = null;
            return call;
        }
    }
}
