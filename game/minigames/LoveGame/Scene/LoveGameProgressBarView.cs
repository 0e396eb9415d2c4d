/*
 * Maps scores to heights on an upright bar, for the filled part and for the stage markers alike.
 * InitSympathyBar starts a new scale and has to come before the reward markers are added, since it
 * removes the existing ones and sets the maximum that HeightOf divides by. Each marker's score is
 * kept beside it, so that OnResize can place everything again.
 */
namespace Kestrune.Views;

/// <summary>The upright bar of the score, with a marker at the end of each stage.</summary>
public sealed class LoveGameProgressBarView : Container
{
    private const float BarWidth = 14;

    private readonly Box _filled;
    private readonly Container _progressContent;
    /// <summary>
    /// Keyed by stage number. GetPositionMarker and UpdateStateMarker throw for a stage that has no
    /// marker.
    /// </summary>
    private readonly Dictionary<int, (MarkerView Marker, float Score)> _activeMarkers = [];
    private float _maxValue = 1;
    private float _value;

    public LoveGameProgressBarView()
    {
        Width = 50;
        Height = Length.Fill;
        Children =
        [
            new Box { Width = BarWidth + 6, Height = Length.Fill, Margin = new(0, 0, 0, -3), Anchor = Anchor.Bottom, Color = Colors.Paper.WithAlpha(0xE0), Corners = Corners.Round },
            _filled = new Box { Width = BarWidth, Anchor = Anchor.Bottom, Color = Colors.Rose, Corners = Corners.Round },
            _progressContent = new Container { Width = Length.Fill, Height = Length.Fill },
        ];
    }

    public void InitSympathyBar(int stageNumber, float maxBarValue, float currentBarValue)
    {
        ResetMarkers();
        // The maximum must be set before any height is worked out. The floor of 1 keeps HeightOf
        // from dividing by zero.
        _maxValue = Math.Max(1, maxBarValue);
        SetSympathy(currentBarValue);
        AddFinishProgressBarMarker(stageNumber, maxBarValue);
    }

    public MarkerView AddFinishProgressBarMarker(int stageNumber, float pos) => AddMarker(new(isFinish: true), stageNumber, pos, null, isCompleted: false);

    public void AddRewardProgressBarMarker(int stageNumber, float pos, string spriteId, bool isCompleted) =>
        AddMarker(new(isFinish: false), stageNumber, pos, spriteId, isCompleted);

    public void ResetMarkers()
    {
        _progressContent.Clear();
        _activeMarkers.Clear();
    }

    /// <summary>On the canvas.</summary>
    public Vector2 GetPositionMarker(int stage) => _activeMarkers[stage].Marker.GetPosition();

    /// <summary>The end of the filled part, on the canvas.</summary>
    public Vector2 GetPostionSlider() => ToCanvas(new(Size.X / 2, Size.Y - HeightOf(_value)));

    public Tween UpdateStateMarker(int stage) => _activeMarkers[stage].Marker.SetCompletedMarker();

    public void SetSympathy(float level)
    {
        _value = level;
        _filled.Height = HeightOf(level);
    }

    /// <summary>
    /// Each step goes through SetSympathy, so _value and the drawn height stay in step and a new
    /// animation starts from the value now shown.
    /// </summary>
    public void SetSympathyAnimation(float level) => this.ValueTo(() => _value, level, SetSympathy, Motion.Count);

    protected override void OnResize()
    {
        SetSympathy(_value);
        foreach (var (marker, score) in _activeMarkers.Values)
            marker.Position = new(0, -HeightOf(score));
    }

    /// <summary>
    /// With a maximum of 200 and a bar 400 high, a score of 50 gives 100. Scores below zero or
    /// above the maximum stop at the ends of the bar.
    /// </summary>
    private float HeightOf(float score) => Size.Y * Math.Clamp(score / _maxValue, 0, 1);

    private MarkerView AddMarker(MarkerView marker, int stageNumber, float pos, string? spriteId, bool isCompleted)
    {
        marker.SetMarker(HeightOf(pos), spriteId, isCompleted);
        // Inserting at the front keeps the finish marker, which InitSympathyBar adds first, behind
        // the later ones in child order and so drawn above them.
        _progressContent.Add(marker, at: 0);
        _activeMarkers[stageNumber] = (marker, pos);
        return marker;
    }
}
