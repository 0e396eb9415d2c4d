/*
 * Shows one life as a full heart over a faint empty one, and animates its loss. The caller first
 * awaits DecreaseLive, then starts one of the two Play methods. These put a separate, temporary
 * node on the shared flights layer through Lay, animate it there and dispose of it at the end, so
 * the life's own node stays in its row.
 */
namespace Kestrune.Views;

/// <summary>One life. When it is spent it goes dark, and its heart either flies to the progress bar or breaks.</summary>
public sealed class LiveView : Container
{
    private const float HeartSize = 28;
    private const float BrokenFall = 70;
    private const float HalvesApart = 6;
    private const double ShortestFlightSeconds = 0.1;

    private static readonly Vector2[] Crack = [new(0.5f, 0), new(0.5f, 0.25f), new(0.4f, 0.42f), new(0.58f, 0.58f), new(0.46f, 0.74f), new(0.5f, 1)];

    private readonly Container _flights;
    private readonly Picture _activeLive;

    /// <param name="flights">The layer above everything else in which a spent heart moves.</param>
    public LiveView(Container flights)
    {
        _flights = flights;
        Width = Height = HeartSize;
        Children = [new Picture { SpriteId = "heart_empty", Width = HeartSize, Height = HeartSize, Alpha = 0.35f }, _activeLive = Heart()];
    }

    public void SetActive(bool isActive) => _activeLive.Active = isActive;

    /// <summary>
    /// The full heart is deactivated only after its one-second fade, which leaves the empty heart
    /// showing.
    /// </summary>
    public Tween DecreaseLive() => _activeLive.FadeTo(0, 1).Ease(Easing.InQuad).Then(() => SetActive(false));

    /// <param name="target">On the canvas.</param>
    public void PlayFlyLiveWhole(Vector2 target)
    {
        var heart = VfxProjectile.OfPicture(_activeLive);
        heart.SetActive(true);
        Lay(heart);
        // Compares the directions of target and life as seen from the canvas origin. Equal
        // directions give (1 - 0 + 0.001) * 0.6, about 0.6 s, and a distance of 0.5 gives about
        // 0.3 s. Beyond a distance of 1.001 the result is negative, so the jump below applies
        // ShortestFlightSeconds as its floor.
        var seconds = (1 - Vector2.Distance(Direction(target), Direction(ToCanvas(Size / 2))) + 0.001) * 0.6;
        heart.Alpha = 0;
        _ = heart.Sequence()
            .Then(heart.FadeTo(1, 0.5).Ease(Easing.InQuad))
            .Do(heart.ShowEffectBack)
            .Then(heart.JumpTo(_flights.FromCanvas(target) - (Size / 2), height: 20, leaps: 1, Math.Max(ShortestFlightSeconds, seconds)))
            .Then(heart.ScaleTo(0, 0.5).Ease(Easing.InQuad))
            .Play().Then(heart.Dispose);
    }

    public void PlayFlyLiveBroken()
    {
        var (left, right) = (Half(side: 0), Half(side: 1));
        var broken = new Container { Alpha = 0, Children = [left, right] };
        Lay(broken);
        // The times overlap: the heart is fully visible at 0.5 s, just as its halves start to
        // part, and the fade-out from 0.7 to 1.2 s outlasts the fall, which ends at 1.1 s.
        _ = broken.Sequence()
            .At(0, broken.FadeTo(1, 0.5).Ease(Easing.InQuad))
            .At(0.1, broken.MoveBy(new(0, BrokenFall), 1).Ease(Easing.InQuad))
            .At(0.2, broken.ScaleTo(1.5f, 0.2))
            .At(0.5, left.RotateTo(-9, 0.2)).With(right.RotateTo(9, 0.2))
            .With(left.MoveXTo(-HalvesApart, 0.5)).With(right.MoveXTo(HalvesApart, 0.5))
            .At(0.7, broken.FadeTo(0, 0.5).Ease(Easing.InQuad))
            .Play().Then(broken.Dispose);
    }

    private void Lay(Node heart)
    {
        heart.Width = heart.Height = HeartSize;
        // Converts through the canvas, because the life's row and the flights layer have different
        // coordinate spaces.
        heart.Position = _flights.FromCanvas(ToCanvas(Vector2.Zero));
        _flights.Add(heart);
    }

    private static Picture Heart() => new() { SpriteId = "heart_full", Width = HeartSize, Height = HeartSize };

    /// <param name="side">0 for the left half, 1 for the right.</param>
    private static Container Half(int side) => new()
    {
        Pivot = new(0.5f, 1),
        Children = [Heart()],
        Mask = Mask.Shape(size =>
        {
            // Runs from the half's outer top corner down the crack to its outer bottom corner.
            // Both halves use the same Crack points, so they fit together without a gap until they
            // move.
            using var outline = new SKPathBuilder();
            outline.MoveTo(side * size.X, 0);
            foreach (var point in Crack)
                outline.LineTo(point.X * size.X, point.Y * size.Y);
            outline.LineTo(side * size.X, size.Y);
            outline.Close();
            return outline.Detach();
        }),
    };

    /// <summary>
    /// A position at the origin has no direction, and normalizing it would divide by zero, so it
    /// yields zero.
    /// </summary>
    private static Vector2 Direction(Vector2 position) => position.Length() > 0.00001f ? Vector2.Normalize(position) : Vector2.Zero;
}
