/*
 * Moves a hand icon in a repeating zigzag for as long as the view is active. Switching Active on
 * starts a tween that feeds Move with its progress, and switching it off stops the tween, so an
 * owner needs no other call.
 */
namespace Kestrune.Views;

/// <summary>A hand that shows how a photo is scratched free.</summary>
internal sealed class ScratchHint : Container
{
    private const double RoundSeconds = 3.2;
    private const int Strokes = 5;
    private const float Reach = 100;

    private Tween? _round;

    public ScratchHint()
    {
        Width = 56;
        Height = 56;
        TakesTaps = false;
        Active = false;
        Children =
        [
            new Icon(Icons.Point) { Width = Length.Fill, Height = Length.Fill, Color = Colors.Night.WithAlpha(0x40), Margin = new(0, 3, 0, -3) },
            new Icon(Icons.Point) { Width = Length.Fill, Height = Length.Fill, Color = SKColors.White },
        ];
    }

    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        // Stopped in both cases, so that an earlier round cannot go on moving the hand beside a
        // new one.
        _round?.Stop();
        if (active)
            _round = Tweener.Start(this, new Tween(RoundSeconds, null, Move).Ease(Easing.Linear).Repeat());
    }

    /// <summary>Zigzags downwards, fading in and out at the ends.</summary>
    private void Move(float progress)
    {
        // Five half waves: x starts at 100, is -100 at progress 0.2 and ends at -100, while y runs
        // evenly from -100 to 100.
        Position = new(Reach * MathF.Cos(progress * Strokes * MathF.PI), Reach * (progress * 2 - 1));
        // The factor 6 with the cap at 1 keeps the hand opaque from about 5% to 95% of the round.
        Alpha = Math.Min(1, 6 * MathF.Sin(progress * MathF.PI));
    }
}
