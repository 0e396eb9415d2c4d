namespace Kestrune.Views;

/// <summary>A photo in the conversation: for sale under a blur, or to look at.</summary>
public sealed class ChatPhotoView : Button
{
    private const float PhotoWidth = 222;
    private const float TicketsWidth = 104;
    private const float LockedHeight = 142;
    private const float OpenHeight = 264;
    private static readonly Corners PhotoCorners = new(Sizes.CardCorner, Sizes.CardCorner, Sizes.CardCorner, Sizes.BubbleTailCorner);

    /// <summary>White words can be read on the lightest photo.</summary>
    private static readonly SKColor Veil = Colors.Night.WithAlpha(0x28);

    private static readonly ParticleStyle Embers = ParticleStyle.Hearts with
    {
        Colors = [Colors.Evening, new(0xFF, 0xC2, 0x8A)],
        Burst = 4,
        Rate = 5,
        Seconds = null,
        Size = new(8, 16),
        Speed = new(6, 14),
        Fall = 0,
    };

    private readonly Box _eveningFrame;
    private readonly Particles _eveningEffect;
    private readonly Icon _missing;
    private readonly Container _offer;
    private readonly Box _veil;
    private readonly Label _title;
    private readonly Icon _scratchHint;
    private readonly Label _photoHotness;
    private readonly Icon _lock;
    private readonly Row _buttons;

    public ChatPhotoView()
    {
        Width = PhotoWidth;
        PressedScale = 0.98f;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Empty, Corners = PhotoCorners, Shadow = Shadows.Card },
            _missing = new Icon(Icons.Gallery) { Color = Colors.InkOff, Width = 44, Height = 44, Anchor = Anchor.Center },
            Thumbnail = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = new(0.5f, 0.3f), Corners = PhotoCorners },
            _offer = new Container
            {
                Width = Length.Fill, Height = Length.Fill,
                Children =
                [
                    _veil = new Box { Width = Length.Fill, Height = Length.Fill, Corners = PhotoCorners },
                    _eveningFrame = new Box { Width = Length.Fill, Height = Length.Fill, Corners = PhotoCorners, Color = Colors.Evening.WithAlpha(0x24), Border = new(Colors.Evening, 2) },
                    _eveningEffect = new Particles(Embers) { Width = Length.Fill, Height = Length.Fill, Margin = new(12, 24, 12, 12) },
                    new Column
                    {
                        Anchor = Anchor.Top, Align = Align.Center, Margin = new(10, 14, 10, 0), Spacing = 4,
                        Children =
                        [
                            _lock = new Icon(Icons.Lock) { Color = SKColors.White, Width = 28, Height = 28 },
                            _title = new Label { Style = TextStyle.Small.In(SKColors.White) with { Weight = 800 }, TextAlign = TextAlign.Center, MaxLines = 2 },
                        ],
                    },
                    _buttons = new Row { Anchor = Anchor.Bottom, Margin = new(10, 0, 10, 14), Spacing = 8 },
                ],
            },
            _scratchHint = new Icon(Icons.Tap) { Color = SKColors.White, Width = 44, Height = 44, Anchor = Anchor.Center },
            _photoHotness = new Label { Style = TextStyle.Body, Anchor = Anchor.TopRight, Margin = new(0, 8, 8, 0) },
        ];
        Picture = null;
    }

    /// <summary>Where the photo grows out of when it opens.</summary>
    public Image Thumbnail { get; }

    /// <summary>Blurred while it is for sale, and until it was scratched free. None while it could not be fetched.</summary>
    public Sprite? Picture
    {
        get => Thumbnail.Sprite;
        set
        {
            Thumbnail.Sprite = value;
            _missing.Active = value is null && !_scratchHint.Active;
            _veil.Color = value is null ? Colors.InkSoft : Veil;
        }
    }

    /// <param name="title">Above the buttons.</param>
    /// <param name="peppers">How hot it is, in pictures.</param>
    /// <param name="buttons">One for each way to pay.</param>
    /// <param name="hasEveningEffect">A glowing frame and drifting hearts mark an evening photo.</param>
    public void ShowOffer(string title, string peppers, IReadOnlyList<GameButton> buttons, bool hasEveningEffect)
    {
        _eveningFrame.Active = hasEveningEffect;
        if (hasEveningEffect)
            _eveningEffect.Play();
        else
            _eveningEffect.Clear();

        Height = LockedHeight;
        _scratchHint.Active = false;
        Enabled = false;
        _offer.Active = true;
        _title.Text = title;
        _photoHotness.Text = peppers;
        _buttons.Children = buttons;
        _buttons.Width = buttons.Count > 1 ? Length.Fill : Length.Fit;
        foreach (var button in buttons)
            button.Width = button is TicketsButton ? TicketsWidth : _buttons.Width;
    }

    /// <summary>Where the button for this offer says what it earns.</summary>
    public Node? FindGain(int offer) => (_buttons.Children.ElementAtOrDefault(offer) as GameButton)?.ExperienceMark;

    /// <param name="tap">Opens it; none for a picture that is only shown.</param>
    /// <param name="isBlurred">The player's own, but still to be scratched free.</param>
    public void ShowOpen(Action? tap, bool isBlurred = false)
    {
        _scratchHint.Active = isBlurred;
        Height = OpenHeight;
        _offer.Active = false;
        _eveningEffect.Clear();
        _photoHotness.Text = "";
        _buttons.Children = [];
        Enabled = tap is not null;
        ReplaceListeners(tap);
    }

    // What cannot be tapped is still meant to be seen.
    protected override void OnEnabledChanged(bool enabled)
    {
    }
}
