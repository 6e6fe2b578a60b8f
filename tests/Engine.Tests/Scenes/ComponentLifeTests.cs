/*
 * Follows components and objects through their life on a headless stage: creation, enabling,
 * start, steps, disabling and destruction, along with copying, changing parents, listening and
 * pausing. Diary writes down each hook as it is called, so its list gives the order; Maker runs
 * whatever a test puts into its properties from inside a hook. Creation and enabling happen at
 * once when an object becomes active, whereas the start waits for the host's next step. The tests
 * therefore act, step and then compare the lists.
 */
namespace Patio.Engine.Tests;

public sealed class ComponentLifeTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_callers_next_lines_run_between_enabling_and_starting()
    {
        var template = new SceneObject("popup") { Active = false };
        template.Add<Diary>();
        template.Active = false;

        var copy = template.Copy();
        copy.Active = true;
        var diary = copy.Get<Diary>()!;
        // Created and enabled are already in the list here, but the start comes only with the next
        // step, so a caller can still set up a fresh copy.
        diary.Lines.Add("caller");
        host.Step();
        // Destroy, unlike DestroyNow, lets the object finish the coming step; hence the second
        // "step" and "late" before "disabled".
        copy.Destroy();
        host.Step();

        Assert.Equal(["created", "enabled", "caller", "started", "step", "late", "step", "late", "disabled", "destroyed"], diary.Lines);
        Assert.Equal("popup(Clone)", copy.Name);
        Assert.False(copy.Exists());
    }

    [Fact]
    public void What_is_set_on_a_template_is_there_when_its_copy_is_created()
    {
        var template = new SceneObject("offer") { Active = false };
        var label = new SceneObject("label", template);
        var offer = template.Add(new Offer { Amount = 3, Target = label, Rows = [label] }) as Offer;
        offer!.Amount = 5;
        template.Active = true;

        // The copy is active like its template, so OnCreated runs within Copy. Values must be
        // there before that hook, and references to objects inside the template must point to
        // their counterparts inside the copy.
        var copy = template.Copy().Get<Offer>()!;

        Assert.Equal(5, copy.AmountSeenAtCreation);
        Assert.Same(copy.Owner.Find("label"), copy.Target);
        Assert.Equal([copy.Target!], copy.Rows);
    }

    [Fact]
    public void An_object_that_changes_parents_keeps_its_place_or_its_values()
    {
        var tray = new SceneObject("tray") { Position = new(100, -500), Scale = new(0.5f), Rotation = 90 };
        var piece = new SceneObject("piece") { Position = new(40, 60) };

        piece.AttachInPlace(tray);
        var kept = piece.WorldPosition;
        // AttachInPlace has rewritten the local position to keep the place in the world, so it is
        // set anew. AttachTo does the opposite: it keeps the local numbers, which under the root
        // are the world's as well.
        piece.Position = new(40, 60);
        piece.AttachTo(host.Stage.Scenes.Root);

        Assert.Equal(40, kept.X, 3);
        Assert.Equal(60, kept.Y, 3);
        Assert.Equal(new(40, 60), piece.WorldPosition);
    }

    [Fact]
    public void What_comes_to_life_in_a_step_is_started_before_its_first_picture()
    {
        var diary = new Diary();
        // The object is made in the middle of a step. It is started in that same step, but its own
        // first step comes with the next one.
        new SceneObject("maker").Add<Maker>().Make = () => new SceneObject("made").Add(diary);

        host.Step();
        Assert.Equal(["created", "enabled", "started"], diary.Lines);
        host.Step();
        Assert.Equal(["created", "enabled", "started", "step", "late"], diary.Lines);
    }

    /// <summary>
    /// Each deed changes the parent's list of children while the parent is going through it. If the
    /// doer at index 1 is destroyed, for example, "third" moves to index 1, and a plain loop going
    /// on at index 2 would skip it.
    /// </summary>
    public static TheoryData<string, Action<SceneObject>> Deeds => new()
    {
        { "destroys itself", static child => child.DestroyNow() },
        { "moves to the front", static child => child.MoveToFront() },
        { "leaves its parent", static child => child.AttachTo(child.Stage.Scenes.Root) },
        { "destroys the first one", static child => child.Parent!.Children[0].DestroyNow() },
    };

    [Theory]
    [MemberData(nameof(Deeds))]
    public void A_hook_that_changes_the_tree_does_not_make_its_siblings_miss_theirs(string deed, Action<SceneObject> change)
    {
        var parent = new SceneObject("parent") { Active = false };
        new SceneObject("first", parent).Add<Diary>();
        new SceneObject("doer", parent).Add<Maker>().OnEnabling = change;
        var others = new[] { "third", "last" }.Select(name => new SceneObject(name, parent).Add<Diary>()).ToList();

        parent.Active = true;
        // The pattern matches exactly two lines, so a sibling that is enabled twice fails as well
        // as one that is missed.
        Assert.All(others, diary => Assert.True(diary.Lines is ["created", "enabled"], deed));
        parent.DestroyNow();
        Assert.All(others, diary => Assert.True(diary.Lines is [.., "disabled", "destroyed"], deed));
    }

    /// <summary>Whoever clears a list takes its last child until there is none.</summary>
    [Fact]
    public void A_child_leaves_a_parent_with_which_it_was_destroyed()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);

        // The child is destroyed along with its parent here. Its own DestroyNow must nevertheless
        // take it out of Children, or a loop that waits for the list to become empty would not
        // end.
        parent.DestroyNow();
        child.DestroyNow();

        Assert.Empty(parent.Children);
    }

    [Fact]
    public void What_ends_begins_nothing_more()
    {
        var heard = new List<string>();
        var maker = new SceneObject("ending").Add<Maker>();
        // The routine is begun from OnDestroyed, when its component is already ending, so it must
        // not get past its first wait.
        maker.Ending = () => maker.Run(Haunt());

        maker.Owner.DestroyNow();
        host.Run(0.1);

        Assert.Empty(heard);

        IEnumerator<Wait> Haunt()
        {
            yield return Wait.NextFrame;
            heard.Add("boo");
        }
    }

    /// <summary>
    /// Where Listen is called decides how long it lasts: from within OnEnabled until the object is
    /// disabled, from elsewhere until it is destroyed. The second call of told therefore reaches
    /// only "always".
    /// </summary>
    [Fact]
    public void Who_listens_from_its_enabling_hears_nothing_while_hidden_and_nobody_hears_after_his_end()
    {
        var heard = new List<string>();
        Action? told = null;
        var listener = new SceneObject("listener").Add<Maker>();
        listener.OnEnabling = _ => Hear("enabled");
        Hear("always");
        listener.Owner.Active = false;

        listener.Owner.Active = true;
        told!();
        listener.Owner.Active = false;
        told();
        Assert.Equal(["always", "enabled", "always"], heard);

        // Whoever hides himself while he is enabled is not enabled.
        listener.OnEnabling = owner =>
        {
            owner.Active = false;
            Hear("hidden");
        };
        listener.Owner.Active = true;
        listener.Owner.DestroyNow();
        // Listening after the end must not subscribe at all. A delegate becomes null only when its
        // last call is removed, so the null below proves that no subscription is left.
        Hear("gone");
        Assert.Null(told);

        void Hear(string who) => listener.Listen(call => told += call, call => told -= call, () => heard.Add(who));
    }

    /// <summary>
    /// Freeze and Pause are two separate reasons for being away. The notice comes only when the
    /// combined state changes, so while one of them still holds, ending the other is not reported.
    /// </summary>
    [Fact]
    public void The_pause_notice_comes_once_at_the_start_and_then_whenever_the_game_is_left_or_seen_again()
    {
        var heard = new List<bool>();
        new SceneObject("saver").Add<Maker>().Pausing = heard.Add;
        host.Run(0.1);
        Assert.Equal([false], heard);

        host.Stage.Freeze();
        Assert.Equal([false, true], heard);

        // Who puts the window away under an overlay doesn't come back to the game with it.
        host.Stage.Pause(true);
        host.Stage.Pause(false);
        host.Stage.Pause(true);
        host.Stage.Thaw();
        Assert.Equal([false, true], heard);
        host.Stage.Pause(false);
        Assert.Equal([false, true, false], heard);
    }

    private sealed class Maker : Component
    {
        public Action? Make { get; set; }

        /// <summary>
        /// Called on enabling. A Maker added to an active object is enabled within Add, before this
        /// can be set, so it then takes effect only at the next activation.
        /// </summary>
        public Action<SceneObject>? OnEnabling { get; set; }

        public Action<bool>? Pausing { get; set; }

        public Action? Ending { get; set; }

        protected override void OnEnabled() => OnEnabling?.Invoke(Owner);

        protected override void OnDestroyed() => Ending?.Invoke();

        protected override void OnPaused(bool paused) => Pausing?.Invoke(paused);

        protected override void OnStep()
        {
            // Cleared after the call, so that later steps don't make another object.
            Make?.Invoke();
            Make = null;
        }
    }

    private sealed class Diary : Component
    {
        public List<string> Lines { get; } = [];

        protected override void OnCreated() => Lines.Add("created");

        protected override void OnEnabled() => Lines.Add("enabled");

        protected override void OnStarted() => Lines.Add("started");

        protected override void OnStep() => Lines.Add("step");

        protected override void OnLateStep() => Lines.Add("late");

        protected override void OnDisabled() => Lines.Add("disabled");

        protected override void OnDestroyed() => Lines.Add("destroyed");
    }

    private sealed class Offer : Component
    {
        public int Amount { get; set; }

        public SceneObject? Target { get; set; }

        public SceneObject[] Rows { get; set; } = [];

        /// <summary>
        /// Taken once in OnCreated; it tells which Amount the hook found, whatever is set later.
        /// </summary>
        public int AmountSeenAtCreation { get; private set; }

        protected override void OnCreated() => AmountSeenAtCreation = Amount;
    }
}
