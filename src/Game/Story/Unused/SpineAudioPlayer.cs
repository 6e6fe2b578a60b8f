using Patio.Engine;
using Patio.Game;

namespace VH.Art.Game;

/// <summary>A sound for what a clip of its object calls out, though not each time.</summary>
public sealed class SpineAudioPlayer : Component
{
    private string animName = "";

    /// <summary>One of the files in <c>content/sounds</c>.</summary>
    public string Target { get; set; } = "";

    /// <summary>How often at most, and then only at the first call of a clip that follows another one. Below 0 each call counts.</summary>
    public int LimitCount { get; set; }

    /// <summary>For a clip: <c>&lt;call at="1.2" method="OnEvent" text="walk"/&gt;</c>, with the name of the clip.</summary>
    public void OnEvent(string animation)
    {
        var isNew = animName != animation;
        animName = animation;
        if (LimitCount >= 0 && (!isNew || LimitCount == 0)) return;
        if (LimitCount > 0) LimitCount--;
        AudioManager.Instance.PlayFile(Target);
    }

    protected override void OnDestroyed() => AudioManager.Instance.StopSound(SoundFiles.Shipped.Find(Target));
}
