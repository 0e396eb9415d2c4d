namespace Kestrune.Views;

/// <summary>Drops from the top of the screen when a trophy has reached a new stage. A tap leads to the trophy.</summary>
public sealed class TrophyNotificationView : Button
{
    /// <summary>Fits between a header and the page below it.</summary>
    public const float PanelHeight = 52;

    private readonly Image _trophyImage;
    private readonly Label _trophyText;
    private readonly Label _progressText;
    private readonly RoseProgress _progressBar;
    private ShowTrophyNotificationUpdateSignal? _signal;

    /// <summary>Raised by a tap or a swipe up, to hide the notice early.</summary>
    public event Action? CloseNotificationTapEvent;

    /// <summary>The argument is the id of the tapped trophy.</summary>
    public event Action<string>? CollectNotificationTapEvent;

    public TrophyNotificationView()
    {
        Height = PanelHeight;
        Children =
        [
            new Card { Width = Length.Fill, Height = Length.Fill, Shadow = Shadows.Floating },
            new Row
            {
                Width = Length.Fill, Height = Length.Fill, Padding = new(8, 0, 16, 0), Spacing = 8, Align = Align.Center,
                Children =
                [
                    _trophyImage = new Image { Width = 40, Height = 40 },
                    new Column
                    {
                        Width = Length.Fill,
                        Children =
                        [
                            _trophyText = new Label { Style = TextStyle.Tiny, Width = Length.Fill, MaxLines = 2 },
                            new Row
                            {
                                Width = Length.Fill, Spacing = 10, Align = Align.Center,
                                Children = [_progressBar = new RoseProgress(), _progressText = new Label { Style = TextStyle.Tiny.In(Colors.MintText) }],
                            },
                        ],
                    },
                ],
            },
        ];
        ClickEvent += OnCollectNotificationTapEvent;
    }

    /// <summary>Announces the stage that the signal reports as reached.</summary>
    public void InitTrophy(ShowTrophyNotificationUpdateSignal signal)
    {
        _signal = signal;
        if (signal.TrophyProgressData is not { } trophy)
            return;

        // Not the next stage to collect: with a reward left uncollected, that would announce the same stage again.
        var target = trophy.Definition.Stages[Math.Max(0, signal.ReachedStages - 1)];
        ShowGoal(trophy, trophy.ActiveIconSprite, target);
        ShowDone();
    }

    /// <summary>Shows the progress towards the trophy's next stage.</summary>
    public void InitTrophy(TrophyProgressData trophy)
    {
        ShowGoal(trophy, trophy.IsFinished ? trophy.ActiveIconSprite : trophy.DisabledIconSprite, trophy.TargetProgress);
        ShowProgress(trophy.CurrentProgress, trophy.TargetProgress);
    }

    /// <summary>Shows the numbers of the last signal.</summary>
    public void UpdateTrophy()
    {
        if (_signal is null)
            return;

        if (_signal.InitProgress >= _signal.TargetProgress)
            ShowDone();
        else
            ShowProgress(_signal.CurrentProgress, _signal.TargetProgress);
    }

    /// <summary>A swipe up anywhere on the screen dismisses it.</summary>
    public void OnSwipeUp()
    {
        if (Live)
            CloseNotificationTapEvent?.Invoke();
    }

    private void ShowGoal(TrophyProgressData trophy, Sprite? icon, int target)
    {
        _trophyImage.Sprite = icon;
        _trophyText.Text = Localization.Get(trophy.Definition.LocalizationId, target);
    }

    private void ShowProgress(int progress, int target)
    {
        _progressBar.Value = Math.Min(1, (float)progress / target);
        _progressText.Text = $"{progress}/{target}";
    }

    private void ShowDone() => (_progressBar.Value, _progressText.Text) = (1, Localization.Get("loc_done"));

    private void OnCollectNotificationTapEvent()
    {
        if (_signal?.TrophyProgressData is not { } trophy)
            return;

        CloseNotificationTapEvent?.Invoke();
        CollectNotificationTapEvent?.Invoke(trophy.Id);
    }
}
