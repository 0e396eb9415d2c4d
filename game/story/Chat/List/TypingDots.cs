/*
 * Draws three dots that fade in and out one after another while the row is active. Switching the
 * row on or off passes through OnActiveChanged, which owns the tweens.
 */
namespace Kestrune.Views;

/// <summary>The typing indicator.</summary>
internal sealed class TypingDots : Row
{
    private const double BlinkSeconds = 0.45;
    private const double LongBlinkSeconds = 0.65;

    private readonly List<Tween> _tweens = [];

    public TypingDots()
    {
        Spacing = 5;
        Children = [.. Enumerable.Range(0, 3).Select(_ => new Box { Width = 8, Height = 8, Corners = Corners.Round, Color = Colors.Rose, Alpha = 0.2f })];
    }

    /// <summary>A slower rhythm for long lines. Set it before activating the node.</summary>
    public bool IsLong { get; set; }

    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        // Runs on both changes, so a second activation cannot leave two fades on one dot.
        _tweens.ForEach(tween => tween.Stop());
        _tweens.Clear();
        if (!active)
            return;

        var seconds = IsLong ? LongBlinkSeconds : BlinkSeconds;
        for (var i = 0; i < Children.Count; i++)
        {
            Children[i].Alpha = 0.2f;
            // Each dot starts half a blink after the one before: 0, 0.225 and 0.45 seconds in the
            // short rhythm.
            _tweens.Add(Children[i].FadeTo(0.6f, seconds).Ease(Easing.InOutSine).Repeat(thereAndBack: true).Delay(i * seconds / 2));
        }
    }
}
