namespace Kestrune.Views;

/// <summary>The player's face with the level and the ring that fills towards the next one. It shows gains, it never makes them.</summary>
public sealed class PlayerAvatarView : Container
{
    private const double FillSeconds = 0.5;
    private const double LastFillSeconds = 1;
    private const double LevelUpSeconds = 1.5;
    private const double PauseSeconds = 0.1;
    private const int LeastStars = 5;

    private readonly LevelAvatar _avatar;
    private readonly Particles _playerLevelParticleSystem;
    private readonly FromToVFX _fromToVFX = new();
    private XpView? _xpView;
    private int _level;
    private Tween? _gainAnimation;

    public PlayerAvatarView(float size)
    {
        Width = Height = size;
        Children =
        [
            _avatar = new LevelAvatar(size),
            _playerLevelParticleSystem = new Particles(SparksFor(size)) { Width = size / 3, Height = size / 5, Anchor = Anchor.Bottom },
        ];
    }

    /// <summary>Where experience lands.</summary>
    public Node PlayerLevel => _avatar.Badge;

    public void SetPlayerAvatar(Sprite? avatar) => _avatar.Picture = avatar;

    /// <param name="currentProgress">The share of the level, 0 to 1.</param>
    public void SetPlayerInfo(int currentLevel, float currentProgress)
    {
        _gainAnimation?.Stop();
        _avatar.Level = _level = currentLevel;
        _avatar.Ring.Value = currentProgress;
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

    /// <summary>Fills the ring up to the state after the kept gain, once round for each level.</summary>
    public Tween ExpGainAnimation()
    {
        var gain = _xpView ?? throw new InvalidOperationException("There is no gain to show.");
        var steps = this.Sequence();
        for (var level = _level; level < gain.NextLevel; level++)
        {
            var next = level + 1;
            steps.Then(_avatar.Ring.ValueTo(1, FillSeconds)).Do(() =>
            {
                CelebrateLevel(next);
                _avatar.Ring.Value = 0;
            }).Wait(PauseSeconds);
        }

        return _gainAnimation = steps.Then(_avatar.Ring.ValueTo(gain.NextProgress, LastFillSeconds)).Wait(1).Play();
    }

    /// <summary>A small party: the ring fills, then the number changes.</summary>
    public Tween ShowLevelUpAnimation(int nextLevel) =>
        this.Sequence().Then(_avatar.Ring.ValueTo(1, LevelUpSeconds)).Do(() => CelebrateLevel(nextLevel)).Wait(PauseSeconds).Play();

    /// <summary>Stars fly from the badge of the kept gain to the level, when it has one on the screen.</summary>
    public void ShowFlyingAnimation(Container parent)
    {
        if (_xpView is not { XpImage: { Live: true } icon } gain)
            return;

        var stars = gain.Experience < 50 ? LeastStars : gain.Experience / 10;
        _fromToVFX.Init(icon, PlayerLevel, parent, icon, stars, 1.0 / stars, delay: 0.25);
        gain.HideExp();
    }

    /// <summary>One star flies to the level.</summary>
    /// <param name="isClone">The badge stays where it is.</param>
    public async Task ShowFlyingAnimation2(XpView xpView, bool isClone, Container parent)
    {
        if (xpView.XpImage is { Live: true } icon)
        {
            _fromToVFX.Init(icon, PlayerLevel, parent, icon, count: 1, spawnRate: 1, delay: 0);
            if (!isClone)
                xpView.HideExp();
        }

        await RunningGame.Get<IFrames>().Delay(1.5, Lifetime.Token);
    }

    private void CelebrateLevel(int level)
    {
        _avatar.Level = _level = level;
        _avatar.Badge.PunchScale(0.5f, seconds: 0.2, swings: 1);
        _playerLevelParticleSystem.Play();
    }

    private static ParticleStyle SparksFor(float size) => new()
    {
        Shape = ParticleShape.Star, Colors = [SKColors.White, Colors.Gold, new(255, 224, 140)],
        Burst = 24, Life = new(0.6f, 1.2f), Size = new(size / 12, size / 5), Speed = new(size * 0.8f, size * 2.6f), Spin = new(-90, 90), Drag = 2.5f,
    };
}
