namespace Kestrune.Views;

/// <summary>The way to a character's photos of the evening: how many are unveiled, how long the holiday event runs, or when it all begins.</summary>
public sealed class PhotoGiftsButton : Button
{
    private const int Dots = 5;
    private const float DotSize = 8;

    private static readonly SKColor LockedPaper = new(0xF3, 0xE9, 0xEF);

    private readonly SKColor _paperColor;
    private readonly SKColor _textColor;
    private readonly Box _paper;
    private readonly EffectGiftButton _effect;
    private readonly Label _title;
    private readonly Row _progressGifts;
    private readonly Box[] _progressGiftsDots;
    private readonly TimerView _timer;
    private readonly Shine _effectWaitOpen;
    private string _text = "";

    private PhotoGiftsButton(string picture, SKColor paper, SKColor text, SKColor dots)
    {
        _paperColor = paper;
        _textColor = text;
        _progressGiftsDots = [.. Enumerable.Range(0, Dots).Select(_ => new Box { Width = DotSize, Height = DotSize, Corners = Corners.Round, Color = dots })];
        Width = Length.Fill;
        Height = Sizes.Touch;
        Children =
        [
            _paper = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round },
            new Row
            {
                Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 10, Padding = new(9, 0, 12, 0),
                Children =
                [
                    _effect = new EffectGiftButton(picture),
                    new Column
                    {
                        Width = Length.Fill,
                        Children =
                        [
                            _title = new Label { Style = TextStyle.Tiny, MaxLines = 1 },
                            _progressGifts = new Row { Height = 14, Align = Align.Center, Spacing = 3, Children = _progressGiftsDots },
                            _timer = new TimerView { Style = TextStyle.Tiny.In(text), MaxLines = 1, Active = false },
                        ],
                    },
                ],
            },
            _effectWaitOpen = new Shine { Corners = Corners.Round },
        ];
    }

    /// <summary>The photos that are always there.</summary>
    public static PhotoGiftsButton Normal => new("GiftFlow", Colors.VioletTint, new(0x4A, 0x22, 0x9C), Colors.Violet) { Name = "Gifts", Text = Localization.Get("loc_gifts_button") };

    /// <summary>Those of the holiday event.</summary>
    public static PhotoGiftsButton Event => new("heart_full", new(0xFF, 0xEA, 0xDA), Colors.GoldText, new(0xE0, 0x8A, 0x10)) { Name = "Event gifts", Text = Localization.Get("loc_gifts_event_button") };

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
    }

    /// <param name="isUnlock">The photos can be seen.</param>
    /// <param name="isOpen">The player has been there.</param>
    public void SettingsButton(bool isUnlock, bool isOpen)
    {
        _effect.SettingsButton(isUnlock);
        _progressGifts.Active = isUnlock && !_timer.Active;
        _paper.Color = isUnlock ? _paperColor : LockedPaper;
        _title.Text = isUnlock ? _text : LockedText;
        _title.Color = isUnlock ? _textColor : Colors.InkSoft;
        _title.MaxLines = isUnlock ? 1 : 2;

        if (isUnlock && !isOpen)
            _effectWaitOpen.PlayEvery(Motion.ShineEvery);
        else
            _effectWaitOpen.Stop();
    }

    /// <summary>The lock bursts, if there still is one.</summary>
    public async Task PlayUnlock()
    {
        if (await _effect.PlayUnlock())
            SettingsButton(isUnlock: true, isOpen: false);
    }

    public void SetProgressGifts(int countStage, bool isAnim = false)
    {
        for (var i = 0; i < Dots; i++)
        {
            var alpha = i < countStage ? 1 : 0.25f;
            if (isAnim)
                _progressGiftsDots[i].FadeTo(alpha, Motion.Count);
            else
                _progressGiftsDots[i].Alpha = alpha;
        }
    }

    /// <param name="finishTime">In UTC.</param>
    public void InitTimer(DateTime finishTime)
    {
        _timer.Active = true;
        _progressGifts.Active = false;
        _timer.InitTimer(finishTime, DateFormatView.DayLetter);
    }
}
