/*
 * Lays out the chat list with its title and edit button, and recycles the rows. For a refill, the
 * controller calls DisableAllChats, then AddChatElement for each profile, and finally
 * ShowEditButton. A row moves between _chats, the visible ones, and _hiddenChats, the spare ones.
 * Taps on rows pass through the view's own events, so listeners need not know about single rows.
 */
namespace Kestrune.Views.Tabs;

/// <summary>The list of chats: one row for each matched character.</summary>
public sealed class MessagesTabView : BaseTabView
{
    private readonly Column _content;
    private readonly ScrollView _scroll;
    private readonly Label _editText;
    private readonly Button _editButton;
    /// <summary>
    /// Visible rows in display order. The editing mode is passed on to these alone.
    /// </summary>
    private readonly List<MessangerProfileView> _chats = [];
    /// <summary>
    /// Rows waiting for reuse. They stay children of _content, merely inactive.
    /// </summary>
    private readonly Queue<MessangerProfileView> _hiddenChats = new();
    private bool _editing;

    /// <summary>The flag is true for a paused chat.</summary>
    public event Action<ProfileData, bool>? ChatButtonTapEvent;

    public event Action<ProfileData>? GalleryButtonTapEvent;

    /// <summary>A row's remove button.</summary>
    public event Action<ProfileData>? PauseButtonTapEvent;

    /// <summary>
    /// Passes the row as well, so that the listener can update its gift button.
    /// </summary>
    public event Action<MessangerProfileView, ProfileData>? GiftsGalleryButtonTapEvent;

    public event Action<MessangerProfileView, ProfileData>? GiftsEventGalleryButtonTapEvent;

    public MessagesTabView()
    {
        Children =
        [
            new PageBackground(),
            new SafeArea
            {
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Height = Length.Fill, Padding = new(0, Sizes.HeaderTop + Sizes.Header + 8, 0, 0),
                        Children =
                        [
                            Header = new Row
                            {
                                Width = Length.Fill, Height = Sizes.Touch, Align = Align.Center, Padding = new(Sizes.PageMargin + 4, 0),
                                Children =
                                [
                                    new Label { Text = Localization.Get("loc_messages_title"), Style = TextStyle.Title, Width = Length.Fill, MaxLines = 1 },
                                    _editButton = new Button { Name = "Edit", Children = [_editText = new Label { Style = TextStyle.Number.In(Colors.Rose) }] },
                                ],
                            },
                            _scroll = new ScrollView
                            {
                                Width = Length.Fill, Height = Length.Fill,
                                Padding = new(Sizes.PageMargin, 4, Sizes.PageMargin, Sizes.TabBar + Sizes.PageMargin),
                                Children = [_content = new Column { Width = Length.Fill, Spacing = 8 }],
                            },
                        ],
                    },
                ],
            },
        ];
        // Fills the button's label, which has no text before; there are no rows yet.
        Editing = false;
        _editButton.ClickEvent += () => Editing = !_editing;
    }

    /// <summary>
    /// Keeps the field, the button's label and the visible rows in agreement, so change the mode
    /// through this property and not through _editing.
    /// </summary>
    private bool Editing
    {
        set
        {
            _editing = value;
            _editText.Text = Localization.Get(value ? "loc_messages_edited" : "loc_messages_edit");
            foreach (var chat in _chats)
                chat.Editing = value;
        }
    }

    public override void Activate()
    {
        // The tab opens out of editing mode and at the top of the list, whatever state it was left
        // in.
        Editing = false;
        _scroll.Offset = 0;
        base.Activate();
        ShowHeader(true);
    }

    /// <summary>A row for this character, below the others.</summary>
    public MessangerProfileView AddChatElement(ProfileData profile)
    {
        // Spare rows come back in the order they were hidden. If A, B and C used up all rows and
        // are listed again, each gets its own row back and Init keeps its picture.
        if (!_hiddenChats.TryDequeue(out var chat))
            chat = CreateChat();

        // Adding moves a reused row to the end.
        _content.Add(chat);
        chat.Init(profile);
        // The setter of Editing does not reach hidden rows, so a reused row may carry an outdated
        // mode. This also lets a rebuild during editing keep the remove buttons.
        chat.Editing = _editing;
        chat.Active = true;
        _chats.Add(chat);
        return chat;
    }

    public void DisableAllChats()
    {
        foreach (var chat in _chats)
        {
            chat.Active = false;
            _hiddenChats.Enqueue(chat);
        }

        // Without this, the rows would be in both collections, and the next call would queue them
        // twice, giving two characters the same row.
        _chats.Clear();
    }

    /// <summary>Shown only if a chat can be removed.</summary>
    public void ShowEditButton(bool state)
    {
        _editButton.Active = state;
        // With the button hidden the player could not leave the editing mode, so it ends here.
        if (!state)
            Editing = false;
    }

    /// <summary>
    /// The handlers are attached once in a row's life. Reuse needs no new subscription, because a
    /// row reports the profile it holds at the time of the tap.
    /// </summary>
    private MessangerProfileView CreateChat()
    {
        var chat = new MessangerProfileView();
        chat.ProfileTapEvent += OnChatButtonTapEvent;
        chat.GalleryTapEvent += OnGalleryButtonTapEvent;
        chat.PauseTapEvent += OnPauseButtonTapEvent;
        chat.GiftsButtonTapEvent += OnGiftsGalleryButtonTapEvent;
        chat.GiftsEventButtonTapEvent += OnGiftsEventGalleryButtonTapEvent;
        return chat;
    }

    private void OnChatButtonTapEvent(ProfileData profile, bool isPause) => ChatButtonTapEvent?.Invoke(profile, isPause);

    private void OnGalleryButtonTapEvent(ProfileData profile) => GalleryButtonTapEvent?.Invoke(profile);

    private void OnPauseButtonTapEvent(ProfileData profile) => PauseButtonTapEvent?.Invoke(profile);

    private void OnGiftsGalleryButtonTapEvent(MessangerProfileView row, ProfileData profile) => GiftsGalleryButtonTapEvent?.Invoke(row, profile);

    private void OnGiftsEventGalleryButtonTapEvent(MessangerProfileView row, ProfileData profile) => GiftsEventGalleryButtonTapEvent?.Invoke(row, profile);
}
