/*
 * Puts the energy count on the chat's wheel button, once in Initialize and then on energy changes
 * until LateDispose.
 */
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>The number of spins left, on the chat's wheel button.</summary>
internal sealed class WheelChatBadge(ChatView chatView, ProgressManager progressManager) : IInitializable, ILateDisposable
{
    public void Initialize()
    {
        // The event reports only changes, so the starting count has to be set here.
        chatView.SetActiveAlertWheel(progressManager.GetWheelEnergyCount());
        progressManager.CurrencyValueChangedEvent += ProgressManagerOnCurrencyValueChangedEvent;
    }

    public void LateDispose() => progressManager.CurrencyValueChangedEvent -= ProgressManagerOnCurrencyValueChangedEvent;

    private void ProgressManagerOnCurrencyValueChangedEvent(Currency currency, int balance)
    {
        if (currency == Currency.Energy)
            chatView.SetActiveAlertWheel(balance);
    }
}
