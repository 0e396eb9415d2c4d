/*
 * Leads the reward popup from the bursting box to the prize's flight. InitPopup fills the card,
 * which must happen before it is revealed; ShowPopup then starts the box and the reveal. A tap,
 * the timeout or the back key reaches CollectButtonTapEvent through PrizeScreen. Its subscriber
 * books the reward and calls CollectRewards, which picks the animation by currency and fades the
 * screen out.
 */
namespace Kestrune.Views.Popups;

/// <summary>The totem's box bursts open; its prize flies to the header when it is collected.</summary>
public sealed class TotemRewardsViewPopup : BasePopupView
{
    private const double FadeSeconds = 1;
    private const double TicketSeconds = 1;

    private readonly PrizeScreen _prize;

    public event Action? CollectButtonTapEvent;

    public TotemRewardsViewPopup()
    {
        // The back key collects. Closing instead would let the player draw again until the reward suits them.
        DefaultEscape = false;
        HoldsNotices = true;
        Children = [_prize = new PrizeScreen()];
        OnEscape = _prize.OnCollectButtonTapEvent;
        _prize.CollectButtonTapEvent += () => CollectButtonTapEvent?.Invoke();
    }

    public void InitPopup(CurrencyPrice reward)
    {
        var amount = $"{reward.Price}";
        switch (reward.CurrentCurrency)
        {
            case Currency.Coins or Currency.Gifts or Currency.Exp:
                // The name is built from the enum member, so Coins asks for "CoinsReward".
                // Renaming a member changes the name that is looked up.
                _prize.Card.Show($"{reward.CurrentCurrency}Reward", amount);
                break;
            case Currency.EventPoints:
                _prize.Card.Show(nameof(Currency.EventPoints), amount);
                break;
            case Currency.Tickets:
                _prize.Card.ShowTickets(reward.TicketData?.BookId ?? "", amount);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(reward), reward.CurrentCurrency, "The totem cannot show this currency.");
        }
    }

    public override void ShowPopup(bool instant)
    {
        base.ShowPopup(instant);
        _prize.FadeIn(FadeSeconds);
        Stage!.Frames.Run(async () =>
        {
            if (await _prize.OpenBox())
                await _prize.Reveal();
        });
    }

    public async Task CollectRewards(CurrencySpanData span)
    {
        var header = CurrencyHeaderManager.Instance;
        // Tickets have no flight to the header; their card just stays for a second before the
        // fade.
        if (span.Currency == Currency.Tickets)
            await Stage!.Frames.Delay(TicketSeconds, Lifetime.Token);
        else if (span.Currency == Currency.Exp)
            await FlyToLevel(header);
        else
            await FlyToBalance(header, span);

        if (!Disposed)
            await _prize.Hide(FadeSeconds);
    }

    private async Task FlyToLevel(CurrencyHeaderManager header)
    {
        await header.ShowPlayerPanel();
        // The popup may have been disposed while the panel appeared. No flight follows then, so
        // the panel has to be put away here.
        if (Disposed)
            await header.HidePLayerPanel();
        else
            await header.ShowFlyingAnimation2(_prize.TakeExperience(), isClone: false);
    }

    private async Task FlyToBalance(CurrencyHeaderManager header, CurrencySpanData span)
    {
        // The reward is already booked at this point, so the header is set back to the old balance
        // and can count up once the picture lands.
        header.SetCurrencyCount(span.Currency, span.BaseValue);
        await header.ShowCurrencyPanel(CurrencyPanelPositions.TotemWindow);
        if (!Disposed && await _prize.FlyTo(header.TargetIcon, header.Flights))
            await header.SetCurrencyCountAnimation(span.NewValue);
        // Reached with or without a completed flight, so the panel does not stay open when the
        // popup is disposed midway.
        await header.HideCurrencyPanel();
    }
}
