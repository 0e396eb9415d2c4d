namespace Kestrune.Views;

/// <summary>Drops from the top of the screen when a trophy has reached a new stage. A tap leads to the trophy.</summary>
public sealed class TrophyNotificationView : Button
{
    private readonly Picture _trophyImage;
    private readonly Label _trophyText;
    private readonly Label _progressText;
    private string _trophyId = "";

    /// <summary>The player has seen enough of it.</summary>
    public event Action? CloseNotificationTapEvent;

    /// <summary>With the id of the tapped trophy.</summary>
    public event Action<string>? CollectNotificationTapEvent;

    public TrophyNotificationView()
    {
        Width = Length.Fill;
        Height = 72;
        Children =
        [
            new Card { Width = Length.Fill, Height = Length.Fill, Shadow = Shadows.Floating },
            new Row
            {
                Width = Length.Fill, Height = Length.Fill, Padding = new(12, 8, 16, 8), Spacing = 12, Align = Align.Center,
                Children =
                [
                    _trophyImage = new Picture { Width = 52, Height = 52 },
                    new Column
                    {
                        Width = Length.Fill, Spacing = 6,
                        Children =
                        [
                            _trophyText = new Label { Style = TextStyle.Small with { Weight = 800 }, Width = Length.Fill, MaxLines = 2 },
                            new RoseProgress { Value = 1 },
                        ],
                    },
                    _progressText = new Label { Style = TextStyle.Tiny.In(Colors.MintText) },
                ],
            },
        ];
        ClickEvent += OnCollectNotificationTapEvent;
    }

    public void InitTrophy(TrophyData trophy, int targetProgress)
    {
        _trophyId = trophy.Id;
        _progressText.Text = Localization.Get("loc_done");
        _trophyImage.SpriteId = trophy.SpriteId;
        _trophyText.Text = Localization.Get(trophy.LocalizationId, targetProgress);
    }

    /// <summary>A swipe up anywhere on the screen dismisses it.</summary>
    public void OnSwipeUp()
    {
        if (Live)
            CloseNotificationTapEvent?.Invoke();
    }

    private void OnCollectNotificationTapEvent()
    {
        CloseNotificationTapEvent?.Invoke();
        CollectNotificationTapEvent?.Invoke(_trophyId);
    }
}
