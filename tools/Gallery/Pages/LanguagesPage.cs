/*
 * Builds the popup with "Amelie" as its title, then hands it the running game's language list
 * together with the code "en".
 */
using Kestrune.Data.Settings;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>The choice of a story's language.</summary>
public sealed class LanguagesPage : GalleryPage
{
    public override string Name => nameof(SelectBookLanguageViewPopup);

    public override Node Build()
    {
        var view = new SelectBookLanguageViewPopup();
        view.InitTitle("Amelie");
        view.InitLanguages(RunningGame.Get<GameLanguages>().Languages, "en");
        return view;
    }
}
