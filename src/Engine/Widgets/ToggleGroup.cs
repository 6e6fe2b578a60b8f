namespace Patio.Engine;

/// <summary>Of all toggles below it only one is on at a time.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A click on the one that is on turns it off.</summary>
    public bool MayBeEmpty { get; set; }

    public Toggle? Chosen => Owner.GetAll<Toggle>(hiddenToo: true).Find(static toggle => toggle.IsOn);

    internal void TurnOffOthers(Toggle chosen)
    {
        foreach (var toggle in Owner.GetAll<Toggle>(hiddenToo: true))
        {
            if (toggle != chosen) toggle.IsOn = false;
        }
    }
}
