/*
 * Displays one player's place, name, icon, prize mark and score, and is refilled many times
 * because rows are pooled. InitCard therefore resets whatever InitCardFinishLeague or ShowPrize
 * may have left behind. A click is passed on as PrizeButtonTapEvent with the current place; the
 * row knows no rewards, so a listener has to look one up and hand it to ShowPrize.
 */
namespace Kestrune.Views;

/// <summary>One row of the league's table. On the tab, a tap on it asks for the prize of its place.</summary>
public sealed partial class PlayerLeagueView : Button
{
    /// <summary>
    /// Places 1 to 3 have a mark of their own, 4 to 8 share "medal", and from 9 on the mark stays
    /// off.
    /// </summary>
    private const int LastMedalPlace = 8;
    private const float MedalSide = 28;
    private const float ScoreWidth = 72;

    private static readonly Gradient OwnRow = Gradient.Linear(90, (0, new(0xE6, 0x35, 0x6C)), (1, new(0xC4, 0x12, 0x4F)));

    private readonly Box _background;
    private readonly Box _playerPlace;
    private readonly Label _placeText;
    private readonly Picture _playerIcon;
    private readonly Label _nameText;
    private readonly Picture _prizeMark;
    private readonly Label _countLightsText;
    /// <summary>
    /// Null while no bubble is shown. The row creates and disposes it itself.
    /// </summary>
    private Box? _prizeInfoPanel;

    public event Action<int>? PrizeButtonTapEvent;

    public PlayerLeagueView()
    {
        Width = Length.Fill;
        Height = 54;
        PressedScale = 0.98f;
        Children =
        [
            _background = new Card { Width = Length.Fill, Height = Length.Fill },
            new Row
            {
                Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(8, 0, 14, 0),
                Children =
                [
                    _playerPlace = new Box
                    {
                        Width = 32, Height = 32, Corners = Corners.Round,
                        Children = [_placeText = new Label { Style = TextStyle.Number, MaxLines = 1, Anchor = Anchor.Center }],
                    },
                    new Box
                    {
                        Width = 42, Height = 42, Corners = Corners.Round, Color = Colors.Paper,
                        Children = [_playerIcon = new Picture { Width = Length.Fill, Height = Length.Fill, Margin = 2, Fit = Fit.Cover, Corners = Corners.Round }],
                    },
                    _nameText = new Label { Style = TextStyle.Number, Width = Length.Fill, MaxLines = 1, MinScale = 0.4f },
                    _prizeMark = new Picture { Width = MedalSide, Height = MedalSide },
                    new Row
                    {
                        Width = ScoreWidth, Align = Align.Center, Justify = Justify.End, Spacing = 4,
                        Children =
                        [
                            new Picture { SpriteId = "Exp", Width = 20, Height = 20 },
                            _countLightsText = new Label { Style = TextStyle.Number, MaxLines = 1, MinScale = 0.5f },
                        ],
                    },
                ],
            },
        ];
        // The row listens to its own click, so this stays valid through the pool, while the
        // borrower has to remove its handler from PrizeButtonTapEvent.
        ClickEvent += OnPrizeTapEvent;
    }

    /// <summary>
    /// Hides an inherited member of the same name. It holds 1 until the first InitCard, so a row
    /// that was never filled would report first place.
    /// </summary>
    public new int Place { get; private set; } = 1;

    /// <summary>
    /// Anything that a row can show differently must be set here on both branches, or it carries
    /// over to the next player who gets the row.
    /// </summary>
    public void InitCard(int place, string playerName, string icon, int countLights, bool isPlayer)
    {
        Place = place;
        Name = $"Place {place}";
        _placeText.Text = $"{place}";
        _nameText.PlainText = isPlayer ? Localization.Get("loc_league_you", playerName) : playerName;
        _countLightsText.Text = $"{countLights}";
        SetImageSprite(icon);
        // Switched off first, because the condition below only ever switches it on: a row reused
        // for place 9 would otherwise keep the mark of its former place.
        ResetPrize();
        if (place is >= 1 and <= LastMedalPlace)
            (_prizeMark.SpriteId, _prizeMark.Active) = (place switch { 1 => "gold", 2 => "silver", 3 => "bronze", _ => "medal" }, true);
        // The null matters: it removes the player's gradient when the row passes to a bot.
        _background.Gradient = isPlayer ? OwnRow : null;
        _playerPlace.Color = SKColors.Transparent;
        _placeText.Color = _nameText.Color = _countLightsText.Color = isPlayer ? SKColors.White : Colors.Ink;
        Interactable = true;
        HidePrize();
    }

    /// <summary>For the week's result: the player's place is on a badge, and the row takes no taps.</summary>
    public void InitCardFinishLeague(int place, string playerName, string icon, int countLights, bool isPlayer)
    {
        // Has to run first, since it sets the very values that are replaced below: the name with
        // the "loc_league_you" text, the colours and Interactable.
        InitCard(place, playerName, icon, countLights, isPlayer);
        _nameText.PlainText = playerName;
        Interactable = false;
        if (isPlayer)
            (_playerPlace.Color, _placeText.Color) = (Colors.Paper, Colors.Rose);
    }

    /// <summary>The bubble covers the score, which leaves the name readable.</summary>
    public void ShowPrize(CurrencyReward reward)
    {
        // Keeps it to one bubble per row. A second tap would otherwise overwrite the field and
        // leave the old box among the children with nothing to remove it.
        HidePrize();
        Add(_prizeInfoPanel = new Box
        {
            Height = 38, Anchor = Anchor.Right, Margin = new(0, 0, 8, 0), Color = Colors.Ink, Shadow = Shadows.Small,
            Corners = Corners.Round, Pivot = new(1, 0.5f), Scale = Vector2.Zero, Solid = true,
            Children = [new Row { Height = Length.Fill, Align = Align.Center, Spacing = 10, Padding = new(12, 0), Children = [.. LeaguePrize.Entries(reward, SKColors.White)] }],
        });
        // Grows from the zero scale set above. The pivot of (1, 0.5) keeps the middle of the right
        // edge in place, so the bubble opens towards the left.
        _prizeInfoPanel.ScaleTo(1, Motion.Bubble).Ease(Easing.OutBack);
    }

    public void HidePrize()
    {
        // Does nothing without a bubble, so InitCard and ShowPrize can call it unconditionally.
        // The field is cleared so that a disposed box is not disposed again.
        _prizeInfoPanel?.Dispose();
        _prizeInfoPanel = null;
    }

    /// <summary>
    /// Sprite ids are looked up in lower case. The invariant form matters: under a Turkish culture,
    /// plain lower-casing turns "I" into a dotless letter and the id would no longer match. The
    /// icon must not be null.
    /// </summary>
    private void SetImageSprite(string icon) => _playerIcon.SpriteId = icon.ToLowerInvariant();

    private void ResetPrize() => _prizeMark.Active = false;

    /// <summary>
    /// Reads Place at the moment of the tap, so a reused row reports its present place.
    /// </summary>
    private void OnPrizeTapEvent() => PrizeButtonTapEvent?.Invoke(Place);
}
