using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Three jars for who has won a level. The first one that he opens is his, each further one costs a moment. They hold turns, which
/// are his at once and fly to him when he is back.
/// </summary>
public sealed partial class PopupSpecialLevelGameReward : Component
{
    /// <summary>As ads and reports know it.</summary>
    private const string tag = "bonus_game";

    private const float shaking = 0.4f;
    private const float secondsToHop = 2;
    private const float secondsToDone = 0.9f;

    private static readonly string[] sides = ["left", "middle", "right"];

    [FromDrawing] private SceneObject reward = null!;
    [FromDrawing] private Label rewardText = null!;
    [FromDrawing] private SceneObject balance = null!;
    [FromDrawing] private Label balanceText = null!;
    [FromDrawing] private SceneObject title = null!;
    [FromDrawing] private SceneObject note = null!;
    [FromDrawing] private SceneObject doneButton = null!;

    private readonly HashSet<int> opened = [];
    private bool isBusy;
    private int turns;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static IHasJars? Level => GameScene.Instance.Screen as IHasJars;

    /// <summary>
    /// One jar is the winner's, whichever he opens. Its turns are his as soon as he has won: he may close the window before he
    /// has chosen.
    /// </summary>
    public static void PayFirst(IReadOnlyList<int> jars)
    {
        RoundState.Current.Turns.Owe(jars.ElementAtOrDefault(0));
        DataStorage.setHdata();

        // Open ones, too, while he sees that he has won: a jar would else vanish until it is painted open.
        Assets.Paint(PopupTemplates.AddressOf(DudoZuza.SpecialLevelGameReward)!);
    }

    /// <summary>A jar, or the moment that opens it, is clicked.</summary>
    public void PointerClickHandler(int jar)
    {
        if (isBusy || opened.Contains(jar)) return;
        if (opened.Count == 0)
        {
            Open(jar);
            return;
        }

        if (!GameConfig.boxSwitch) return;
        EventDataManger.Instance.ShouldShowRewardVideo(tag);
        High.rewardVideo_NoClick = 0;
        Moments.Ask(tag, Answer, begins: () => isBusy = true);

        void Answer(bool isGranted)
        {
            if (!this.Exists()) return;
            isBusy = false;
            if (isGranted) Open(jar);
            else RewardEntrance.Count(tag);
        }
    }

    public void DoneButtonClick()
    {
        if (isBusy) return;
        isBusy = true;
        if (!High.AFBoseRound)
        {
            High.AFBoseRound = true;
            EventDataManger.Instance.AFBonusRound();
        }

        Level?.LeaveJars(opened.Count, turns);
        Get<BasePopup>()!.ClosePopup();
    }

    protected override void OnStarted()
    {
        Owner.GetOrAdd<Group>().Alpha = 0;

        // As fast as the praise before it goes, or the evening would brighten in between.
        Owner.FadeTo(1, 0.2f);
        Run(Hop());
    }

    private SceneObject Jar(int jar) => Owner.Find($"jar-{sides[jar]}")!;

    /// <summary>Those that are closed ask to be opened, one after the other, as long as somebody is there.</summary>
    private IEnumerator<Wait> Hop()
    {
        var presence = Owner.GetOrAdd<StillWhenIdle>();
        while (opened.Count < sides.Length)
        {
            yield return Wait.Seconds(secondsToHop);
            foreach (var jar in new[] { 1, 0, 2 })
            {
                if (presence.IsIdle || isBusy || opened.Contains(jar)) continue;
                Jar(jar).Get<ClipPlayer>()!.Play("hop");
                yield return Wait.Seconds(0.08);
            }
        }
    }

    /// <summary>The turns are the player's before he sees them: he may close the window now. Those of the first jar came with the win.</summary>
    private void Open(int jar)
    {
        var count = Level?.Jars.ElementAtOrDefault(opened.Count) ?? 0;
        opened.Add(jar);
        turns += count;
        if (opened.Count > 1) RoundState.Current.Turns.Owe(count);
        DataStorage.setHdata();

        // Further jars are offered for moments now.
        if (opened.Count < 3) RewardEntrance.Count(tag);
        Run(Show(jar, count));
    }

    private IEnumerator<Wait> Show(int jar, int count)
    {
        isBusy = true;
        ShowFilms(false);
        title.Active = note.Active = reward.Active = false;
        doneButton.Active = false;
        var pot = Jar(jar);
        pot.MoveToFront();
        ShowState(pot, "shaking");
        AudioManager.Instance.PlayFile("jar-shake");
        yield return Wait.Seconds(shaking);

        ShowState(pot, "open");
        AudioManager.Instance.PlayFile("jar-open");
        AudioManager.Instance.PlayFile("jar-gift");
        rewardText.Text = $"×{count}";
        var place = new System.Numerics.Vector2(pot.X, reward.Y);
        (reward.Position, reward.Active) = (place - new System.Numerics.Vector2(0, 60), true);
        reward.MoveToFront();
        reward.PopIn();
        reward.MoveTo(place, 0.3f);
        (balance.Active, balanceText.Text) = (true, $"×{High.rotateBlockGroupCount + RoundState.Current.Turns.Coming - (Level?.LaterTurns ?? 0)}");
        yield return Wait.Seconds(secondsToDone);

        AudioManager.Instance.GameOverShowButtonAudio();
        ShowFilms(true);
        doneButton.Active = true;
        doneButton.GetOrAdd<Group>().Alpha = 0;
        doneButton.FadeTo(1, 0.3f);
        isBusy = false;
    }

    private static void ShowState(SceneObject jar, string state)
    {
        foreach (var picture in jar.Children) picture.Active = picture.Name == state;
    }

    /// <summary>A jar that can't be opened now doesn't answer the pointer as if it could.</summary>
    private void ShowFilms(bool areSeen)
    {
        for (var jar = 0; jar < sides.Length; jar++)
            Owner.Find($"{sides[jar]}-watch")!.Active = Jar(jar).Get<Button>()!.IsClickable = areSeen && GameConfig.boxSwitch && !opened.Contains(jar);
    }
}
