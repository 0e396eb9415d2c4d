/*
 * Darkens the main screen around one node, points a hand at another and waits for a tap. ShowHand
 * makes the view take taps, fades the content in, waits and fades it out. TakesTaps stays on after
 * that, so the caller has to call DisableBlockRaycastaer before the screen beneath reacts again.
 * The click handler and the waiting code meet only in _isTapped.
 */
namespace Kestrune.Views;

/// <summary>Covers the main screen during the totem's tutorial: once its hand points at the widget, it takes all taps.</summary>
public sealed class HandTutorialTotemView : Button
{
    private const double FadeSeconds = 0.5;

    private readonly Container _canvasGroup;
    private readonly Spotlight _maskRect;
    private readonly Label _textcontinue;
    private readonly Container _handPlace;
    private bool _isTapped;

    public HandTutorialTotemView()
    {
        Name = "Totem tutorial";
        Width = Height = Length.Fill;
        PressedScale = 1;
        IsDefault = true;
        TakesTaps = false;
        Children =
        [
            _canvasGroup = new Container
            {
                Width = Length.Fill, Height = Length.Fill, Alpha = 0,
                Children =
                [
                    _maskRect = new Spotlight { Width = Length.Fill, Height = Length.Fill },
                    _textcontinue = new Label
                    {
                        Text = Localization.Get("loc_totem_tap_to_continue"), Style = TextStyle.Head.In(SKColors.White),
                        Anchor = Anchor.Bottom, Margin = new(0, 0, 0, Sizes.TabBar + 4),
                    },
                    _handPlace = new Container { Width = Length.Fill, Height = Length.Fill },
                ],
            },
        ];
        ClickEvent += () => _isTapped = true;
    }

    /// <summary>Completes after a tap anywhere; false when cancelled.</summary>
    /// <param name="opening">Stays bright when the rest is darkened.</param>
    public async Task<bool> ShowHand(Node target, Node opening, bool isShowBack, CancellationToken stop)
    {
        TakesTaps = true;
        _maskRect.Opening = opening;
        _maskRect.Active = _textcontinue.Active = isShowBack;
        var hand = new TapHand(Colors.Paper, Colors.Rose);
        _handPlace.Clear();
        _handPlace.Add(hand);
        hand.PointAt(target);
        // Drops a tap left from an earlier call. A tap during the fade-in comes after this line,
        // so it counts and satisfies the wait below.
        _isTapped = false;
        // The chain stops at the first false. When cancelled during the wait it therefore skips
        // the fade-out and returns with the layer still visible and taps still taken, which leaves
        // the clean-up to the caller.
        return await _canvasGroup.FadeTo(1, FadeSeconds)
            && await Stage!.Frames.Until(() => _isTapped, stop)
            && await _canvasGroup.FadeTo(0, FadeSeconds);
    }

    /// <summary>Lets taps through again.</summary>
    public void DisableBlockRaycastaer() => TakesTaps = false;

    /// <summary>A dark layer with an opening around one node.</summary>
    private sealed class Spotlight : Node
    {
        private const float Gap = 6;

        public Node? Opening { get; set; }

        protected override void Draw(SKCanvas canvas)
        {
            if (Opening is null)
                return;

            // The two nodes may have different parents, so the corner goes through canvas
            // coordinates into this node's own.
            var corner = FromCanvas(Opening.ToCanvas(Vector2.Zero));
            using var hole = new SKRoundRect(SKRect.Create(corner.X, corner.Y, Opening.Size.X, Opening.Size.Y), Sizes.CardCorner);
            hole.Inflate(Gap, Gap);
            using var paint = new SKPaint { Color = Colors.Scrim };
            canvas.Save();
            // Difference keeps only the area outside the hole, so the scrim spares it. An opening
            // of 100 by 40 leaves a hole of 112 by 52. Save and Restore confine the clip to this
            // drawing.
            canvas.ClipRoundRect(hole, SKClipOperation.Difference, antialias: true);
            canvas.DrawRect(SKRect.Create(Size.X, Size.Y), paint);
            canvas.Restore();
        }
    }
}
