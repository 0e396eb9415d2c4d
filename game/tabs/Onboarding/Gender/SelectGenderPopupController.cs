/*
 * Stores the player's gender from a popup with two buttons. Prepare leads both taps to the local
 * function Select, which saves the gender together with its option index and then closes the view.
 */
using Kestrune.Controllers.Popups;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers;

/// <summary>Asks only for the player's own gender. The pools of characters are not rebuilt.</summary>
public sealed class SelectGenderPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowSelectGenderPopupSignal, SelectGenderViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(SelectGenderViewPopup view, ShowSelectGenderPopupSignal signal)
    {
        // The indexes 0 and 1 match the order of GendersView.OfPlayer, which can therefore show
        // the same choice later.
        view.SelectMaleTapEvent += () => Select(Genders.Male, option: 0);
        view.SelectFemaleTapEvent += () => Select(Genders.Female, option: 1);
        view.ShowAnimation();

        void Select(Genders gender, int option)
        {
            progressManager.SetGender(gender, option);
            view.Close();
        }
    }
}
