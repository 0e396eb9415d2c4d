namespace Kestrune.Views;

/// <summary>How close the two have come in this chapter, and what waits on the way.</summary>
public sealed class SympathyProgressBarView : Container
{
    private const float BarHeight = 10;
    private const float BarWidth = 320;

    /// <summary>The line goes on behind the last heart.</summary>
    private const float Overhang = 15;

    /// <summary>The share of the bar, at its end, over which the next chapter's rewards are spread.</summary>
    private const float NextChapterShare = 0.33f;

    /// <summary>The bar goes on behind the chapter's goal, to the next level.</summary>
    private const float BeyondGoal = 1.33f;

    private readonly RoseProgress _slider;
    private readonly Container _progressContent;
    private readonly List<(RewardMarkerView Marker, float Value)> _rewards = [];
    private HeartMarkerView? _goalHeartMarker;
    private float _goalTarget = 1;
    private float _value;
    private Tween? _tween;

    public SympathyProgressBarView()
    {
        Width = BarWidth;
        Height = BarHeight;
        Children =
        [
            _slider = new RoseProgress { Margin = new(0, 0, -Overhang, 0) },
            _progressContent = new Container { Width = Length.Fill, Height = Length.Fill },
        ];
    }

    private float Maximum => BeyondGoal * _goalTarget;

    private static float GoalPlace => BarWidth / BeyondGoal;

    /// <param name="goal">The steps of the chapter.</param>
    /// <param name="current">The steps made.</param>
    /// <param name="level">The number of the chapter, from 1.</param>
    public void InitSympathyBar(float goal, float current, int level)
    {
        _progressContent.Clear();
        _rewards.Clear();
        _tween?.Stop();

        // A chapter without steps still has a bar.
        _goalTarget = Math.Max(1, goal);
        _goalHeartMarker = new HeartMarkerView(level) { Full = current >= _goalTarget };
        Place(_goalHeartMarker, GoalPlace);
        Place(new HeartMarkerView(level + 1), BarWidth);
        SetSympathy(current);
    }

    /// <param name="value">The step that reaches it.</param>
    /// <param name="iconId">The picture.</param>
    /// <param name="text">Under the picture.</param>
    public void AddRewardProgressBarMarker(float value, string iconId, string text)
    {
        var marker = new RewardMarkerView(iconId, text) { Reached = value <= _value };
        Place(marker, BarWidth * value / Maximum, at: 0);
        _rewards.Add((marker, value));
    }

    /// <param name="share">Of the way through the next chapter.</param>
    /// <param name="iconId">The picture.</param>
    /// <param name="text">Under the picture.</param>
    public void AddNextLevelRewardProgressBarMarker(float share, string iconId, string text) => Place(
        new RewardMarkerView(iconId, text),
        BarWidth * (1 - NextChapterShare + NextChapterShare * share),
        at: 0);

    public void SetSympathy(float value)
    {
        _value = value;
        _slider.Value = value / Maximum * BarWidth / (BarWidth + Overhang);
        foreach (var (marker, reachedAt) in _rewards)
            marker.Reached = reachedAt <= value;
    }

    public void SetSympathyAnimation(float value)
    {
        _tween?.Stop();
        _tween = this.ValueTo(() => _value, value, SetSympathy, seconds: 0.5).Then(() =>
        {
            if (value >= _goalTarget)
                GoalComplete();
        });
    }

    public void GoalComplete() => _goalHeartMarker?.TransformAnimation();

    private void Place(SympathyMarkerView marker, float place, int? at = null)
    {
        marker.Position = new(place, 0);
        _progressContent.Add(marker, at);
    }
}
