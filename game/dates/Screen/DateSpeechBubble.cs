/*
 * Builds a bubble from a paper, which holds the text and its effects, and a name tag laid over the
 * paper's top edge. The constructor's flag sets the paper's kind and the tag's colour, while
 * IsAtRight can later move the bubble to the other side without changing either.
 */
namespace Kestrune.Views;

/// <summary>A spoken line on a date, with the speaker's name on its upper edge.</summary>
internal sealed class DateSpeechBubble : Container
{
    /// <summary>
    /// The paper starts this far below the top of the bubble. The tag is 24 high, so 16 stand above
    /// the paper and 8 overlap it.
    /// </summary>
    private const float NameOverhang = 16;

    private readonly BubblePaper _paper;
    private readonly Label _text;
    private readonly Box _nameTag;
    private readonly Label _name;
    private readonly Shine _shiny;
    private readonly SetVFXSizeInMessage _vfx;

    public DateSpeechBubble(bool isPlayers)
    {
        Active = false;
        Children =
        [
            _paper = new BubblePaper
            {
                Kind = isPlayers ? BubbleKind.Yours : BubbleKind.Theirs, MinSize = new(140, 0), Margin = new(0, NameOverhang, 0, 0),
                Children =
                [
                    _text = new Label { Style = TextStyle.Strong with { Size = 17, LineHeight = 24 }, Margin = new(18, 14) },
                    _shiny = new Shine { Corners = BubblePaper.YourCorners },
                    _vfx = new SetVFXSizeInMessage(),
                ],
            },
            _nameTag = new Box
            {
                Color = isPlayers ? Colors.Ink : Colors.Rose, Corners = Corners.Round, Height = 24, Margin = new(16, 0),
                Children = [_name = new Label { Style = TextStyle.Small.In(SKColors.White), Anchor = Anchor.Center, Margin = new(12, 0), MaxLines = 1 }],
            },
        ];
        // Must follow Children, because the setter changes the paper and the name tag created
        // there.
        IsAtRight = isPlayers;
    }

    /// <summary>The side of the screen on which the speaker stands.</summary>
    public bool IsAtRight
    {
        set
        {
            // Anchor and pivot share the bottom corner on the speaker's side, (1, 1) at the right
            // and (0, 1) at the left. The margin of 48 stays free on the opposite side.
            Anchor = value ? Anchor.BottomRight : Anchor.BottomLeft;
            Pivot = new(value ? 1 : 0, 1);
            Margin = value ? new(48, 0, Sizes.PageMargin, 0) : new(Sizes.PageMargin, 0, 48, 0);
            _nameTag.Anchor = value ? Anchor.TopRight : Anchor.TopLeft;
            _paper.Corners = value ? BubblePaper.YourCorners : BubblePaper.TheirCorners;
        }
    }

    public string Text
    {
        get => _text.Text;
        set => _text.Text = value;
    }

    public string Speaker
    {
        set
        {
            _name.Text = value;
            // An empty name hides the whole tag, not just its label.
            _nameTag.Active = value.Length > 0;
        }
    }

    public SKColor Tint
    {
        set => _paper.Color = value;
    }

    public void SetPaper(BubbleKind kind, bool shine)
    {
        _paper.Kind = kind;
        // Read after Kind is set, so that the text colour belongs to the new paper.
        _text.Color = _paper.TextColor;
        // Effects of the previous line are cleared first, so a plain paper after a shining one
        // does not keep them.
        _shiny.Stop();
        _vfx.Clear();
        if (!shine)
            return;

        _shiny.PlayEvery(Motion.ShineEvery);
        _vfx.Play();
    }
}
