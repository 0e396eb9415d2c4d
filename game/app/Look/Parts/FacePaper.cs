/*
 * Builds a popup panel with a round portrait rising over its top edge and a column of title, text
 * and buttons below. The portrait is either a drawn figure, put together from a body and a mood
 * sprite, or a photo laid over it. Title decides how far the column starts below the portrait.
 * Once the panel is on a stage, KeepFaceInView moves it whenever the window or the panel changes
 * size.
 */
namespace Kestrune;

/// <summary>The panel of a notice or question popup: a character's face over its top edge, then title, text and buttons.</summary>
public sealed class FacePaper : PopupPaper
{
    private const string Host = "host";
    /// <summary>
    /// Wider than the face circle on purpose: the circle's mask cuts 28.5 units off each side,
    /// which leaves a close-up of the head.
    /// </summary>
    private const float FigureWidth = 206;
    private const float FaceSize = 149;
    /// <summary>
    /// How far the white disc around the face rises above the panel. The content padding and
    /// KeepFaceInView both calculate with it, so the layout follows a change here.
    /// </summary>
    private const float FaceOverPaper = 78;
    private const float FaceBelowEdge = 12;
    /// <summary>
    /// The usual bottom margin. It moves the centred panel up by half its value, 42 units, to make
    /// up for the face on top.
    /// </summary>
    private const float Raised = 84;
    private const float TopWithTitle = 23;
    private const float TopWithoutTitle = 45;

    private readonly Column _content;
    private readonly Label _title;
    private readonly Label _text;
    private readonly Picture _body;
    private readonly Picture _mood;
    private readonly Picture _photo;
    private readonly Box _sign;
    private readonly Icon _signIcon;

    public FacePaper()
    {
        Anchor = Anchor.Center;
        Margin = new(0, 0, 0, Raised);
        Children =
        [
            _content = new Column
            {
                Width = Length.Fill, Align = Align.Center, Spacing = 12,
                Children =
                [
                    _title = new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center },
                    _text = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                ],
            },
            new Box
            {
                Width = FaceSize + 12, Height = FaceSize + 12, Anchor = Anchor.Top, Margin = new(0, -FaceOverPaper, 0, 0),
                Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Floating,
                Children =
                [
                    new Box
                    {
                        Width = FaceSize, Height = FaceSize, Anchor = Anchor.Center, Color = new(0xFF, 0xD3, 0xDE), Corners = Corners.Round,
                        Mask = Mask.Circle,
                        Children =
                        [
                            new Container
                            {
                                // The figure is 309 units high and starts 9 above the circle, so
                                // only the strip from 9 to 158 shows, and the rest is masked away.
                                Width = FigureWidth, Height = FigureWidth * 1.5f, Anchor = Anchor.Top, Margin = new(0, -9, 0, 0),
                                Children =
                                [
                                    _body = new Picture { Width = Length.Fill, Height = Length.Fill },
                                    _mood = new Picture { Width = Length.Fill, Height = Length.Fill },
                                ],
                            },
                            _photo = new Picture { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover },
                        ],
                    },
                    _sign = new Box
                    {
                        Width = 54, Height = 54, Anchor = Anchor.BottomRight, Margin = new(0, 0, -14, 4), Color = Colors.Paper,
                        Corners = Corners.Round, Active = false,
                        Children =
                        [
                            new Box
                            {
                                Width = 48, Height = 48, Anchor = Anchor.Center, Color = Colors.Ink, Corners = Corners.Round,
                                Children = [_signIcon = new Icon { Color = SKColors.White, Anchor = Anchor.Center }],
                            },
                        ],
                    },
                ],
            },
        ];
        // Runs the setter for its side effects: it hides the empty title and gives the column its
        // first padding. Without it, a popup with no title would have its text under the face.
        Title = "";
        // The setter writes to the body picture, so this must follow the creation of the children.
        Person = Host;
    }

    /// <summary>The name of the character's drawing. Set it before <see cref="Mood"/>.</summary>
    public string Person
    {
        get;
        set
        {
            field = value;
            // Gives an id such as "host_atlas[host_body]": the atlas of the person, then the
            // sprite within it.
            _body.SpriteId = $"{value}_atlas[{value}_body]";
        }
    }

    /// <summary>The facial expression, such as "sad", "smile", "shy" or "surprised".</summary>
    public string Mood
    {
        // Person is read at this moment only. If it changes later, the body is replaced but the
        // old person's expression stays until Mood is set again.
        set => _mood.SpriteId = $"{Person}_atlas[{Person}_{value}]";
    }

    /// <summary>A sprite id to show instead of the drawn face.</summary>
    public string Photo
    {
        // The photo comes after the figure among the children and fills the circle, so it covers
        // the drawing without hiding it.
        set => _photo.SpriteId = value;
    }

    /// <summary>One of <see cref="Icons"/> in a dark disc beside the face.</summary>
    public string Sign
    {
        set
        {
            // An empty name clears the icon's path, and the next line hides the whole disc with
            // it.
            _signIcon.Shape = value;
            _sign.Active = value.Length > 0;
        }
    }

    public string Title
    {
        get => _title.Text;
        set
        {
            _title.Text = value;
            _title.Active = value.Length > 0;
            var top = value.Length > 0 ? TopWithTitle : TopWithoutTitle;
            // The part of the face below the panel's edge is 149 - 78 = 71 units. The column
            // therefore starts at 94 with a title and at 116 without one, where the text needs
            // more distance from the disc.
            _content.Padding = new(Sizes.PopupMargin, FaceSize - FaceOverPaper + top, Sizes.PopupMargin, Sizes.PopupMargin);
        }
    }

    public string Text
    {
        get => _text.Text;
        set
        {
            _text.Text = value;
            // An empty label is switched off so that it does not take part in the column.
            _text.Active = value.Length > 0;
        }
    }

    /// <summary>The buttons below the text, from top to bottom.</summary>
    public IReadOnlyList<Node> Actions
    {
        init
        {
            // Appended behind the title and text that the constructor put in the column, so the
            // list order is the order on screen.
            foreach (var action in value)
                _content.Add(action);
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Kept in a local so that the handler is removed from the same stage it was added to,
        // whatever Stage holds when the lifetime ends.
        var stage = Stage!;
        stage.ResizeEvent += KeepFaceInView;
        Lifetime.OnEnd(() => stage.ResizeEvent -= KeepFaceInView);
    }

    /// <summary>
    /// The panel's height depends on its texts and buttons, so the margin has to be worked out
    /// again even when the window stays the same.
    /// </summary>
    protected override void OnResize() => KeepFaceInView();

    /// <summary>In a short window, lower the panel so that the face stays on screen.</summary>
    private void KeepFaceInView()
    {
        var free = Stage!.Size.Y - Size.Y;
        // A centred panel with bottom margin m has its top edge at (free - m) / 2, and the face
        // needs 78 + 12 = 90 units there, so m may be at most free - 180. With 400 free the usual
        // 84 applies. With 200 free the margin is 20, and with 100 it is -80, which pushes the
        // panel below the centre; the top edge is at 90 both times.
        Margin = new(0, 0, 0, Math.Min(Raised, free - (2 * (FaceOverPaper + FaceBelowEdge))));
    }
}
