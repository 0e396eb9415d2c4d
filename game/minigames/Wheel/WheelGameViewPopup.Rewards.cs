/*
 * Presents a reward on the overlay and later sends it to its place on the page. Both show methods
 * run PresentReward, which locks the buttons, fills the card and reveals it, opening a box first
 * if there is one. HideRewardScreen ends this state: it starts the flight, hides the overlay and
 * unlocks the buttons.
 */
namespace Kestrune.Views.Popups;

/// <summary>The reward screen above the wheel, and the flight of a collected reward.</summary>
public sealed partial class WheelGameViewPopup
{
    public void ShowRewardScreen(WheelRewardData reward) => Stage!.Frames.Run(() => PresentReward(reward, isInBox: false));

    public void ShowFragmentsRewardScreen(WheelRewardData reward) => Stage!.Frames.Run(() => PresentReward(reward, isInBox: true));

    /// <summary>Completes when the reward has reached its target, or when the popup has closed.</summary>
    public async Task HideRewardScreen(WheelRewardType type)
    {
        // The flight starts before the overlay hides, so the two overlap; it is awaited only
        // afterwards. Types with no target, apart from experience, complete at once.
        var flight = TargetToReward(type) is { } target ? _rewardOverlay.FlyTo(target, this).Task
            : type == WheelRewardType.Exp ? CurrencyHeaderManager.Instance.ShowFlyingAnimation2(_rewardOverlay.TakeExperience(), isClone: false)
            : Task.CompletedTask;
        await _rewardOverlay.Hide();
        await flight;
        // The popup can close during the waits, and its buttons must not be touched then.
        if (!Disposed)
            UnlockButtons();
    }

    private async Task PresentReward(WheelRewardData reward, bool isInBox)
    {
        SetLocked(true);
        if (reward.TicketsData is { } tickets)
            _rewardOverlay.Card.ShowTickets(tickets.BookId, reward.GetSectorName());
        else
            _rewardOverlay.Card.Show(reward.GetSpriteName() + "Reward", reward.GetSectorName());

        // The box is opened only for a box reward, and a false result from either step ends the
        // presentation before the reveal.
        if (!await _rewardOverlay.FadeIn(seconds: 0.5) || (isInBox && !await _rewardOverlay.OpenBox()))
            return;

        if (reward.WheelRewardType == WheelRewardType.Exp)
            _ = CurrencyHeaderManager.Instance.ShowPlayerPanel();
        await _rewardOverlay.Reveal();
    }

    /// <summary>
    /// Null means there is no place on this page; the caller then sends experience to the header.
    /// </summary>
    private Node? TargetToReward(WheelRewardType type) => type switch
    {
        WheelRewardType.Coins => _coinButton.Target,
        WheelRewardType.Gifts => _giftButton.Target,
        WheelRewardType.Lives => _amurGameButton.Target,
        WheelRewardType.Fragments => _fragments.Target,
        WheelRewardType.Energy or WheelRewardType.EnergyAds => _energy.Target,
        _ => null,
    };
}
