using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Views;

/// <summary>The chat's screen. It shows what it is given and reports taps; the story is played elsewhere.</summary>
public sealed class ChatView : Container
{
    /// <summary>What the list leaves free for the panel.</summary>
    private const float BaseBottomOffset = Sizes.ChatPanel;

    private const int Stars = 5;

    /// <summary>The balance has come to a rest by then.</summary>
    private const double BalanceSeconds = 0.6;

    /// <summary>What the round buttons take of the panel. While there are none, it is lower and leaves more to read.</summary>
    private const float ToolsHeight = 48;

    private readonly ChatHeader _header;
    private readonly Box _bottomPanel;
    private readonly Row _tools;
    private readonly SkipDelayPanel _skipDelayPanel;
    private readonly Label _dateHint;
    private readonly StoryEndPanel _storyEndPanel;
    private readonly ReactionNotificationView _reactionNotificationView;
    private readonly ChatDateButton _dateButton = new();
    private readonly ChatToolButton _vipButton = new("vip") { Name = "Room date" };
    private readonly ChatToolButton _galleryButton = new("camera") { Name = "Photos" };
    private readonly ChatToolButton _wheelButton = new("ferris_wheel") { Name = "Wheel" };
    private float _bannerHeight;

    public ChatView()
    {
        Name = nameof(ChatView);
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
        Children =
        [
            new PageBackground(),
            ChatAdapter = new ChatMessageList
            {
                CreateRow = static () => new ChatMessageViewsHolder(),
                Width = Length.Fill, Height = Length.Fill,
            },
            _header = new ChatHeader(),
            _bottomPanel = new Box
            {
                Width = Length.Fill, Anchor = Anchor.Bottom, Solid = true, Color = Colors.Paper, Shadow = Shadows.Floating,
                Corners = new(Sizes.PopupCorner, Sizes.PopupCorner, 0, 0),
                Children =
                [
                    _tools = new Row
                    {
                        Width = Length.Fill, Margin = new(16, 8, 16, 0), Spacing = 16, Justify = Justify.Center,
                        Children = [_dateButton, _vipButton, _galleryButton, PhotoGiftsButton, PhotoGiftsEventButton, _wheelButton],
                    },
                    InputView = new ChatInputView { Anchor = Anchor.Center },
                    _skipDelayPanel = new SkipDelayPanel { Anchor = Anchor.Center },
                    _dateHint = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, Anchor = Anchor.Center, Active = false },
                    _storyEndPanel = new StoryEndPanel { Anchor = Anchor.Center },
                ],
            },
            _reactionNotificationView = new ReactionNotificationView { Margin = new(16, Sizes.ChatHeader + 8, 16, 0) },
        ];

        ArrangePanel();

        _header.BackButton.ClickEvent += () => BackButtonTapEvent?.Invoke();
        _header.AvatarGalleryButton.ClickEvent += () => ProfileButtonTapEvent?.Invoke();
        _header.LanguageButton.ClickEvent += () => LanguageButtonTapEvent?.Invoke();
        _skipDelayPanel.SkipTapEvent += () => SkipDelayTapEvent?.Invoke();
        _storyEndPanel.MatchesTapEvent += () => MatchesTapEvent?.Invoke();
        _dateButton.ClickEvent += () => DateButtonTapEvent?.Invoke();
        _vipButton.ClickEvent += () => VipButtonTapEvent?.Invoke();
        _galleryButton.ClickEvent += () => GalleryButtonTapEvent?.Invoke();
        PhotoGiftsButton.ClickEvent += () => GiftsButtonTapEvent?.Invoke();
        PhotoGiftsEventButton.ClickEvent += () => GiftsEventButtonTapEvent?.Invoke();
        _wheelButton.ClickEvent += () => WheelButtonTapEvent?.Invoke();
        _vipButton.TimerFinishedEvent += () =>
        {
            BlockVipButton(false);
            VipDateTimerFinished?.Invoke();
        };
    }

    public event Action? BackButtonTapEvent;

    /// <summary>The screen is there: the conversation can begin.</summary>
    public event Action? SceneStartEvent;

    public event Action? SkipDelayTapEvent;

    /// <summary>The player has read everything, and would like to meet somebody else.</summary>
    public event Action? MatchesTapEvent;

    public event Action? DateButtonTapEvent;

    /// <summary>The date in the player's own room.</summary>
    public event Action? VipButtonTapEvent;

    /// <summary>There can be another one.</summary>
    public event Action? VipDateTimerFinished;

    public event Action? GalleryButtonTapEvent;

    public event Action? ProfileButtonTapEvent;

    public event Action? GiftsButtonTapEvent;

    public event Action? GiftsEventButtonTapEvent;

    public event Action? WheelButtonTapEvent;

    public event Action? LanguageButtonTapEvent;

    public SympathyProgressBarView SympathyProgressBarView => _header.SympathyProgressBar;

    public PlayerAvatarView PlayerAvatarView => _header.PlayerAvatarView;

    public ChatGiftsButton PhotoGiftsButton { get; } = new("GiftFlow") { Name = "Gifts" };

    public ChatGiftsButton PhotoGiftsEventButton { get; } = new("EventPoints") { Name = "Holiday gifts" };

    public ChatInputView InputView { get; }

    public ChatMessageList ChatAdapter { get; }

    /// <summary>Shows all that was played before, at once.</summary>
    public void AddControllersList(IEnumerable<BaseChatActionController> controllers) => ChatAdapter.AddControllers(controllers);

    /// <summary>Shows an action that begins to play, where its kind belongs.</summary>
    public void AddNewController(BaseChatActionController controller)
    {
        switch (controller.ChatControllerType)
        {
            case ChatControllerType.Input:
                ((BaseChatInputActionController)controller).UpdateInputView();
                break;
            case ChatControllerType.Chat:
                ChatAdapter.AddController(controller);
                break;
            case ChatControllerType.LastMessage when ChatAdapter.Items.Count > 0:
                ChatAdapter.Items[^1].AddSupportItemController(controller);
                ChatAdapter.RefreshItemsSize(ChatAdapter.Items[^1]);
                break;
            case ChatControllerType.LastMessage:
                Log.Error($"There is no message for {controller.ChatAction.UID}");
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(controller), controller.ChatControllerType, "There is no such kind of a played action.");
        }
    }

    public void SetAvatarSprite(Sprite? avatar) => _header.SetAvatar(avatar);

    public void SetName(string name) => _header.SetName(name);

    public void SetLanguage(string displayCode) => _header.SetLanguage(displayCode);

    public void SetProfileStatus(bool online) => _header.SetStatus(online);

    /// <summary>Photos that are still for sale.</summary>
    public void SetPaidPhotoCounter(int count) => _galleryButton.Count = count;

    public void InitSympathyMarkers(IEnumerable<SympathyMarkerData> current, IEnumerable<SympathyMarkerData> nextLevel)
    {
        foreach (var marker in current)
            SympathyProgressBarView.AddRewardProgressBarMarker(marker.MarkerIndex, marker.MarkerIcon, marker.MarkerText);
        foreach (var marker in nextLevel)
            SympathyProgressBarView.AddNextLevelRewardProgressBarMarker(marker.MarkerPercentPosition, marker.MarkerIcon, marker.MarkerText);
    }

    public void SetSympathy(float value) => SympathyProgressBarView.SetSympathy(value);

    public void SetSympathyWithAnimation(float value) => SympathyProgressBarView.SetSympathyAnimation(value);

    /// <summary>A tap on the character's picture leads somewhere.</summary>
    public void AllowProfile(bool allow) => _header.AvatarGalleryButton.TakesTaps = allow;

    public void ShowDateButton(bool show)
    {
        _dateHint.Active = show;
        _dateHint.Text = Localization.Get("loc_date_hint");
        Show(_dateButton, show);
    }

    public void ShowVipButton(bool show) => Show(_vipButton, show);

    public void BlockVipButton(bool isBlocked) => _vipButton.Enabled = !isBlocked;

    public void ShowGalleryButton(bool show) => Show(_galleryButton, show);

    public void ShowWheelButton(bool show) => Show(_wheelButton, show);

    /// <summary>Turns that wait at the wheel.</summary>
    public void SetActiveAlertWheel(int count) => _wheelButton.Count = count;

    public void ShowGiftsButton(bool show) => Show(PhotoGiftsButton, show);

    public void ShowGiftsEventButton(bool show) => Show(PhotoGiftsEventButton, show);

    /// <summary>The character is away, but would come for this.</summary>
    public void SetHighlightVipButtonState(bool isHighlighted) => _vipButton.SetHighlight(isHighlighted);

    /// <param name="wait">Until the next date in the player's room.</param>
    public void InitTimer(TimeSpan wait)
    {
        BlockVipButton(wait > TimeSpan.Zero);
        _vipButton.InitTimer(wait, DateFormatView.HouseClear);
    }

    /// <summary>The panel that offers to skip the wait, in place of the answers.</summary>
    public void ShowSkipPanel(bool show)
    {
        if (_skipDelayPanel.Active == show)
            return;

        _skipDelayPanel.Active = show;
        InputView.HideAll(keepPlace: !show);
    }

    /// <summary>How long the character is away, from now on.</summary>
    public void SetSkipDelayTime(TimeSpan wait) => _skipDelayPanel.SetTime(wait);

    /// <summary>There is nothing left to answer, and nothing to wait for.</summary>
    public void ShowStoryEnd(bool show)
    {
        if (_storyEndPanel.Active == show)
            return;

        _storyEndPanel.Active = show;
        InputView.HideAll(keepPlace: !show);
    }

    public void SetSkipDelayPrice(int price, string characterName, int messageNumber, string sale, int experience) =>
        _skipDelayPanel.Show(price, characterName, messageNumber, sale, experience);

    /// <param name="points">That a skip earns; none while no holiday event pays any.</param>
    public void SetEventCount(int? points) => _skipDelayPanel.SetEventCount(points);

    public void SendSkipExperience() => SendExperience(_skipDelayPanel.ExperienceMark);

    public Task CollectEventPointReward(CurrencySpanData span) => CollectEventPointReward(span, _skipDelayPanel.EventMark);

    /// <summary>Stars fly from what earned them to the player's level.</summary>
    public void SendExperience(Node? mark)
    {
        if (mark is not null)
            new FromToVFX().Init(mark, PlayerAvatarView.PlayerLevel, this, Picture(Currency.Exp), Stars, Motion.PrizesApart, delay: 0);
    }

    /// <summary>The same once the smile has popped up: they would cover it.</summary>
    public void SendSmileExperience(SmileView? smile) => Stage!.Frames.Run(async () =>
    {
        if (await Stage.Frames.Delay(SmileView.PopSeconds, Lifetime.Token) && smile is { Live: true })
            SendExperience(smile.ExperienceMark);
    });

    /// <summary>Event points fly from what earned them to their balance, which comes into view for that.</summary>
    public async Task CollectEventPointReward(CurrencySpanData span, Node? mark)
    {
        var header = CurrencyHeaderManager.Instance;
        header.SetCurrencyCount(span.Currency, span.BaseValue);
        if (mark is not null)
            new FromToVFX().Init(mark, header.TargetIcon, header.Flights, Picture(span.Currency), Stars, Motion.PrizesApart, delay: BalanceSeconds);

        var frames = Stage!.Frames;
        if (await header.ShowCurrencyPanel(CurrencyPanelPositions.TotemWindow) && await frames.Delay(Motion.Fly)
            && await header.SetCurrencyCountAnimation(span.NewValue) && await frames.Delay(BalanceSeconds))
        {
            await header.HideCurrencyPanel();
        }
    }

    public void ShowReaction(ReactionType reaction) => _reactionNotificationView.ShowNotification(reaction);

    /// <summary>Room under the panel for an advert.</summary>
    public void ShowBanner(float height)
    {
        _bannerHeight = height;
        ArrangePanel();
    }

    public void LockChatScroll() => ChatAdapter.Locked = true;

    public void UnlockChatScroll() => ChatAdapter.Locked = false;

    protected override void OnStart() => SceneStartEvent?.Invoke();

    private static Label Picture(Currency currency) => new() { Text = RichText.Sprite(currency.ToString()) };

    private void Show(ChatToolButton tool, bool show)
    {
        tool.Active = show;
        ArrangePanel();
    }

    private void ArrangePanel()
    {
        var tools = _tools.Children.Any(static tool => tool.Active) ? ToolsHeight : 0;
        var height = BaseBottomOffset - ToolsHeight + tools;
        _bottomPanel.Height = height;
        _bottomPanel.Margin = new(0, 0, 0, _bannerHeight);
        ChatAdapter.Margin = new(0, Sizes.ChatHeader, 0, height + _bannerHeight);
        InputView.Margin = _dateHint.Margin = _skipDelayPanel.Margin = _storyEndPanel.Margin = new(12, tools, 12, 0);
    }
}
