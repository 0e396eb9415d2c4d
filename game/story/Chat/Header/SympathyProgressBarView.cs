namespace Kestrune.Views;

/// <summary>The sympathy gained in this chapter, with markers for its rewards and those of the next chapter.</summary>
public sealed class SympathyProgressBarView : Container
{
    private const float BarHeight = 10;
    private const float BarWidth = 320;

    /// <summary>How far the track extends beyond the last heart.</summary>
    private const float Overhang = 15;

    /// <summary>The share of the bar, at its end, over which the next chapter's rewards are spread.</summary>
    private const float NextChapterShare = 0.33f;

    /// <summary>The bar's maximum as a multiple of the chapter's goal.</summary>
    private const float BeyondGoal = 1.33f;

    /// <summary>A heart would cover a marker whose centre is closer to its own than this.</summary>
    private const float HeartReach = 31;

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

    /// <param name="goal">The chapter's number of sympathy steps.</param>
    /// <param name="current">The steps reached so far.</param>
    /// <param name="level">The number of the chapter, from 1.</param>
    public void InitSympathyBar(float goal, float current, int level)
    {
        _progressContent.Clear();
        _rewards.Clear();
        _tween?.Stop();

        // A chapter without steps still has a bar.
        _goalTarget = Math.Max(1, goal);
        _goalHeartMarker = AddHeart(GoalPlace, current >= _goalTarget ? HeartMarkerView.Full : HeartMarkerView.Empty, level);
        AddHeart(BarWidth, HeartMarkerView.Empty, level + 1);
        SetSympathy(current);
    }

    /// <param name="value">The step at which the reward is reached.</param>
    /// <param name="iconId">The name of an inline sprite.</param>
    /// <param name="text">The caption under the icon.</param>
    public void AddRewardProgressBarMarker(float value, string iconId, string text)
    {
        var marker = AddReward(BarWidth * value / Maximum, iconId, text);
        marker.Reached = value <= _value;
        _rewards.Add((marker, value));
    }

    /// <param name="share">The position within the next chapter, from 0 to 1.</param>
    /// <param name="iconId">The name of an inline sprite.</param>
    /// <param name="text">The caption under the icon.</param>
    public void AddNextLevelRewardProgressBarMarker(float share, string iconId, string text) =>
        AddReward(BarWidth * (1 - NextChapterShare + NextChapterShare * share), iconId, text);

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

    public void GoalComplete() => _goalHeartMarker?.TransformAnimation(HeartMarkerView.Full);

    private HeartMarkerView AddHeart(float x, string iconId, int level)
    {
        var heart = new HeartMarkerView();
        heart.SetMarker(x, iconId, $"{level}");
        _progressContent.Add(heart);
        return heart;
    }

    /// <summary>A marker keeps its x. Where a heart would cover it, it hangs under the bar, in front of the heart's tip.</summary>
    private RewardMarkerView AddReward(float x, string iconId, string text)
    {
        var isAtHeart = Math.Abs(x - GoalPlace) < HeartReach || Math.Abs(x - BarWidth) < HeartReach;
        var marker = new RewardMarkerView(isUnderBar: isAtHeart);
        marker.SetMarker(x, iconId, text);
        _progressContent.Add(marker, at: isAtHeart ? null : 0);
        return marker;
    }
}
