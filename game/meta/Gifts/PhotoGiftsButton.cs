namespace Kestrune.Views;

/// <summary>Opens a gift gallery from a Messages row. Shows its progress, the event's countdown, or the chapter that opens it.</summary>
public sealed class PhotoGiftsButton : Button
{
    private static readonly SKColor LockedPaper = new(0xF3, 0xE9, 0xEF);

    private readonly SKColor _paperColor;
    private readonly SKColor _textColor;
    private readonly Box _paper;
    private readonly EffectGiftButton _effect;
    private readonly Label _title;
    private readonly GiftProgressView _progress;
    private readonly TimerView _timer;
    private readonly Shine _effectWaitOpen = new() { Corners = Corners.Round };
    private string _text = "";
    private bool _isUnlock;

    private PhotoGiftsButton(string picture, SKColor paper, SKColor text, SKColor dots, SKColor track)
    {
        _paperColor = paper;
        _textColor = text;
        _progress = new(dots, track) { Ring = { Width = 38, Height = 38 }, Dots = { Width = 56, Margin = new(-1, 4, 0, 3) } };
        Width = Length.Fill;
        Height = Sizes.Touch;
        Children =
        [
            _paper = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round },
            new Row
            {
                Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 5, Padding = new(3, 0, 12, 0),
                Children =
                [
                    new Container { Width = 38, Height = 38, Children = [_progress.Ring, _effect = new EffectGiftButton(picture, lockOffset: 8) { Anchor = Anchor.Center, WaitOpenEffect = _effectWaitOpen }] },
                    new Column
                    {
                        Width = Length.Fill,
                        Children =
                        [
                            _title = new Label { Style = TextStyle.Tiny, MaxLines = 1 },
                            _progress.Dots,
                            _timer = new TimerView { Style = TextStyle.Tiny.In(text), MaxLines = 1, Separator = " ", Active = false },
                        ],
                    },
                ],
            },
            _effectWaitOpen,
        ];
    }

    /// <summary>For the normal gallery.</summary>
    public static PhotoGiftsButton Normal => new("GiftFlow", Colors.VioletTint, new(0x4A, 0x22, 0x9C), Colors.Violet, new(0xCF, 0xBD, 0xF4)) { Name = "Gifts", Text = Localization.Get("loc_gifts_button") };

    /// <summary>For the holiday event gallery.</summary>
    public static PhotoGiftsButton Event => new("EventPoints", new(0xFF, 0xEA, 0xDA), Colors.GoldText, new(0xE0, 0x8A, 0x10), new(0xF7, 0xD2, 0xA8)) { Name = "Event gifts", Text = Localization.Get("loc_gifts_event_button") };

    public override string Text
    {
        get => _text;
        set => _title.Text = _text = value;
    }

    /// <summary>Instead of the text, until the photos can be seen.</summary>
    public string LockedText { get; set; } = "";

    public void SetActive(bool isActive, bool isShowTimer)
    {
        Active = isActive;
        _timer.Active = isShowTimer;
        ArrangeLines();
    }

    /// <param name="isUnlock">The gallery can be opened.</param>
    /// <param name="isOpen">The player has visited it.</param>
    public void SettingsButton(bool isUnlock, bool isOpen)
    {
        _effect.SettingsButton(isUnlock, isOpen);
        _isUnlock = isUnlock;
        ArrangeLines();
        _paper.Color = isUnlock ? _paperColor : LockedPaper;
        _title.Color = isUnlock ? _textColor : Colors.InkSoft;
    }

    /// <summary>The lock bursts, if there still is one.</summary>
    public async Task PlayUnlock()
    {
        if (await _effect.PlayUnlock())
            PlayWaitOpen();
    }

    /// <summary>The look of a gallery that is unlocked but not yet visited.</summary>
    public void PlayWaitOpen() => SettingsButton(isUnlock: true, isOpen: false);

    public void SetProgressGifts(int countStage, bool isAnim = false) => _progress.Show(countStage, isAnim);

    /// <param name="finishTime">In UTC.</param>
    public void InitTimer(DateTime finishTime)
    {
        _timer.Active = true;
        ArrangeLines();
        _timer.InitTimer(finishTime, DateFormatView.DayLetter);
    }

    private void ArrangeLines()
    {
        // The locked text takes both lines, so it gives way to a countdown.
        var explainsLock = !_isUnlock && !_timer.Active;
        (_title.Text, _title.MaxLines) = explainsLock ? (LockedText, 2) : (_text, 1);
        _progress.Dots.Active = _isUnlock && !_timer.Active;
        _progress.Ring.Active = _isUnlock && _timer.Active;
    }
}
