namespace Kestrune.Views.Popups;

/// <summary>
/// A party for something won: raspberry night, hearts, a paper with the prizes. They appear one after the other, and fly to
/// their balances when they are collected. The back key does nothing here: nobody leaves a prize behind by mistake.
/// </summary>
public abstract class CelebrationViewPopup : AnimatedPopupView
{
    private const double TapAnywhereAfterSeconds = 1;

    private readonly PartyConfetti _confetti = new();
    private readonly PrizePanel _prizePanel = new();
    private readonly Container _flights = new() { Width = Length.Fill, Height = Length.Fill, TakesTaps = false };

    protected CelebrationViewPopup()
    {
        DefaultEscape = false;
    }

    public event Action? CollectButtonTapEvent
    {
        add => Buttons.CollectButtonTapEvent += value;
        remove => Buttons.CollectButtonTapEvent -= value;
    }

    public event Action? CollectX2ButtonTapEvent
    {
        add => Buttons.CollectX2ButtonTapEvent += value;
        remove => Buttons.CollectX2ButtonTapEvent -= value;
    }

    protected PopupPaper Paper { get; } = new();

    protected RewardsShelf Rewards { get; } = new();

    protected CollectButtons Buttons { get; } = new();

    /// <summary>Who or what is celebrated: the hearts come from there.</summary>
    protected abstract Node Hero { get; }

    protected virtual SKColor? RayColor => null;

    /// <summary>Lays the night behind what the popup shows, and the balances above it.</summary>
    protected IReadOnlyList<Node> AtParty(params IReadOnlyList<Node> content) =>
        [new Backdrop { Blur = 9 }, new PartyBackground(RayColor) { TakesTaps = false }, _confetti, .. content, new SafeArea { Children = [_prizePanel], TakesTaps = false }, _flights];

    /// <param name="hasCollectButton">Otherwise a tap anywhere collects, once there was time to see what.</param>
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

    /// <summary>The prizes fly to their balances, which count up. What has no balance here is only ticked off.</summary>
    /// <param name="before">By the name of their picture.</param>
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

    /// <summary>What happens once the popup stands: the prizes, then the way on.</summary>
    protected virtual async Task ShowContent()
    {
        if (await Rewards.ShowRewardsAnimation())
            await Buttons.PopIn();
    }
}
