namespace Kestrune.Views;

/// <summary>The player's face with the level and the ring that fills towards the next one.</summary>
public sealed class PlayerAvatarView : PlayerLevelView
{
    private readonly LevelAvatar _avatar;
    private readonly Container _bannerLeagueParent;

    public PlayerAvatarView(float size)
    {
        Width = Height = size;
        Children =
        [
            _avatar = new LevelAvatar(size),
            _bannerLeagueParent = new Container { Anchor = Anchor.TopRight },
            PlayerLevelParticleSystem = new Particles(SparksFor(size)) { Width = size / 3, Height = size / 5, Anchor = Anchor.Bottom },
        ];
    }

    public override Node PlayerLevel => _avatar.Badge;

    /// <summary>Optional label for the league name. The screen that sets it also lays it out.</summary>
    public Label? PlayerLeagueName { get; init; }

    protected override Particles PlayerLevelParticleSystem { get; }

    protected override float PlayerExp
    {
        get => _avatar.Ring.Value;
        set => _avatar.Ring.Value = value;
    }

    public void SetPlayerAvatar(Sprite? avatar) => _avatar.Picture = avatar;

    /// <summary>Shows the state before a gain, and keeps the gain for the animation and the flight.</summary>
    public void SetPlayerInfo(XpView xpView, string leagueName)
    {
        SetPlayerInfo(xpView);
        PlayerLeagueName?.Text = leagueName;
    }

    /// <param name="banner">Replaces the previous banner.</param>
    public void SetLeague(Node banner) => _bannerLeagueParent.Children = [banner];

    protected override void ShowLevel(int level) => _avatar.Level = level;

    private static ParticleStyle SparksFor(float size) => new()
    {
        Shape = ParticleShape.Star, Colors = [SKColors.White, Colors.Gold, new(255, 224, 140)],
        Burst = 24, Life = new(0.6f, 1.2f), Size = new(size / 12, size / 5), Speed = new(size * 0.8f, size * 2.6f), Spin = new(-90, 90), Drag = 2.5f,
    };
}
