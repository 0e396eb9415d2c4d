namespace Kestrune.Views;

/// <summary>Asks for one to five stars. The card does not block the game and closes by itself if it is ignored.</summary>
internal sealed class ReviewView : Card
{
    private const int MostStars = 5;
    private const double PatienceSeconds = 12;
    private const double ThanksSeconds = 1.5;

    private readonly Label _title;
    private readonly Button[] _stars;
    private readonly CancellationTokenSource _answered = new();
    private readonly CancellationTokenSource _dismissed = new();
    private bool _isGiven;

    public ReviewView()
    {
        Name = nameof(ReviewView);

        // In the middle, where the menu's pages have fewest buttons.
        Anchor = Anchor.Center;
        Shadow = Shadows.Floating;
        Solid = true;
        _stars = [.. Enumerable.Range(1, MostStars).Select(CreateStar)];
        var close = RoundButton.Cross();
        close.Name = "Not now";
        close.Margin = new(0, 8, 8, 0);
        close.ClickEvent += Dismiss;
        Children =
        [
            new Column
            {
                Padding = new(44, 12), Align = Align.Center, Spacing = 4,
                Children = [_title = new Label { Text = Localization.Get("loc_review_title"), Style = TextStyle.Number, TextAlign = TextAlign.Center }, new Row { Children = _stars }],
            },
            close,
        ];
    }

    /// <summary>Ends when the card has left. Nobody collects the stars.</summary>
    public async Task Ask()
    {
        var frames = Stage!.Frames;
        Alpha = 0;
        _ = this.FadeTo(1, Motion.Popup);
        await frames.RealDelay(PatienceSeconds, _answered.Token);
        if (_isGiven)
        {
            _title.Text = Localization.Get("loc_review_thanks");
            await frames.RealDelay(ThanksSeconds, _dismissed.Token);
        }

        TakesTaps = false;
        await this.FadeTo(0, Motion.Popup);
    }

    /// <summary>Closes the card at once, whether or not there is a rating.</summary>
    public void Dismiss()
    {
        _dismissed.Cancel();
        _answered.Cancel();
    }

    protected override void OnDispose()
    {
        _answered.Dispose();
        _dismissed.Dispose();
        base.OnDispose();
    }

    private Button CreateStar(int number)
    {
        var star = new Button
        {
            Name = $"{number} of {MostStars} stars", Width = Sizes.Touch, Height = Sizes.Touch,
            Children = [new Icon(Icons.Star) { Width = 30, Height = 30, Color = Colors.Track, Anchor = Anchor.Center }],
        };
        star.ClickEvent += () => Give(number);
        return star;
    }

    private void Give(int stars)
    {
        _isGiven = true;
        for (var i = 0; i < MostStars; i++)
            ((Icon)_stars[i].Children[0]).Color = i < stars ? Colors.Gold : Colors.Track;
        _answered.Cancel();
    }
}
