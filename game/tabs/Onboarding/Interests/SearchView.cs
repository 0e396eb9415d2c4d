/*
 * Draws a heart in the middle of a square field, lets ripples spread from it and sets faces on a
 * circle around it. The constructor leaves the view inactive with the ripples invisible.
 * Activating it starts the endless ripples in OnActiveChanged, and ShowFaces separately adds the
 * faces, each with a delay of its own.
 */
namespace Kestrune.Views;

/// <summary>The search screen: a beating heart with ripples, and faces that appear around it.</summary>
internal sealed class SearchView : Container
{
    private const float FaceSize = 68;
    /// <summary>
    /// Measured from the heart's centre to a face's centre. With half a face, 34, added, the circle
    /// reaches 162 and stays within half the field, 171.5.
    /// </summary>
    private const float Distance = 128;
    private const float FieldSize = 343;
    private const float RippleSize = 120;
    private const double RippleSeconds = 2.4;
    private const int Ripples = 3;
    private const double FacesApart = 0.45;

    private readonly Container _field;
    private readonly Box[] _ripples;

    public SearchView()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
        Active = false;
        // Kept in an array because OnActiveChanged animates the same boxes that the field shows.
        // With an alpha of 0 they stay unseen until their first delay is over.
        _ripples = [.. Enumerable.Range(0, Ripples).Select(static _ => new Box
        {
            Width = RippleSize, Height = RippleSize, Anchor = Anchor.Center, Color = Colors.Rose.WithAlpha(0x26), Corners = Corners.Round, Alpha = 0,
        })];
        Children =
        [
            new PageBackground(),
            new Column
            {
                Width = Length.Fill, Anchor = Anchor.Center, Align = Align.Center, Spacing = 8, Padding = new(Sizes.PopupMargin, 0),
                Children =
                [
                    _field = new Container
                    {
                        Width = FieldSize, Height = FieldSize,
                        Children =
                        [
                            .. _ripples,
                            new Box
                            {
                                Width = RippleSize, Height = RippleSize, Anchor = Anchor.Center, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Floating,
                                Children = [new BeatingHeart { Width = 64, Height = 64, Anchor = Anchor.Center }],
                            },
                        ],
                    },
                    new Label { Text = Localization.Get("loc_search_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center, Margin = new(0, 16, 0, 0) },
                    new Label { Text = Localization.Get("loc_search_text"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                ],
            },
        ];
    }

    /// <summary>The faces appear one after the other.</summary>
    public void ShowFaces(IReadOnlyList<string> chatPics)
    {
        // An empty list skips the loop, so the divisions by the count never meet a zero. Faces are
        // only added, so a second call would put new ones on top of the old.
        for (var i = 0; i < chatPics.Count; i++)
        {
            // Every second place first, so that consecutive faces do not appear side by side.
            var angle = ((i * 2 % chatPics.Count) + (i * 2 / chatPics.Count)) * MathF.Tau / chatPics.Count;
            // Sine and negative cosine start the circle at the top: angle 0 gives (0, -128),
            // straight above the heart, and larger angles go on clockwise. A scale of zero hides
            // the face until its turn.
            var face = new Box
            {
                Width = FaceSize, Height = FaceSize, Anchor = Anchor.Center, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Floating,
                Position = new Vector2(MathF.Sin(angle), -MathF.Cos(angle)) * Distance, Scale = Vector2.Zero,
                Children = [new Picture { SpriteId = chatPics[i], Width = FaceSize - 6, Height = FaceSize - 6, Anchor = Anchor.Center, Fit = Fit.Cover, Corners = Corners.Round }],
            };
            _field.Add(face);
            // The first face starts after 0.45 seconds and a sixth after 2.7, which leaves time to
            // look at them within the controller's 4 seconds of searching.
            face.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack).Delay(FacesApart * (i + 1));
        }
    }

    protected override void OnActiveChanged(bool active)
    {
        if (!active)
            return;

        // The delays are 0, 0.8 and 1.6 seconds, a third of the 2.4 second cycle apart, so the
        // repeating ripples follow each other evenly.
        for (var i = 0; i < _ripples.Length; i++)
        {
            // The callback runs later and must keep its own ripple. If it captured i, it would
            // read the value the loop ended with, which is past the array.
            var ripple = _ripples[i];
            ripple.ValueTo(static () => 0, 1, share =>
            {
                // The share runs from 0 to 1. At 0 the ripple is as large as the heart's disc, at
                // 0.5 its scale is about 1.93 with half the alpha, and at 1 it is 343 / 120, about
                // 2.86, and fills the field while it vanishes.
                ripple.Scale = new(1 + (share * (FieldSize / RippleSize - 1)));
                ripple.Alpha = 1 - share;
            }, RippleSeconds).Ease(Easing.Linear).Delay(i * RippleSeconds / Ripples).Repeat();
        }
    }
}
