/*
 * Plays one of two timed effects and then offers a button. The InitPopup overload decides which:
 * with one league _newLeague stays inactive and only sparkles play, with two it is activated and
 * the shields cross-fade. InitPopup must therefore run before ShowPopup, which starts the
 * sequence. Both effects end in ShowCollectButton, and the tap goes out through
 * CollectButtonTapEvent, on which the controller requests the prize and closes the view.
 */
namespace Kestrune.Views.Popups;

/// <summary>The league just played fades into the next one, or sparkles if the player stays. The button comes when that is over.</summary>
public sealed class UpdateLeagueViewPopup : AnimatedPopupView
{
    /// <summary>
    /// Used for the pause before an effect, the pause before the cross-fade and the length of the
    /// fade itself, so changing it shifts the whole timeline.
    /// </summary>
    private const double StepSeconds = 1;
    private const double SparkleSeconds = 2;
    private const float ShieldSide = 230;

    private static readonly ParticleStyle Sparkles = ParticleStyle.Sparkles with { Seconds = SparkleSeconds };
    private static readonly Vector2 ShieldPosition = new(0, -70);

    private readonly Label _title = new() { Style = TextStyle.Hero.In(SKColors.White), MaxLines = 1, MinScale = 0.7f, Anchor = Anchor.Center, Position = new(0, -250), Margin = new(Sizes.PageMargin, 0) };
    private readonly PartyConfetti _confetti = new();
    private readonly Container _oldLeague = new() { Width = Length.Fill, Height = Length.Fill };
    /// <summary>
    /// Active also serves as the mark that there is a new league to show, and the zero alpha is
    /// where its fade begins.
    /// </summary>
    private readonly Container _newLeague = new() { Width = Length.Fill, Height = Length.Fill, Active = false, Alpha = 0 };
    private readonly Particles _particles = new(Sparkles) { Width = ShieldSide, Height = ShieldSide, Anchor = Anchor.Center, Position = ShieldPosition };
    private readonly RoseButton _collectButton = new() { Width = 248, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 32), Active = false };
    private bool _isPromotion;

    public event Action? CollectButtonTapEvent;

    public UpdateLeagueViewPopup()
    {
        // The default escape is off, so that the player goes on by the button, which leads to the
        // prize.
        DefaultEscape = false;
        HoldsNotices = true;
        _collectButton.Text = Localization.Get("loc_league_get");
        Children = [new Backdrop { Blur = 9 }, new PartyBackground(PartyBackground.RosyRays), _confetti, _title, _oldLeague, _newLeague, _particles, new SafeArea { Children = [_collectButton] }];
        _collectButton.ClickEvent += () => CollectButtonTapEvent?.Invoke();
    }

    public void InitPopup(LeagueLook league)
    {
        _title.Text = Localization.Get("loc_league_stay");
        _oldLeague.Children = Present(league);
    }

    public void InitPopup(LeagueLook oldLeague, LeagueLook newLeague)
    {
        // Relies on LeagueType values rising with the tier. Equal tiers would count as a demotion,
        // so a player who stays needs the overload with one league.
        _isPromotion = newLeague.Tier > oldLeague.Tier;
        _title.Text = Localization.Get(_isPromotion ? "loc_league_up" : "loc_league_down");
        _oldLeague.Children = Present(oldLeague);
        _newLeague.Children = Present(newLeague);
        _newLeague.Active = true;
    }

    public override void ShowPopup(bool instant)
    {
        // The caller's choice is ignored: the popup is shown with its animation even if an instant
        // show was asked for.
        base.ShowPopup(instant: false);
        // The effect is picked while the sequence is being built, not after the wait, so
        // activating _newLeague later would have no influence.
        this.Sequence().Wait(StepSeconds).Do(_newLeague.Active ? PlayNewEffect : PlayOldEffect).Play();
    }

    private void PlayOldEffect() => Stage!.Frames.Run(PlayOldLeagueEffect);

    private void PlayNewEffect() => Stage!.Frames.Run(PlayNewLeagueEffect);

    private async Task PlayOldLeagueEffect()
    {
        _particles.Play();
        // Waits 2 - 1 = 1 second, so the button appears while the sparkles are still running. If
        // the view's lifetime ends first, the delay gives false and the button stays hidden.
        if (await Stage!.Frames.Delay(SparkleSeconds - StepSeconds, Lifetime.Token))
            ShowCollectButton();
    }

    private async Task PlayNewLeagueEffect()
    {
        _particles.Play();
        // One second of sparkles alone, then the confetti and both fades together for one second,
        // then 2 - 1 = 1 second of rest. The button thus comes about 3 seconds after the effect
        // starts, and not at all if the sequence is cut short.
        var crossFade = this.Sequence().Wait(StepSeconds).Do(Celebrate).Then(_newLeague.FadeTo(1, StepSeconds)).With(_oldLeague.FadeTo(0, StepSeconds));
        if (await crossFade.Wait(SparkleSeconds - StepSeconds).Play())
            ShowCollectButton();
    }

    private static Node[] Present(LeagueLook league)
    {
        var name = new Label { Text = league.Name, Style = TextStyle.Hero.In(SKColors.White), MaxLines = 1, MinScale = 0.7f, Anchor = Anchor.Center, Margin = new(Sizes.PageMargin, 0) };
        // The box shows as a frame of 3 around the banner, and its corner radius is larger by the
        // same 3 so that both curves run parallel.
        return
        [
            new Picture { SpriteId = league.Icon, Width = ShieldSide, Height = ShieldSide, Anchor = Anchor.Center, Position = ShieldPosition },
            new Box
            {
                Width = 320, Height = 100, Anchor = Anchor.Center, Position = new(0, 122), Color = Colors.Paper, Corners = Sizes.CardCorner + 3,
                Children = [new LeagueBanner(Sizes.CardCorner, name) { SpriteId = league.Banner, Height = Length.Fill, Margin = 3 }],
            },
        ];
    }

    private void Celebrate()
    {
        // A demotion goes through the same cross-fade, but without confetti.
        if (!_isPromotion)
            return;

        // The title's area has to be known to the confetti before the burst, so that the text
        // stays readable. The burst starts from the shield: half the view's size is the centre,
        // and ShieldPosition moves it up by 70.
        _confetti.KeepsFree = _title.CanvasRect;
        _confetti.Burst((Size / 2) + ShieldPosition, seconds: 2, Stage!.Random);
    }

    private void ShowCollectButton()
    {
        _collectButton.Active = true;
        _collectButton.PopIn(Stage!.Random);
    }
}
