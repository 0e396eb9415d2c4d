/*
 * Creates the tab view, fills it with five chats through Add, activates it and puts it in a
 * container together with a tab bar. Add gives a row its full set of defaults, and Build then
 * overrides single ones on the row that Add returns. Profile pictures are fetched in a separate
 * async task per row, so the page does not wait for them.
 */
using Kestrune.Manager;
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Gallery;

/// <summary>The Messages tab with every kind of row.</summary>
public sealed class MessagesPage : GalleryPage
{
    /// <summary>
    /// Set at the start of Build, before the first call to Add, which relies on it not being null.
    /// </summary>
    private MessagesTabView? _view;

    public override Node Build()
    {
        _view = new();
        var amelie = Add("amelie", "So… are you coming on Friday?", photos: 2, isNew: true, stages: 3);
        // Overrides the two false values that Add passed, so this has to come after Add.
        amelie.ShowGiftsEventButton(true, true);
        amelie.PhotoGiftsEventButton.SettingsButton(true, true);
        amelie.PhotoGiftsEventButton.InitTimer(RunningGame.Get<IClock>().Utc() + TimeSpan.FromHours(13));
        Add("yuna", "You typed for ten minutes just to write “hi”? Cute.", photos: 5);
        Add("priya", "Wear something you can dance in tonight.", photos: 1).SetVip(true);
        Add("freya", "Back from the mountains tomorrow. Miss me?", online: false, stages: -1);
        Add("zoe", "I found your other sock.");
        _view.Activate();
        return new Container
        {
            Width = Length.Fill, Height = Length.Fill,
            Children =
            [
                _view,
                new TabBar
                {
                    Tabs =
                    [
                        new TabButton(Icons.Profile) { Text = "Profile", Marked = true }, new TabButton(Icons.Heart) { Text = "Match" },
                        new TabButton(Icons.Chat) { Text = "Messages", Open = true }, new TabButton(Icons.Gallery) { Text = "Gallery" },
                        new TabButton(Icons.Trophy) { Text = "League" },
                    ],
                },
            ],
        };
    }

    /// <param name="stages">The gift gallery's progress; -1 for locked, null for no gallery.</param>
    private MessangerProfileView Add(string name, string message, int photos = 0, bool isNew = false, bool online = true, int? stages = null)
    {
        var row = _view!.AddChatElement(new() { ProfileName = name });
        row.HasGallery = true;
        row.SetName(Localization.Get("loc_profile_name_" + name));
        row.SetMessage(message, isNew);
        row.SetStatus(online);
        row.SetPaidPhotoCounter(photos);
        row.SetVip(false);
        row.ShowRemoveChatButton(true);
        // Freya's -1 is not null, so her row still shows the button, while yuna, priya and zoe
        // pass nothing and get none.
        row.ShowGiftsButton(stages is not null);
        row.ShowGiftsEventButton(false, false);
        row.PhotoGiftsButton.LockedText = Localization.Get("loc_gifts_locked", 3);
        // A comparison with null is false, so null and -1 both give false here, and amelie's 3
        // gives true.
        row.PhotoGiftsButton.SettingsButton(stages >= 0, true);
        // The fallback replaces null only; a locked gallery passes its -1 on unchanged.
        row.PhotoGiftsButton.SetProgressGifts(stages ?? 0);
        RunningGame.Get<IFrames>().Run(async () => row.SetProfileImage(await RunningGame.Get<ResourcesManager>().GetSprite("chat_" + name)));
        return row;
    }
}
