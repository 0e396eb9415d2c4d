/*
 * Fills one popup by hand, with no controller, in the sad mood. Title, text and button label are
 * looked up by localization key, so their wording is not changed here.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>The message popup as it looks without internet.</summary>
public sealed class MessagePage : GalleryPage
{
    public override string Name => nameof(InfoMessageViewPopup);

    public override Node Build()
    {
        var view = new InfoMessageViewPopup { Mood = "sad" };
        view.ShowImage();
        view.SetTitle(Localization.Get("loc_no_internet_title"));
        view.SetText(Localization.Get("loc_no_internet_text"));
        view.SetButton(Localization.Get("loc_button_ok"));
        return view;
    }
}
