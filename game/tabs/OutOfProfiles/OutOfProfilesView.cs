namespace Kestrune.Views;

/// <summary>Covers the Match page while there is nobody to meet: first how long that lasts, then the ways around it.</summary>
public sealed class OutOfProfilesView : SpinnerSheet
{
    private const float SheetHeight = 401;
    private const double TickSeconds = 1;

    private readonly Label _timer;
    private readonly GoldButton _packButton;
    private readonly WhiteButton _videoButton;
    private readonly GoldButton _singleButton;
    private readonly TextButton _notificationButton;
    private CancellationTokenSource? _countdown;

    /// <summary>With whether the player wants to watch a video for it.</summary>
    public event Action<bool>? Profile1ButtonTapEvent;

    public event Action? Profile10ButtonTapEvent;

    public event Action? TimerFinishedEvent;

    public event Action? RequestNotificationButtonTapEvent;

    public OutOfProfilesView()
    {
        Height = SheetHeight;
        Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center, Spacing = 14, Padding = new(Sizes.PopupMargin, 24, Sizes.PopupMargin, Sizes.TabBar + 8),
                Children =
                [
                    new Label { Text = Localization.Get("loc_out_of_profiles_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center, MaxLines = 1, Margin = new(0, 0, 0, -10) },
                    new Row
                    {
                        Spacing = 8, Align = Align.Center, Margin = new(0, 0, 0, 6),
                        Children =
                        [
                            new Icon(Icons.Clock) { Width = 20, Height = 20, Color = Colors.Rose },
                            _timer = new Label { Style = TextStyle.Body.In(Colors.InkSoft), MaxLines = 1 },
                        ],
                    },
                    _packButton = new GoldButton { Name = "Pack", Width = Length.Fill },
                    _videoButton = new WhiteButton { Name = "Single for a video", Width = Length.Fill },
                    _singleButton = new GoldButton { Name = "Single for coins", Width = Length.Fill },
                    _notificationButton = new TextButton { Name = "Remind me", Icon = Icons.Bell, ButtonSize = ButtonSize.Small },
                ],
            },
        ];

        _packButton.ClickEvent += () => Profile10ButtonTapEvent?.Invoke();
        _videoButton.ClickEvent += () => Profile1ButtonTapEvent?.Invoke(true);
        _singleButton.ClickEvent += () => Profile1ButtonTapEvent?.Invoke(false);
        _notificationButton.ClickEvent += () => RequestNotificationButtonTapEvent?.Invoke();
    }

    /// <summary>Counts down while it can be seen. A time that has passed already ends it at once.</summary>
    /// <param name="endTime">By the player's watch.</param>
    public void InitTimer(DateTime endTime)
    {
        _countdown?.Cancel();
        if (!Live)
            return;

        _countdown = new();
        var stop = _countdown.Token;
        Stage!.Frames.Run(() => CountDown(endTime, stop));
    }

    public void ResetButtonPanel()
    {
        foreach (var button in new GameButton[] { _packButton, _videoButton, _singleButton, _notificationButton })
            button.Active = false;
    }

    /// <summary>One more face: for a video where there is one, else for coins.</summary>
    public void InitProfileSinglePurchase(int price, int experience, bool hasVideo)
    {
        _videoButton.Active = hasVideo;
        _videoButton.Text = $"<color=#3A1231>{Localization.Get("loc_out_of_profiles_single")}</color>";
        _videoButton.Price = $"{RichText.Sprite("Ads")} {Localization.Get("loc_out_of_profiles_video")}";
        _videoButton.Experience = ExperienceChip.TextOf(experience);
        _singleButton.Active = !hasVideo;
        _singleButton.Text = Localization.Get("loc_out_of_profiles_single");
        _singleButton.Price = $"{RichText.Sprite("Coins")} {price}";
        _singleButton.Experience = ExperienceChip.TextOf(experience);
    }

    public void InitProfilePackPurchase(int price, int experience, int count)
    {
        _packButton.Active = true;
        _packButton.Text = Localization.Get("loc_out_of_profiles_pack", count);
        _packButton.Price = $"{RichText.Sprite("Coins")} {price}";
        _packButton.Experience = ExperienceChip.TextOf(experience);
    }

    /// <param name="active">The player can still ask for a reminder.</param>
    public void SetNotificationButtonState(bool active)
    {
        _notificationButton.Active = true;
        _notificationButton.Enabled = active;
        _notificationButton.Text = Localization.Get(active ? "loc_out_of_profiles_remind" : "loc_out_of_profiles_reminds");
    }

    protected override void OnActiveChanged(bool active)
    {
        if (!active)
            _countdown?.Cancel();
    }

    private async Task CountDown(DateTime endTime, CancellationToken stop)
    {
        var clock = Stage!.Clock;

        // Until it is past: at that very moment there is nobody new yet.
        while (clock.Local() <= endTime)
        {
            _timer.Text = Localization.Get("loc_out_of_profiles_timer", (endTime - clock.Local()).ToString(@"hh\:mm\:ss"));
            if (!await Stage!.Frames.Delay(TickSeconds, stop))
                return;
        }

        TimerFinishedEvent?.Invoke();
    }
}
