using System.Numerics;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// Draws the player's eye to one thing: all around it lies in the dusk, a line says what it is for, and the cat's paw shows
/// what to do. What is in the light can be used, all else is out of reach, unless the guide <see cref="GivesWay"/>.
/// </summary>
public sealed class GuideManager : Component
{
    private const float FadeTime = 0.25f;

    /// <summary>The text stays so far from the upper and lower edge, whatever it tells of.</summary>
    private const float TextFromEdge = 90;

    /// <summary>From the text to the ends of its plate.</summary>
    private const float PlateMargin = 40;

    /// <summary>From the light to the plate beside it.</summary>
    private const float Gap = 20;

    /// <summary>The rim of the light.</summary>
    [FromDrawing] public SceneObject MaskRect = null!;

    [FromDrawing("guide-text")] public Label Lable = null!;

    [FromDrawing] public SceneObject TextPlate = null!;

    [FromDrawing("guide-hand")] public GuideHand Hand = null!;

    /// <summary>For guides that go on for several steps. It is hidden until somebody wants it.</summary>
    [FromDrawing("skip-button")] public Button Skip = null!;

    /// <summary>Text, paw and button. They have a layer of their own, for a piece in the hand passes between them and the dusk.</summary>
    [FromDrawing] private SceneObject inFront = null!;

    [FromDrawing("dimmer")] private HollowOutMask dimmer = null!;

    /// <summary>The room for a line that doesn't stand in the column.</summary>
    private float room;

    /// <summary>Of the plate, for a text of one line.</summary>
    private float plateHeight;

    private SceneObject? target;
    private Vector2? size;
    private Vector2 offset;
    private float offsetY;
    private bool isEnding;
    private double opened;

    /// <summary>What is pressed beside the light does what it always does, and ends the guide.</summary>
    public bool GivesWay { get; set; }

    /// <summary>Presses don't end it for so many seconds: the second half of a double click isn't meant for it.</summary>
    public double SecondsToRead { get; set; }

    /// <summary>The text has its plate wherever it stands: tiles shine through the dusk.</summary>
    public bool LiesOnTiles { get; set; }

    /// <summary>The text is about the bed. A wide window has no room above that: there it stands in the column beside it.</summary>
    public bool TellsOfBed { get; set; }

    /// <summary>It is over, in whatever way.</summary>
    public Action? CloseCB { get; set; }

    /// <summary>A popup has opened over it, and what is pressed there has nothing to do with it.</summary>
    private bool IsPressedInFront =>
        Owner.Stage.Pointer.ObjectAt(Owner.Stage.Pointer.Position) is { } pressed && PopupManger.ShowLayer.Values.Any(popup => pressed.IsWithin(popup) && target?.IsWithin(popup) != true);

    /// <param name="layer">What is below it gets dim.</param>
    /// <param name="front">In front of the pieces. The same layer will do where there are none.</param>
    public static GuideManager Open(SceneObject layer, SceneObject front)
    {
        var guide = ResourcesManager.Instance.GetLoadGameObject(nameof(GuideManager)).Copy(layer).Get<GuideManager>()!;
        guide.inFront.AttachTo(front);
        return guide;
    }

    /// <summary>Lights an object up, wherever it goes.</summary>
    /// <param name="size">How much is lit: none for the object's own size.</param>
    /// <param name="offset">From the middle of the light to that of the object.</param>
    /// <param name="offsetY">How far above the object the text stands.</param>
    public void StartRectGuide(SceneObject target, Vector2? size, TextKey? text, Vector2 offset = default, float offsetY = 240)
    {
        (this.target, this.size, this.offset, this.offsetY) = (target, size, offset, offsetY);
        MaskRect.Active = true;
        Lable.Text = "";
        Lable.Key = text;
        Follow();
    }

    /// <summary>The dusk goes, and what was lit with it. The text stays, over the middle of that.</summary>
    public void Brighten(TextKey? text)
    {
        (offsetY, TellsOfBed) = (0, false);
        Lable.Text = "";
        Lable.Key = text;
        dimmer.Owner.FadeTo(0, FadeTime);
        MaskRect.FadeTo(0, FadeTime);
    }

    public void EndRectGuide()
    {
        if (isEnding) return;
        isEnding = true;
        Hand.Stop();
        inFront.FadeTo(0, FadeTime);
        Owner.FadeTo(0, FadeTime).OnDone(() => Owner.Destroy());
        Owner.Get<Group>()!.CatchesTouches = inFront.Get<Group>()!.CatchesTouches = false;
        CloseCB?.Invoke();
    }

    protected override void OnCreated() => (room, plateHeight, opened) = (Lable.Width, TextPlate.Size.Y, Time.RealSeconds);

    protected override void OnStarted()
    {
        foreach (var part in (SceneObject[])[Owner, inFront])
        {
            part.GetOrAdd<Group>().Alpha = 0;
            part.FadeTo(1, FadeTime);
        }

        // A banner at the top moves the game's screen down, but not the window that the dusk fills.
        if (GameConfig.BannerLocation == "top") dimmer.Owner.Y += Owner.FromWorld(Vector2.Zero).Y;
        if (GivesWay) Owner.GetOrAdd<InPassing>().Pressed += EndIfBeside;
    }

    protected override void OnFrame(float seconds)
    {
        if (target is { IsDestroyed: true }) EndRectGuide();
        else Follow();
    }

    protected override void OnDestroyed() => inFront.Destroy();

    private void EndIfBeside()
    {
        if (Time.RealSeconds - opened < SecondsToRead || IsPressedInFront) return;

        // There is nothing to press on the bed itself.
        if (TellsOfBed || !MaskRect.Bounds.Contains(MaskRect.FromWorld(Owner.Stage.Pointer.Position))) EndRectGuide();
    }

    private void Follow()
    {
        if (target is null) return;

        // The drawing shrinks in a narrow window, and what has left it for another layer has to do so, too.
        inFront.Scale = new(Owner.World.M11 / inFront.Parent!.World.M11);
        var place = Owner.PlaceOf(target);
        MaskRect.Size = (size ?? target.Size * (target.World.M11 / Owner.World.M11)) + new Vector2(2 * dimmer.Inset);
        MaskRect.Position = place - offset;
        var column = TellsOfBed && Owner.Stage.IsWide ? LayerManager.Instance.TextColumn : null;
        (Lable.Wraps, Lable.Width, Lable.Level) = column is null ? (false, room, TextLevel.Baseline) : (true, column.Size.X * column.World.M11 / Owner.World.M11, TextLevel.Middle);
        var reach = (MaskRect.Size + Lable.TextSize) / 2 - new Vector2(dimmer.Inset);
        var highest = Owner.CanvasSize.Y / 2 - TextFromEdge;

        // In a wide window bar and tray are at the sides: there it stands right beside them.
        var isBeside = Owner.Stage.IsWide && Math.Abs(MaskRect.X) > reach.X;
        var beside = MaskRect.X - Math.Sign(MaskRect.X) * (reach.X + PlateMargin + Gap);
        Lable.Owner.X = column is not null ? Owner.PlaceOf(column).X : isBeside ? beside : 0;

        // Some languages take a second line. Above an object the last one stands where the only one would.
        var more = column is null ? (Lable.LineCount - 1) * Lable.LineSpacing * Lable.FontSize * Lable.TextScale : 0;
        Lable.Owner.Y = Math.Clamp(place.Y + (isBeside || column is not null ? 0 : offsetY + (offsetY > 0 ? more : 0)), -highest, highest);

        // Pale letters would be lost on pale stone.
        var apart = Vector2.Abs(Lable.Owner.Position - MaskRect.Position);
        TextPlate.Active = column is null && Lable.Text.Length > 0 && (LiesOnTiles || (apart.X < reach.X && apart.Y < reach.Y));
        if (!TextPlate.Active) return;
        TextPlate.Position = Lable.Owner.Position - new Vector2(0, more / 2);
        TextPlate.Size = new(Lable.TextSize.X + 2 * PlateMargin, plateHeight + more);
    }
}
