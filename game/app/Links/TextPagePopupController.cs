/*
 * Fills the page popup from localization keys built on the signal's page name: the title first,
 * then numbered sections until a heading is missing.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Shows the privacy page or the terms.</summary>
public sealed class TextPagePopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowTextPageSignal, TextPageViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(TextPageViewPopup view, ShowTextPageSignal signal)
    {
        var key = $"loc_page_{signal.Page}";
        view.SetTitle(Localization.Get(key));
        // Numbers must run from 1 without gaps: with head_1 and head_3 but no head_2, only the
        // first section appears.
        for (var section = 1; Localization.TryGet($"{key}_head_{section}", out var heading); section++)
            view.AddSection(heading, Localization.Get($"{key}_text_{section}"));
    }
}
