namespace Kestrune.Views.Popups;

/// <summary>The hint about light and moving about. It has no button: a bar shows how long it stays.</summary>
public sealed class ARTutorialLightViewPopup : ARTutorialViewPopup
{
    private readonly ProgressBar _time = new() { Width = 120, Height = 6, Color = Colors.Rose, Track = Colors.Track, Margin = new(0, 12, 0, 0) };

    public ARTutorialLightViewPopup()
        : base(Disc(Icons.Sun, Colors.Gold), "loc_ar_light_title", "loc_ar_light_text")
    {
        Paper.AddBelow(_time);
    }

    public void ShowTime(double seconds) => _time.ValueTo(() => _time.Value, 1, value => _time.Value = value, seconds).Ease(Easing.Linear);
}
