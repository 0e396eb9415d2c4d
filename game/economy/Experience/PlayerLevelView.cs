namespace Kestrune.Views;

/// <summary>The player's level and the way to the next one. It shows gains of experience, it never makes them.</summary>
public abstract class PlayerLevelView : Container
{
    private const double FillSeconds = 0.5;
    private const double LastFillSeconds = 1;
    private const double LevelUpSeconds = 1.5;
    private const double PauseSeconds = 0.1;

    private readonly ExperienceFlight _flight = new();
    private XpView? _xpView;
    private int _level;
    private Tween? _gainAnimation;

    /// <summary>Where experience lands.</summary>
    public abstract Node PlayerLevel { get; }

    protected abstract Particles PlayerLevelParticleSystem { get; }

    /// <summary>The share of the level, 0 to 1.</summary>
    protected abstract float PlayerExp { get; set; }

    /// <param name="currentProgress">The share of the level, 0 to 1.</param>
    public void SetPlayerInfo(int currentLevel, float currentProgress)
    {
        _gainAnimation?.Stop();
        _level = currentLevel;
        ShowLevel(currentLevel);
        PlayerExp = currentProgress;
    }

    /// <summary>The state before a gain, which is kept for what follows.</summary>
    public void SetPlayerInfo(XpView xpView)
    {
        _xpView = xpView;
        SetPlayerInfo(xpView.CurrentLevel, xpView.CurrentProgress);
    }

    /// <summary>Another gain, before the kept one has been shown to its end: goes on from what can be seen now.</summary>
    public void Continue(XpView xpView)
    {
        _gainAnimation?.Stop();
        _xpView = xpView;
    }

    /// <summary>Fills up to the state after the kept gain, once to the end for each level.</summary>
    public Tween ExpGainAnimation()
    {
        var gain = _xpView ?? throw new InvalidOperationException("There is no gain to show.");
        var steps = this.Sequence();
        for (var level = _level; level < gain.NextLevel; level++)
        {
            var next = level + 1;
            steps.Then(FillTo(1, FillSeconds)).Do(() =>
            {
                CelebrateLevel(next);
                PlayerExp = 0;
            }).Wait(PauseSeconds);
        }

        return _gainAnimation = steps.Then(FillTo(gain.NextProgress, LastFillSeconds)).Wait(1).Play();
    }

    /// <summary>A small party: it fills to the end, then the number changes.</summary>
    public Tween ShowLevelUpAnimation(int nextLevel) =>
        this.Sequence().Then(FillTo(1, LevelUpSeconds)).Do(() => CelebrateLevel(nextLevel)).Wait(PauseSeconds).Play();

    /// <summary>Stars fly from the badge of the kept gain to the level, when it has one on the screen.</summary>
    public void ShowFlyingAnimation(Container parent)
    {
        if (_xpView is { } gain)
            _flight.Play(gain, PlayerLevel, parent);
    }

    /// <summary>One star flies to the level.</summary>
    /// <param name="isClone">The badge stays where it is.</param>
    public Task ShowFlyingAnimation2(XpView xpView, bool isClone, Container parent) =>
        _flight.PlaySingle(xpView, isClone, PlayerLevel, parent);

    protected abstract void ShowLevel(int level);

    private Tween FillTo(float share, double seconds) => this.ValueTo(() => PlayerExp, share, value => PlayerExp = value, seconds);

    private void CelebrateLevel(int level)
    {
        _level = level;
        ShowLevel(level);
        PlayerLevel.PunchScale(0.5f, seconds: 0.2, swings: 1);
        PlayerLevelParticleSystem.Play();
    }
}
