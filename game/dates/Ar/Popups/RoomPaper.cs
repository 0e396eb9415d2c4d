namespace Kestrune.Views.Popups;

/// <summary>The panel of the room date's popups: a picture of the room, then title, text and buttons.</summary>
public sealed class RoomPaper : PopupPaper
{
    private const float Frame = 8;

    private readonly Column _content;
    private readonly Label _title;
    private readonly Label _text;

    /// <param name="overhang">Room below the picture for something that reaches over its lower edge.</param>
    public RoomPaper(float pictureHeight, float overhang = 0)
    {
        Anchor = Anchor.Center;
        Children =
        [
            _content = new Column
            {
                Width = Length.Fill, Align = Align.Center, Spacing = 8,
                Padding = new(Sizes.PopupMargin, Frame + pictureHeight + overhang + 18, Sizes.PopupMargin, Sizes.PopupMargin),
                Children =
                [
                    _title = new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center },
                    _text = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                ],
            },
            Scene = new Container
            {
                Width = Length.Fill, Height = pictureHeight, Margin = new(Frame, Frame, Frame, 0),
                Children = [new RoomSnapshot { Width = Length.Fill, Height = Length.Fill, CacheAsPicture = true }],
            },
        ];
    }

    /// <summary>The picture, for nodes that stand on it.</summary>
    public Container Scene { get; }

    public string Title
    {
        set => _title.Text = value;
    }

    public string Text
    {
        set => _text.Text = value;
    }

    /// <summary>Puts a node between the text and the buttons.</summary>
    public void AddBelow(Node node) => _content.Add(node, _content.IndexOf(_text) + 1);

    public GameButton AddButton(GameButton button)
    {
        button.Width = Length.Fill;
        button.Margin = new(0, 14, 0, 0);
        _content.Add(button);
        return button;
    }
}
