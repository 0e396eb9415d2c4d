namespace Kestrune;

public enum ButtonSize
{
    Large,

    /// <summary>In cards and popups with several buttons.</summary>
    Medium,
    Small,
}

/// <summary>The game's button: a rounded face that sinks onto a darker lip when pressed. It can have an icon, a price and an experience label.</summary>
public abstract class GameButton : Button
{
    private const float LipHeight = 4;
    private const float PressedDown = 3;
    private const byte PlateAlpha = 200;

    /// <summary>Nobody can read an offer and decide any quicker.</summary>
    private const double OfferSeconds = 1.5;

    private readonly ButtonColors _colors;
    private readonly Container _body;
    private readonly Box _face;
    private readonly Row _content;
    private readonly Label _label;
    private ButtonSize _size;
    private Icon? _icon;
    private Box? _pill;
    private Label? _price;
    private Box? _experiencePlate;
    private Label? _experience;
    private ExperienceChip? _chip;
    private Tween? _press;

    private protected GameButton(ButtonColors colors)
    {
        _colors = colors;
        PressedScale = 1;
        if (colors.IsForSale)
            MakeOffer();
        Children =
        [
            _body = new Container
            {
                Width = Length.Fill, Height = Length.Fill,
                Children =
                [
                    _face = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round },
                    _content = new Row
                    {
                        Anchor = Anchor.Center, Align = Align.Center, Spacing = 8,
                        Children = [_label = new Label { TextAlign = TextAlign.Center, MaxLines = 2, PrefersOneLine = true }],
                    },
                ],
            },
        ];
        ButtonSize = ButtonSize.Large;
        ShowColors();
    }

    public override string Text
    {
        get => _label.Text;
        set
        {
            _label.Text = value;
            _label.Active = value.Length > 0;
            ArrangeContent();
        }
    }

    public ButtonSize ButtonSize
    {
        get => _size;
        set
        {
            _size = value;
            Height = Face;
            _label.Style = value switch
            {
                ButtonSize.Large => TextStyle.Head,
                ButtonSize.Medium => TextStyle.Number,
                _ => TextStyle.Number with { Size = 15, LineHeight = 20 },
            };
            ShowColors();
            ArrangeContent();
        }
    }

    /// <summary>One of <see cref="Icons"/>, shown before the caption. For a sprite, put &lt;sprite name=Ads&gt; into the text.</summary>
    public string Icon
    {
        get => _icon?.Shape ?? "";
        set
        {
            if (_icon is null)
                _content.Add(_icon = new Icon(), 0);
            _icon.Shape = value;
            _icon.Active = value.Length > 0;
            ShowColors();
        }
    }

    /// <summary>A node before the caption, for a picture that is animated or swapped.</summary>
    public Node Leading
    {
        init => _content.Add(value, 0);
    }

    /// <summary>The price, such as "&lt;sprite name=Coins&gt; 15". Shown in a white pill at the right end, or centred if there is no caption.</summary>
    public string Price
    {
        get => _price?.Text ?? "";
        set
        {
            if (_pill is null || _price is null)
            {
                _pill = new Box
                {
                    Color = Colors.Paper, Corners = Corners.Round,
                    Children = [_price = new Label { Style = TextStyle.Number, Anchor = Anchor.Center, Margin = new(9, 0), MaxLines = 1 }],
                };
                _content.Add(_pill);
            }

            _price.Text = value;
            _pill.Active = value.Length > 0;
            ArrangeContent();
        }
    }

    /// <summary>The reward, such as "&lt;sprite name=Exp&gt; +5". Shown between caption and price, or on the top edge if one of them is missing.</summary>
    public string Experience
    {
        get;
        set
        {
            field = value;
            ArrangeContent();
        }
    } = "";

    /// <summary>The node that shows the experience, or null.</summary>
    public Node? ExperienceMark => Experience.Length == 0 ? null : _experiencePlate is { Active: true } ? _experience : _chip;

    /// <summary>Centres the caption of a button with a price instead of left-aligning it.</summary>
    public bool CentersWords
    {
        get;
        init
        {
            field = value;
            ArrangeContent();
        }
    }

    /// <summary>The experience stands on the top edge even when there are words and a price.</summary>
    public bool ExperienceAbove { get; init; }

    /// <summary>Looks disabled but still takes taps: for a price that the player cannot pay.</summary>
    public bool Muted
    {
        get;
        set
        {
            field = value;
            OnEnabledChanged(Enabled);
        }
    }

    protected override Edges Bleed => new(30, 20, 30, 40);

    private bool IsLit => Enabled && !Muted;

    private float Face => _size switch
    {
        ButtonSize.Large => 56,
        ButtonSize.Medium => 48,
        _ => 44,
    };

    /// <summary>What the button does can't be taken back, so it waits like an offer.</summary>
    public void MakeFinal() => MakeOffer();

    /// <summary>Content of a subclass, which sinks with the face when pressed.</summary>
    protected void AddToFace(Node content) => _body.Add(content);

    protected override Vector2 Measure(Vector2 room)
    {
        // Add side padding when the width is not fixed.
        var ends = WidthIsGiven || _colors.Lip.Alpha == 0 ? 0 : _size == ButtonSize.Large ? 28 : 20;
        return base.Measure(room - new Vector2(ends, 0)) + new Vector2(ends, 0);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (!IsLit || _colors.Lip.Alpha == 0)
            return;

        canvas.Save();
        canvas.Translate(0, LipHeight);
        if (!Pressed)
            _colors.Glow.Draw(canvas, Size, Corners.Round);
        using var lip = Corners.Round.Of(SKRect.Create(Size.X, Size.Y));
        using var paint = new SKPaint { Color = _colors.Lip, IsAntialias = true };
        canvas.DrawRoundRect(lip, paint);
        canvas.Restore();
    }

    protected override void OnPressedChanged(bool pressed)
    {
        _press?.Stop();
        _press = _body.MoveTo(new(0, pressed ? PressedDown : 0), PressSeconds);
        Redraw();
    }

    protected override void OnEnabledChanged(bool enabled)
    {
        ShowColors();
        Redraw();
    }

    /// <summary>The button costs something, so impatient taps must not press it.</summary>
    private protected void MakeOffer() => (ReadingSeconds, NeedsRest) = (OfferSeconds, true);

    private void ShowColors()
    {
        var text = IsLit ? _colors.Text : Colors.InkSoft;
        _face.Gradient = IsLit ? _colors.Face : null;
        _face.Color = _colors.Lip.Alpha == 0 ? SKColors.Transparent : IsLit ? Colors.Paper : Colors.Off;
        _label.Color = text;
        _icon?.Color = text;
        _experience?.Color = text;
    }

    private void ArrangeContent()
    {
        var priced = _pill is { Active: true };
        var worded = _label.Active && Text.Length > 0;
        ShowExperience(spread: priced && worded && !ExperienceAbove);

        // With a price the caption is left-aligned, so that the captions of stacked buttons line up.
        var spread = priced && worded;
        var pill = _size switch
        {
            ButtonSize.Large => 36,
            ButtonSize.Medium => 34,
            _ => 33,
        };
        var end = (Face - pill) / 2;
        if (_pill is not null)
        {
            _pill.Height = pill;
            _pill.Floating = spread && CentersWords;
            _pill.Anchor = _pill.Floating ? Anchor.Right : default;
            _pill.Margin = _pill.Floating ? new(0, 0, end, 0) : default;
        }

        _content.Width = spread ? Length.Fill : Length.Fit;
        _content.Justify = Justify.Center;
        _content.Padding = spread && !CentersWords ? new(_size == ButtonSize.Large ? 20 : 16, 0, end, 0) : new(10, 0);
        _label.Width = spread && !CentersWords ? Length.Fill : Length.Fit;
        _label.TextAlign = spread && !CentersWords ? TextAlign.Start : TextAlign.Center;
    }

    private void ShowExperience(bool spread)
    {
        var inside = spread && Experience.Length > 0;
        if (inside && _experiencePlate is null)
        {
            // A yellow star disappears on gold, so it gets a pale plate there. The plate reaches into the row's gaps and takes no room from the caption.
            _experiencePlate = new Box
            {
                Color = _colors == ButtonColors.Gold ? Colors.Paper.WithAlpha(PlateAlpha) : SKColors.Transparent,
                Corners = Corners.Round, Height = 22, Margin = new(-4, 0, -5, 0),
                Children = [_experience = new Label { Style = TextStyle.Tiny.In(_colors.Text), Anchor = Anchor.Center, Margin = new(4, 0, 5, 0), MaxLines = 1 }],
            };
            _content.Add(_experiencePlate, _content.IndexOf(_pill!));
        }

        _experience?.Text = Experience;
        _experiencePlate?.Active = inside;

        var above = !spread && Experience.Length > 0;
        // The negative margin lets a chip with holiday points be wider than a narrow button.
        if (above && _chip is null)
            _body.Add(_chip = new ExperienceChip { Anchor = ExperienceChip.OnTopEdge, Margin = new(-24, 0, 8, 0) });
        if (_chip is not null)
            (_chip.Text, _chip.Active) = (Experience, above);
    }
}

/// <summary>The primary button; one per screen.</summary>
public sealed class RoseButton() : GameButton(ButtonColors.Rose)
{
    private bool? _isDefault;

    /// <summary>Unless set, true as long as the button shows neither a price nor a video.</summary>
    public override bool IsDefault
    {
        get => _isDefault ?? (Price.Length == 0 && !Text.Contains("<sprite", StringComparison.Ordinal));
        set => _isDefault = value;
    }
}

/// <summary>Costs coins. Never for anything that is free.</summary>
public sealed class GoldButton() : GameButton(ButtonColors.Gold);

/// <summary>Costs gifts.</summary>
public sealed class VioletButton() : GameButton(ButtonColors.Violet);

/// <summary>Buys an evening photo.</summary>
public sealed class EveningButton() : GameButton(ButtonColors.Evening);

/// <summary>The secondary button.</summary>
public sealed class WhiteButton() : GameButton(ButtonColors.White);

/// <summary>The tertiary button: a caption without a background.</summary>
public sealed class TextButton() : GameButton(ButtonColors.Bare);
