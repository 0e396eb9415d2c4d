/*
 * Lays out a popup panel as a column of title, text and optional actions, with a round picture
 * disc and a close button as its siblings. The constructor fixes the picture and the disc's
 * gradient, while the popup that uses the panel sets the labels' text and handles the buttons
 * through the exposed properties.
 */
namespace Kestrune.Views.Popups;

/// <summary>The panel of the wheel's and the totem's small popups: a picture over the top edge, a title, a text and a close button.</summary>
public sealed class HeroPaper : PopupPaper
{
    /// <summary>
    /// The column's top padding follows from this: 136 / 2 + 14 = 82, which keeps the title clear
    /// of the disc's lower half.
    /// </summary>
    private const float DiscSize = 136;
    private const float PictureSize = 88;

    private readonly Column _content;

    public HeroPaper(string spriteId, Gradient disc)
    {
        Anchor = Anchor.Center;
        Margin = new(0, 40, 0, 0);
        Children =
        [
            _content = new Column
            {
                Width = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(Sizes.PopupMargin, (DiscSize / 2) + 14, Sizes.PopupMargin, Sizes.PopupMargin),
                Children =
                [
                    Title = new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center },
                    Text = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                ],
            },
            new HeroDisc(DiscSize, new Box
            {
                Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Gradient = disc,
                Children = [new Picture { SpriteId = spriteId, Width = PictureSize, Height = PictureSize, Anchor = Anchor.Center }],
            }),
            CloseButton = RoundButton.Cross(),
        ];
    }

    public static Gradient VioletDisc { get; } = Gradient.Down(new(0x7F, 0x50, 0xDC), new(0x43, 0x20, 0x89));

    public Label Title { get; }

    public Label Text { get; }

    public RoundButton CloseButton { get; }

    /// <summary>The nodes below the text, from top to bottom.</summary>
    public IReadOnlyList<Node> Actions
    {
        // An object initializer runs after the constructor, so _content already holds the title
        // and the text, and the actions are appended below them in the given order.
        init
        {
            foreach (var action in value)
                _content.Add(action);
        }
    }
}
