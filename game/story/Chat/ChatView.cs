using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Views;

/// <summary>The chat's screen. It shows what it is given and reports taps; the story is played elsewhere.</summary>
public sealed class ChatView : Container
{
    /// <summary>The height of the bottom panel, without a banner.</summary>
    private const float BaseBottomOffset = Sizes.ChatPanel;

    private const int Stars = 5;

    /// <summary>The time that the header's currency panel needs to slide in.</summary>
    private const double BalanceSeconds = 0.6;

    /// <summary>The row of round buttons. Without any, the panel is lower by this much.</summary>
    private const float ToolsHeight = 48;

    /// <summary>The toast is a little higher than the round buttons, and reaches this far below their row.</summary>
    private const float ToastDrop = 10;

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
    private readonly FromToVFX _rewardOverlayVFX = new();
    private float _bannerHeight;
    private bool _hasVipButton;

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
            _reactionNotificationView = new ReactionNotificationView { Anchor = Anchor.Bottom, Color = Colors.Blush, Shadow = null, TakesTaps = true, Solid = true },
        ];

        ArrangePanel();

        _header.BackButton.ClickEvent += OnBackButtonTapEvent;
        _header.AvatarGalleryButton.ClickEvent += OnProfileButtonTapEvent;
        _header.LanguageButton.ClickEvent += OnLanguageButtonTapEvent;
        _skipDelayPanel.SkipTapEvent += OnSkipDelayTapEvent;
        _storyEndPanel.MatchesTapEvent += OnMatchesTapEvent;
        _dateButton.ClickEvent += OnDateButtonTapEvent;
        _vipButton.ClickEvent += OnVipButtonTapEvent;
        _galleryButton.ClickEvent += OnGalleryButtonTapEvent;
        PhotoGiftsButton.ClickEvent += OnGiftsButtonTapEvent;
        PhotoGiftsEventButton.ClickEvent += OnGiftsEventButtonTapEvent;
        _wheelButton.ClickEvent += OnWheelButtonTapEvent;
        _vipButton.TimerFinishedEvent += () =>
        {
            UpdateVipButtonState();
            VipDateTimerFinished?.Invoke();
        };

        // The toast takes the place of the round buttons, so that it covers no line of the chat.
        _reactionNotificationView.FadeEvent += isShown => _tools.FadeTo(isShown ? 0 : 1, ReactionNotificationView.FadeSeconds);
    }

    public event Action? BackButtonTapEvent;

    /// <summary>Raised once, before the view's first frame.</summary>
    public event Action? SceneStartEvent;

    public event Action? SkipDelayTapEvent;

    /// <summary>The button of the panel at the story's end.</summary>
    public event Action? MatchesTapEvent;

    public event Action? DateButtonTapEvent;

    /// <summary>The button for a date in the room.</summary>
    public event Action? VipButtonTapEvent;

    /// <summary>The wait for the next date in the room is over.</summary>
    public event Action? VipDateTimerFinished;

    public event Action? GalleryButtonTapEvent;

    public event Action? ProfileButtonTapEvent;

    public event Action? GiftsButtonTapEvent;

    public event Action? GiftsEventButtonTapEvent;

    public event Action? WheelButtonTapEvent;

    public event Action? LanguageButtonTapEvent;

    public SympathyProgressBarView SympathyProgressBarView => _header.SympathyProgressBar;

    public PlayerAvatarView PlayerAvatarView => _header.PlayerAvatarView;

    public Avatar ProfileImage => _header.ProfileImage;

    /// <summary>The experience that skipping the wait grants. Fill it before <see cref="SetSkipDelayPrice"/>.</summary>
    public XpView XpViewChapterSkip { get; } = new() { ExperienceSource = ExperienceSource.ChapterSkip };

    /// <summary>Receives the experience that popups have banked.</summary>
    public XpView XpViewDelayedXp { get; } = new();

    public ChatGiftsButton PhotoGiftsButton { get; } = new("GiftFlow") { Name = "Gifts" };

    public ChatGiftsButton PhotoGiftsEventButton { get; } = new("EventPoints") { Name = "Holiday gifts" };

    public ChatInputView InputView { get; }

    public ChatMessageList ChatAdapter { get; }

    /// <summary>Replaces the list with the items of a replayed chat.</summary>
    public void AddControllersList(IEnumerable<BaseChatActionController> controllers) => ChatAdapter.AddControllers(controllers);

    /// <summary>Places a new controller by its <see cref="ChatControllerType"/>.</summary>
    public void AddNewController(BaseChatActionController controller)
    {
        switch (controller.ChatControllerType)
        {
            case ChatControllerType.Input:
                AddNewInputController((BaseChatInputActionController)controller);
                break;
            case ChatControllerType.Chat:
                ChatAdapter.AddController(controller);
                break;
            case ChatControllerType.LastMessage when ChatAdapter.Items.Count > 0:
                ChatAdapter.Items[^1].AddSupportItemController(controller);
                if (ChatAdapter.FindRow(ChatAdapter.Items[^1]) is { } item)
                    ChatAdapter.RefreshItemsSize(item, isBelowLine: true);
                break;
            case ChatControllerType.LastMessage:
                Log.Error($"There is no message for {controller.ChatAction.UID}");
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(controller), controller.ChatControllerType, "There is no such kind of a played action.");
        }
    }

    public void AddNewInputController(BaseChatInputActionController controller) => controller.UpdateInputView();

    public void SetAvatarSprite(Sprite? avatar) => ProfileImage.Picture = avatar;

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

    /// <summary>Whether the character's avatar takes taps.</summary>
    public void AllowProfile(bool allow) => _header.AvatarGalleryButton.TakesTaps = allow;

    public void ShowDateButton(bool show)
    {
        _dateHint.Active = show;
        _dateHint.Text = Localization.Get("loc_date_hint");
        Show(_dateButton, show);
        ShowVipButton(_hasVipButton);
    }

    /// <summary>Hidden while the story offers a date: one invitation at a time.</summary>
    public void ShowVipButton(bool show)
    {
        _hasVipButton = show;
        Show(_vipButton, show && !_dateButton.Active);
    }

    public void BlockVipButton(bool isBlocked) => _vipButton.Enabled = !isBlocked;

    public void ShowGalleryButton(bool show) => Show(_galleryButton, show);

    public void ShowWheelButton(bool show) => Show(_wheelButton, show);

    /// <summary>The badge with the number of available spins.</summary>
    public void SetActiveAlertWheel(int count) => _wheelButton.Count = count;

    public void ShowGiftsButton(bool show) => Show(PhotoGiftsButton, show);

    public void ShowGiftsEventButton(bool show) => Show(PhotoGiftsEventButton, show);

    /// <summary>Highlights the date in the room while the character is offline.</summary>
    public void SetHighlightVipButtonState(bool isHighlighted) => _vipButton.SetHighlight(isHighlighted);

    /// <param name="wait">Until the next date in the player's room.</param>
    public void InitTimer(TimeSpan wait)
    {
        _vipButton.InitTimer(wait, DateFormatView.HouseClear);
        UpdateVipButtonState();
    }

    /// <summary>The button is blocked while its countdown runs.</summary>
    public void UpdateVipButtonState() => BlockVipButton(_vipButton.IsCounting);

    /// <summary>The panel that offers to skip the wait, in place of the answers.</summary>
    public void ShowSkipPanel(bool show)
    {
        if (_skipDelayPanel.Active == show)
            return;

        _skipDelayPanel.Active = show;
        InputView.HideAll(keepPlace: !show);
    }

    /// <summary>Starts the skip panel's countdown.</summary>
    public void SetSkipDelayTime(TimeSpan wait) => _skipDelayPanel.SetTime(wait);

    /// <summary>The panel at the story's end, in place of the answers.</summary>
    public void ShowStoryEnd(bool show)
    {
        if (_storyEndPanel.Active == show)
            return;

        _storyEndPanel.Active = show;
        InputView.HideAll(keepPlace: !show);
    }

    /// <summary>What the panel at the story's end leads to.</summary>
    public void SetPastime(Pastime pastime) => _storyEndPanel.Pastime = pastime;

    public void SetSkipDelayPrice(int price, string characterName, int messageNumber, string sale) =>
        _skipDelayPanel.Show(price, characterName, messageNumber, sale, XpViewChapterSkip.Experience);

    /// <param name="points">The holiday points for a skip; null hides the badge.</param>
    public void SetEventCount(int? points) => _skipDelayPanel.SetEventCount(points);

    public void SendSkipExperience() => SendExperience(_skipDelayPanel.ExperienceMark);

    public Task CollectEventPointReward(CurrencySpanData span) => CollectEventPointReward(span, _skipDelayPanel.EventView, _rewardOverlayVFX);

    /// <summary>Stars fly from the mark to the player's level.</summary>
    public void SendExperience(Node? mark)
    {
        if (mark is not null)
            new FromToVFX().Init(mark, PlayerAvatarView.PlayerLevel, this, Picture(Currency.Exp), Stars, Motion.PrizesApart, delay: 0);
    }

    /// <summary>The stars wait for the smile's animation, which they would cover.</summary>
    public void SendSmileExperience(SmileView? smile) => Stage!.Frames.Run(async () =>
    {
        if (await Stage.Frames.Delay(SmileView.PopSeconds, Lifetime.Token) && smile is { Live: true })
            SendExperience(smile.ExperienceMark);
    });

    /// <summary>Slides the header's balance in, flies the points there from their badge and counts up.</summary>
    public async Task CollectEventPointReward(CurrencySpanData span, EventPointsView badge, FromToVFX flight)
    {
        var header = CurrencyHeaderManager.Instance;
        header.SetCurrencyCount(span.Currency, span.BaseValue);
        if (badge.Live)
            flight.Init(badge, header.TargetIcon, header.Flights, Picture(span.Currency), Stars, Motion.PrizesApart, delay: BalanceSeconds);

        var frames = Stage!.Frames;
        if (await header.ShowCurrencyPanel(CurrencyPanelPositions.TotemWindow) && await frames.Delay(Motion.Fly)
            && await header.SetCurrencyCountAnimation(span.NewValue) && await frames.Delay(BalanceSeconds))
        {
            await header.HideCurrencyPanel();
        }
    }

    public void ShowReaction(ReactionType reaction) => _reactionNotificationView.ShowNotification(reaction);

    /// <summary>Makes room for an advert under the panel.</summary>
    public void ShowBanner(bool shown, float height)
    {
        _bannerHeight = shown ? height : 0;
        ArrangePanel();
    }

    public void LockChatScroll() => ChatAdapter.Locked = true;

    public void UnlockChatScroll() => ChatAdapter.Locked = false;

    protected override void OnStart() => OnSceneStartEvent();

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
        _reactionNotificationView.Margin = new(12, 0, 12, _bannerHeight + BaseBottomOffset - ToolsHeight - ToastDrop);
        InputView.Margin = _dateHint.Margin = _skipDelayPanel.Margin = _storyEndPanel.Margin = new(12, tools, 12, 0);
    }

    private void OnSceneStartEvent() => SceneStartEvent?.Invoke();

    private void OnBackButtonTapEvent() => BackButtonTapEvent?.Invoke();

    private void OnProfileButtonTapEvent() => ProfileButtonTapEvent?.Invoke();

    private void OnLanguageButtonTapEvent() => LanguageButtonTapEvent?.Invoke();

    private void OnSkipDelayTapEvent() => SkipDelayTapEvent?.Invoke();

    private void OnMatchesTapEvent() => MatchesTapEvent?.Invoke();

    private void OnDateButtonTapEvent() => DateButtonTapEvent?.Invoke();

    private void OnVipButtonTapEvent() => VipButtonTapEvent?.Invoke();

    private void OnGalleryButtonTapEvent() => GalleryButtonTapEvent?.Invoke();

    private void OnGiftsButtonTapEvent() => GiftsButtonTapEvent?.Invoke();

    private void OnGiftsEventButtonTapEvent() => GiftsEventButtonTapEvent?.Invoke();

    private void OnWheelButtonTapEvent() => WheelButtonTapEvent?.Invoke();
}
