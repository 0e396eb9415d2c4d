/*
 * Lays out the player's avatar, name, level and experience bar, with a league banner below them
 * that stays hidden until one is given. The constructor builds the tree and keeps the parts that
 * change; the setters then write to those parts and can be called in any order. The two buttons
 * and the avatar are exposed so that the owning tab can attach its handlers and pass data on.
 */
namespace Kestrune.Views;

/// <summary>The card at the top of the Profile tab: avatar, name, level and experience.</summary>
internal sealed class PlayerCardView : Card
{
    private const double FillSeconds = 1;

    private readonly Label _name;
    private readonly RoseProgress _progress;
    private readonly Label _level;
    private readonly Label _experience;
    private readonly Picture _genderImage;
    private readonly Container _leagueBanner;
    /// <summary>
    /// The latest animation of the bar, null until the first animated update. It is kept so that
    /// the next update can stop it.
    /// </summary>
    private Tween? _filling;

    public PlayerCardView()
    {
        Width = Length.Fill;
        // Starts hidden, and its Active flag doubles as the record that a gender has been set.
        _genderImage = new Picture { Width = 28, Height = 28, Corners = Corners.Round, Active = false };
        AvatarButton = new Button { Name = "Avatar", Children = [Avatar = new PlayerAvatarView(88), _genderImage] };
        EditButton = new Button
        {
            Name = "Edit profile", Width = Length.Fill, Height = Sizes.Touch, PressedScale = 1,
            Children =
            [
                _name = new Label { Style = TextStyle.Title, Width = Length.Fill, MaxLines = 1, MinScale = 0.7f, Anchor = Anchor.Left, Margin = new(0, 0, 32, 0) },
                new Icon(Icons.Edit) { Color = Colors.Rose, Anchor = Anchor.Right },
            ],
        };
        var numbers = new Row
        {
            Width = Length.Fill, Justify = Justify.Between, Margin = new(0, 4, 0, 8),
            Children = [_level = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft) }, _experience = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft) }],
        };
        Children =
        [
            new Column
            {
                Width = Length.Fill, Padding = new(16, 0),
                Children =
                [
                    new Row
                    {
                        Width = Length.Fill, Height = 116, Align = Align.Center, Spacing = 16,
                        Children = [AvatarButton, new Column { Width = Length.Fill, Children = [EditButton, _progress = new RoseProgress(), numbers] }],
                    },
                    _leagueBanner = new Container { Width = Length.Fill, Margin = new(0, 0, 0, 12), Active = false },
                ],
            },
        ];
    }

    public PlayerAvatarView Avatar { get; }

    public Button AvatarButton { get; }

    public Button EditButton { get; }

    /// <summary>
    /// Read from the picture's visibility, so it turns true with the first Male or Female given to
    /// SetGender.
    /// </summary>
    public bool HasGender => _genderImage.Active;

    public void SetName(string name) => _name.PlainText = name;

    /// <summary>
    /// Writes the texts at once; the bar either jumps to the new share or runs to it from its
    /// present position over FillSeconds.
    /// </summary>
    public void SetExperience(int level, int experience, int neededExperience, bool animated)
    {
        _level.Text = Localization.Get("loc_player_level", level);
        _experience.Text = $"{experience} / {neededExperience}";
        // The cast avoids integer division: 30 of 120 gives 0.25, where two ints would give 0.
        var share = (float)experience / neededExperience;
        // An earlier animation has to end first, or it would go on writing its own values over the
        // new ones.
        _filling?.Stop();
        if (animated)
            _filling = _progress.ValueTo(() => _progress.Value, share, value => _progress.Value = value, FillSeconds);
        else
            _progress.Value = share;
    }

    public void SetLeague(Node banner) => (_leagueBanner.Children, _leagueBanner.Active) = ([banner], true);

    public void SetGender(Genders gender)
    {
        // Any other value leaves the picture as it is, so a gender already shown is not hidden
        // again.
        if (gender is Genders.Male or Genders.Female)
            (_genderImage.SpriteId, _genderImage.Active) = (gender == Genders.Male ? "boyBig" : "girlBig", true);
    }
}
