/*
 * Supplies the labels, bar and sparks of a one-line player display, while the base class runs the
 * animations and drives them through the overridden members. Callers set the full state with
 * SetPlayerInfo; later gains move only the bar and the level label.
 */
namespace Kestrune.Views;

/// <summary>The player's name and level progress in one line.</summary>
public sealed class PlayerSimpleView : PlayerLevelView
{
    private static readonly ParticleStyle Sparks = ParticleStyle.Sparkles with { Seconds = 0.3 };

    private readonly Label _playerName;
    private readonly Label _playerLevel;
    private readonly Label _playerProgressText;
    private readonly RoseProgress _playerExp;

    public PlayerSimpleView()
    {
        Children =
        [
            new Column
            {
                Width = Length.Fill, Spacing = 10,
                Children =
                [
                    new Row
                    {
                        Width = Length.Fill, Align = Align.End, Spacing = 4,
                        Children =
                        [
                            _playerName = new Label { Style = TextStyle.Head, Width = Length.Fill, MaxLines = 1 },
                            _playerLevel = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft), MaxLines = 1 },
                            _playerProgressText = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft), MaxLines = 1 },
                        ],
                    },
                    _playerExp = new RoseProgress(),
                ],
            },
            PlayerLevelParticleSystem = new Particles(Sparks) { Width = Length.Fill, Height = Length.Fill },
        ];
    }

    /// <summary>
    /// Experience flights end at this label, and it is also what jumps on a level-up.
    /// </summary>
    public override Node PlayerLevel => _playerLevel;

    protected override Particles PlayerLevelParticleSystem { get; }

    /// <summary>
    /// The bar itself stores the share, so an animation starts from whatever fill is shown.
    /// </summary>
    protected override float PlayerExp
    {
        get => _playerExp.Value;
        set => _playerExp.Value = value;
    }

    /// <param name="currentProgress">Points since the level began.</param>
    /// <param name="maxLevelExp">Points that the level takes.</param>
    public void SetPlayerInfo(int currentLevel, int currentProgress, int maxLevelExp, string playerName)
    {
        // The cast keeps the fraction: 30 of 120 points gives 0.25, where whole numbers would give
        // 0. A level size of zero is divided as 1. The base call also stops a running gain
        // animation.
        SetPlayerInfo(currentLevel, (float)currentProgress / Math.Max(1, maxLevelExp));
        _playerName.PlainText = playerName;
        // Written only here, so it keeps its old numbers while an animation moves the bar.
        _playerProgressText.Text = $"{currentProgress}/{maxLevelExp}";
    }

    /// <summary>
    /// The trailing dot separates the level from the points that follow it in the row.
    /// </summary>
    protected override void ShowLevel(int level) => _playerLevel.Text = Localization.Get("loc_player_level", level) + " ·";
}
