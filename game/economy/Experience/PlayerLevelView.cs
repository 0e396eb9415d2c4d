namespace Kestrune.Views;

/// <summary>The player's level and the progress to the next one. It only presents experience gains.</summary>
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
    private EdgePanel? _slider;

    /// <summary>The node that slides in and out with this view on it. Defaults to the view itself.</summary>
    public Node? Panel { get; set; }

    /// <summary>The target of experience flights.</summary>
    public abstract Node PlayerLevel { get; }

    protected abstract Particles PlayerLevelParticleSystem { get; }

    /// <summary>The share of the level, 0 to 1.</summary>
    protected abstract float PlayerExp { get; set; }

    private EdgePanel Slider => _slider ??= new(Panel ?? this, Vector2.UnitX, Motion.Panel, Easing.OutQuint);

    /// <summary>Slides in from the right edge.</summary>
    public Tween ShowPlayerAvatarPanel() => Slider.Show();

    public Tween HidePlayerAvatarPanel() => Slider.Hide();

    /// <param name="currentProgress">The share of the level, 0 to 1.</param>
    public void SetPlayerInfo(int currentLevel, float currentProgress)
    {
        _gainAnimation?.Stop();
        _level = currentLevel;
        ShowLevel(currentLevel);
        PlayerExp = currentProgress;
    }

    /// <summary>Shows the state before a gain, and keeps the gain for the animation and the flight.</summary>
    public void SetPlayerInfo(XpView xpView)
    {
        _xpView = xpView;
        SetPlayerInfo(xpView.CurrentLevel, xpView.CurrentProgress);
    }

    /// <summary>Replaces a gain that is still being shown. The next animation starts from the current fill.</summary>
    public void Continue(XpView xpView)
    {
        _gainAnimation?.Stop();
        _xpView = xpView;
    }

    /// <summary>Fills the ring once for each level gained, then to the final progress.</summary>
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

    /// <summary>Fills the ring, then changes the level number.</summary>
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
