namespace Kestrune.Views.Popups;

/// <summary>
/// The base of the reward popups: a party background, confetti and a panel with reward tiles. The tiles appear one after the other
/// and fly to their balances on collect. The back key is disabled, so that a reward cannot be dismissed by mistake.
/// </summary>
public abstract class CelebrationViewPopup : AnimatedPopupView
{
    private const double TapAnywhereAfterSeconds = 1;

    private readonly PartyConfetti _confetti = new();
    private readonly PrizePanel _prizePanel = new();
    private readonly Container _flights = new() { Width = Length.Fill, Height = Length.Fill, TakesTaps = false };

    public event Action? CollectButtonTapEvent;

    public event Action? CollectX2ButtonTapEvent;

    protected CelebrationViewPopup()
    {
        DefaultEscape = false;
        HoldsNotices = true;
        Buttons.CollectButtonTapEvent += OnCollectButtonTapEvent;
        Buttons.CollectX2ButtonTapEvent += OnCollectX2ButtonTapEvent;
    }

    protected PopupPaper Paper { get; } = new();

    protected RewardsShelf Rewards { get; } = new();

    protected CollectButtons Buttons { get; } = new();

    /// <summary>The main picture, from which the confetti bursts.</summary>
    protected abstract Node Hero { get; }

    protected virtual SKColor? RayColor => null;

    /// <summary>Returns the popup's children: the background, the content, then the balances and flights.</summary>
    protected IReadOnlyList<Node> WithPartyBackground(params IReadOnlyList<Node> content) =>
        [new Backdrop { Blur = 9 }, new PartyBackground(RayColor) { TakesTaps = false }, _confetti, .. content, new SafeArea { Children = [_prizePanel], TakesTaps = false }, _flights];

    /// <param name="hasCollectButton">Otherwise a tap anywhere collects, after one second.</param>
    public void Show2Buttons(bool hasCollectButton, Action collect)
    {
        Buttons.Show2Buttons(hasCollectButton);
        Paper.Solid = hasCollectButton;
        if (hasCollectButton)
            return;

        Stage!.Frames.Run(async () =>
        {
            if (await Stage.Frames.Delay(TapAnywhereAfterSeconds, Lifetime.Token) && !Closing)
                SubscribeBackgroundButton(collect);
        });
    }

    public void ShowX2CollectButton(bool isOffered) => Buttons.ShowX2CollectButton(isOffered);

    /// <summary>Flies the rewards to their balances, which count up. A reward without a balance only gets a check mark.</summary>
    /// <param name="before">The balances by sprite name.</param>
    public virtual async Task CollectRewards(IReadOnlyDictionary<string, int> before, IReadOnlyDictionary<string, int> after)
    {
        UnsubscribeBackButton();
        Buttons.PopOut();
        await _prizePanel.CollectRewards(Rewards.Tiles, _flights, before, after);
    }

    protected override void Initialize()
    {
        base.Initialize();
        LayoutNow();
        var hero = Hero.CanvasRect;
        _confetti.KeepsFree = SKRect.Inflate(hero, 24, 24);
        _ = _confetti.Burst(new(hero.MidX, hero.MidY), seconds: 2, Stage!.Random);
    }

    protected override void OnPopupShowAnimationFinished()
    {
        base.OnPopupShowAnimationFinished();
        Stage!.Frames.Run(ShowContent);
    }

    /// <summary>Runs after the entrance: shows the tiles, then the buttons.</summary>
    protected virtual async Task ShowContent()
    {
        if (await Rewards.ShowRewardsAnimation())
            await Buttons.PopIn();
    }

    private void OnCollectButtonTapEvent() => CollectButtonTapEvent?.Invoke();

    private void OnCollectX2ButtonTapEvent() => CollectX2ButtonTapEvent?.Invoke();
}
