namespace Kestrune.Views;

/// <summary>The full-screen window of a date, over the chat: a place with one or two people in it.</summary>
public sealed class DateView : DateWindow
{
    private const double WindowSeconds = 1;

    /// <summary>A person's share of the screen's height, and the most that their picture may be wider than the screen.</summary>
    private const float PersonHeight = 0.84f;
    private const float WidestPerson = 1.12f;
    private const float PersonAspect = 2 / 3f;

    private readonly Dictionary<string, DateCharacterView> _characterViews = [];
    private readonly ReactionNotificationView _reactionNotificationView = new() { Margin = new(64, 8, 12, 0) };
    private SKColor _light = SKColors.White;
    private int? _speaker;
    private Tween? _windowTween;

    public DateView()
    {
        Add(_reactionNotificationView);
        Background.PictureChangedEvent += LightPeople;
    }

    public string DateId { get; set; } = "";

    /// <summary>A resumed date is set up before it is shown, when the inactive window has no size of its own yet.</summary>
    private Vector2 ScreenSize => Parent?.Size ?? Size;

    public void ShowDateView(bool instant)
    {
        _windowTween?.Finish();
        Active = TakesTaps = true;
        HideTextElements();
        Alpha = instant ? 1 : 0;
        if (!instant)
            _windowTween = this.FadeTo(1, WindowSeconds);
    }

    /// <param name="hideBack">Ends on black, for a date without a chat behind it. Otherwise the window fades out.</param>
    public void HideDateWindow(bool hideBack)
    {
        _windowTween?.Stop();
        HideTextElements();
        if (hideBack)
            Background.FadeToBlack(WindowSeconds);
        _windowTween = hideBack ? Scenery.FadeTo(0, WindowSeconds).Then(ClearScene) : this.FadeTo(0, WindowSeconds).Then(CloseAtOnce);
    }

    /// <summary>For a date that is broken off while the chat stays open.</summary>
    public void CloseAtOnce()
    {
        _windowTween?.Stop();
        ClearScene();
        Active = TakesTaps = false;
    }

    public void SetBack(Sprite? sprite, DateBackground background)
    {
        if (sprite is null)
            ShowMissingPicture();
        Background.Show(sprite, background.ImageId, background.Align);
    }

    /// <summary>Ends when the character's pictures have loaded. Each drawing has one view, made on its first action.</summary>
    public Task SetCharacter(AssetBundleManager loader, DateCharacter character)
    {
        if (character.ImageId.Length == 0)
            return Task.CompletedTask;

        if (!_characterViews.TryGetValue(character.ImageId, out var view))
        {
            view = _characterViews[character.ImageId] = new DateCharacterView { Name = character.ImageId, Light = _light };
            view.Init(ScreenSize.X);
            view.PresenceChangedEvent += ArrangeCharacters;
            view.PictureMissingEvent += () => ShowMissingPicture();
            FitCharacter(view);
            Scenery.Add(view);
        }

        return view.SetCharacter(loader, character);
    }

    public void ShowReaction(ReactionType reaction) => _reactionNotificationView.ShowNotification(reaction);

    protected override void OnLineShown(int? speaker)
    {
        _speaker = speaker;
        HighlightSpeaker();
    }

    protected override bool IsAtRight(int speaker) => _characterViews.Values.Any(view => view.IsPresent && view.CharId < speaker);

    protected override void OnResize()
    {
        foreach (var view in _characterViews.Values)
            FitCharacter(view);
    }

    // The picture changes while the place is black, so people need no transition of their own.
    private void LightPeople()
    {
        _light = PlaceLight.On(Background.Picture);
        foreach (var view in _characterViews.Values)
            view.Light = _light;
    }

    private void FitCharacter(DateCharacterView view)
    {
        var width = Math.Min(ScreenSize.Y * PersonHeight * PersonAspect, ScreenSize.X * WidestPerson);
        view.Width = width;
        view.Height = width / PersonAspect;
    }

    /// <summary>One alone stands in the middle; two stand left and right, by their person numbers.</summary>
    private void ArrangeCharacters()
    {
        var present = _characterViews.Values.Where(static view => view.IsPresent).OrderBy(static view => view.CharId).ToList();
        foreach (var view in present)
            view.TakeSpot(present.Count == 1 ? 0 : view == present[0] ? -1 : 1);

        // Somebody who has just joined may be speaking already.
        HighlightSpeaker();
    }

    private void HighlightSpeaker()
    {
        var doesOneSpeak = _characterViews.Values.Any(view => view.IsPresent && view.CharId == _speaker);
        foreach (var view in _characterViews.Values)
            view.Highlight(isSpeaking: view.CharId == _speaker, isSilent: doesOneSpeak && view.CharId != _speaker);
    }

    private void ClearScene()
    {
        _speaker = null;
        _characterViews.Clear();
        Scenery.Clear();
        Scenery.Alpha = 1;
        Background.Reset();
        ShowMissingPicture(false);
    }
}
