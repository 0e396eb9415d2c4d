namespace Kestrune.Views;

/// <summary>The player's name and the way to the next level in one line.</summary>
public sealed class PlayerSimpleView : Column
{
    private readonly Label _playerName;
    private readonly Label _playerLevel;
    private readonly Label _playerProgressText;
    private readonly RoseProgress _playerExp;

    public PlayerSimpleView()
    {
        Spacing = 10;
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
        ];
    }

    /// <param name="currentProgress">Points since the level began.</param>
    /// <param name="maxLevelExp">Points that the level takes.</param>
    public void SetPlayerInfo(int currentLevel, int currentProgress, int maxLevelExp, string playerName)
    {
        _playerName.PlainText = playerName;
        _playerLevel.Text = Localization.Get("loc_player_level", currentLevel) + " ·";
        _playerProgressText.Text = $"{currentProgress}/{maxLevelExp}";
        _playerExp.Value = (float)currentProgress / Math.Max(1, maxLevelExp);
    }
}
