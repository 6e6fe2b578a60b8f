using System.Globalization;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The sounds of a placed piece and of a clear, by number. As long as there is one of each, nothing can be chosen.</summary>
public sealed class TQTestAudio : Component
{
    [FromDrawing] private Slider touchEndSlider = null!;
    [FromDrawing] private Slider normalDestroySlider = null!;
    [FromDrawing] private Label touchEndLabel = null!;
    [FromDrawing] private Label normalDestroyLabel = null!;

    public void ChangeTouchEndAudioID(float value) => touchEndLabel.Text = "当前放置音效ID: " + value.ToString(CultureInfo.InvariantCulture);

    public void ChangeNormalDestroyAudioID(float value) => normalDestroyLabel.Text = "当前普通消除音效ID: " + value.ToString(CultureInfo.InvariantCulture);

    protected override void OnStarted()
    {
        touchEndSlider.Most = AudioManager.TouchEndAudioCount;
        normalDestroySlider.Most = AudioManager.VudeFirstDestroyAudioCount;
        touchEndSlider.Value = BlockGroupMoveData.Instance.TouchEndAudioID;
        normalDestroySlider.Value = BlockGroupMoveData.Instance.VudeFirstDestroyAudioID;
        ChangeTouchEndAudioID(touchEndSlider.Value);
        ChangeNormalDestroyAudioID(normalDestroySlider.Value);
    }
}
