namespace Kestrune.Views;

/// <summary>Flies stars from a gain's badge to the level. Nothing flies for a gain without a badge.</summary>
internal sealed class ExperienceFlight
{
    private const int LeastStars = 5;
    private const int PointsOfStar = 10;
    private const double FirstDelay = 0.25;
    private const double SingleSeconds = 1.5;

    private readonly FromToVFX _fromToVFX = new();

    /// <summary>One star for every ten points, and at least five.</summary>
    public void Play(XpView gain, Node target, Container parent)
    {
        if (gain.XpImage is not { Live: true } icon)
            return;

        var stars = Math.Max(LeastStars, gain.Experience / PointsOfStar);
        _fromToVFX.Init(icon, target, parent, icon, stars, 1.0 / stars, FirstDelay);
        gain.HideExp();
    }

    /// <summary>Flies one star. The wait is the same when there is no badge.</summary>
    /// <param name="isClone">The badge stays where it is.</param>
    public async Task PlaySingle(XpView gain, bool isClone, Node target, Container parent)
    {
        if (gain.XpImage is { Live: true } icon)
        {
            _fromToVFX.Init(icon, target, parent, icon, count: 1, spawnRate: 1, delay: 0);
            if (!isClone)
                gain.HideExp();
        }

        if (target.Stage is { } stage)
            await stage.Frames.Delay(SingleSeconds, target.Lifetime.Token);
    }
}
