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
        diary.Lines.Add("caller");
        host.Step();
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
        var offer = template.Add(new Offer { Amount = 3, Target = label }) as Offer;
        offer!.Amount = 5;
        template.Active = true;

        var copy = template.Copy().Get<Offer>()!;

        Assert.Equal(5, copy.AmountSeenAtCreation);
        Assert.Same(copy.Owner.Find("label"), copy.Target);
    }

    [Fact]
    public void An_object_that_changes_parents_keeps_its_place_or_its_values()
    {
        var tray = new SceneObject("tray") { Position = new(100, -500), Scale = new(0.5f), Rotation = 90 };
        var piece = new SceneObject("piece") { Position = new(40, 60) };

        piece.AttachInPlace(tray);
        var kept = piece.WorldPosition;
        piece.Position = new(40, 60);
        piece.AttachTo(host.Stage.Scenes.Root);

        Assert.Equal(40, kept.X, 3);
        Assert.Equal(60, kept.Y, 3);
        Assert.Equal(new(40, 60), piece.WorldPosition);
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

        public int AmountSeenAtCreation { get; private set; }

        protected override void OnCreated() => AmountSeenAtCreation = Amount;
    }
}
