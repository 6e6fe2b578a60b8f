namespace ZaroRivi.TopUi;

/// <summary>Lies there content. Only from here the cat goes into other moods; when nobody plays, it falls asleep.</summary>
public sealed class IdleState(Moods moods) : MoodState(moods)
{
    private int index = 1;
    private bool smiles;
    private bool sleeps;

    public override void Enter()
    {
        smiles = sleeps = false;
        Moods.Actor.Play($"Smile_{index}", EndSmile);
    }

    public override void Update(float realSeconds)
    {
        switch (Moods.NextState)
        {
            case OldManState.Level1State:
                Moods.Change<ALevel1State>();
                break;
            case OldManState.Level2State:
                Moods.Change<ALevel2State>();
                break;
            case OldManState.Nervous when !smiles:
                Moods.Change<StartNervousState>();
                break;
            case OldManState.Idle when sleeps && !Moods.Actor.IsAlone:
                sleeps = false;
                Moods.Actor.Play("wake", Enter);
                break;
        }
    }

    /// <summary>A small clear is noticed, too. Worries wait until the smile is over.</summary>
    internal void SmileAtClear()
    {
        smiles = true;
        Moods.Actor.Play("smile", Enter);
    }

    private void EndSmile()
    {
        index = index % 3 + 1;
        sleeps = Moods.Actor.IsAlone;
        if (sleeps) Moods.Actor.Play("fall-asleep");
        else Enter();
    }
}
