/*
 * Shows the tutorial's search step under a partly filled ring, and passes the button's tap on as
 * SearchTapEvent for the controller to handle.
 */
namespace Kestrune.Views.Popups;

public sealed class ARTutorialFindCharacterViewPopup : ARTutorialViewPopup
{
    public event Action? SearchTapEvent;

    public ARTutorialFindCharacterViewPopup()
        : base(new SearchRing { Fill = 0.6f, Scale = new(0.8f) }, "loc_ar_find_title", "loc_ar_find_text")
    {
        Paper.AddButton(new RoseButton { Text = Localization.Get("loc_ar_find_button"), Icon = Icons.Search }).ClickEvent += OnSearchButtonTapEvent;
    }

    private void OnSearchButtonTapEvent() => SearchTapEvent?.Invoke();
}
