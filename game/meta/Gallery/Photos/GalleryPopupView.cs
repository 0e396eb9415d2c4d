/*
 * Lays out the gallery popup as a top bar with ticket counter and chat button over the
 * GalleryView. It decides nothing itself: button taps go out as events, and GalleryPopupController
 * answers them and sets the title, the tickets and the button's visibility. Photo taps do not pass
 * through here, as the controller subscribes to the exposed GalleryView directly.
 */
namespace Kestrune.Views.Popups;

/// <summary>A character's gallery on the full screen: name, tickets and chat button above the gallery panel.</summary>
public sealed class GalleryPopupView : BasePopupView
{
    private readonly TopBar _topBar;
    private readonly RoundButton _chatButton;

    public event Action? BackButtonTapEvent;

    public event Action? StartChatButtonTapEvent;

    public GalleryPopupView()
    {
        hidePreviosWindow = false;
        CanvasGroup = this;
        FadesAway = true;
        // Building this tree also assigns the bar, the button and both view properties, so the
        // event hookups have to stay below it.
        Children =
        [
            new PageBackground(),
            new SafeArea
            {
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Height = Length.Fill, Spacing = 8,
                        Children =
                        [
                            _topBar = new TopBar { More = [TicketView = new TicketsPill(), _chatButton = new RoundButton(Icons.Chat) { Name = "Chat", IconColor = Colors.Rose }] },
                            GalleryView = new GalleryView(),
                        ],
                    },
                ],
            },
        ];
        _topBar.BackEvent += OnBackButtonTapEvent;
        _chatButton.ClickEvent += OnStartChatButtonTapEvent;
    }

    public GalleryView GalleryView { get; }

    public TicketsPill TicketView { get; }

    /// <summary>
    /// Here bookId ties the ticket counter to one character's book; the count itself is set
    /// separately by the controller.
    /// </summary>
    public void SetProfile(string name, string bookId)
    {
        _topBar.Title = name;
        TicketView.BookId = bookId;
    }

    public void ShowChatsButton(bool state) => _chatButton.Active = state;

    /// <summary>The number of photos still to be bought, as a badge on the chat button.</summary>
    public void SetPaidPhotoCounter(int count) => _chatButton.Count = count;

    private void OnBackButtonTapEvent() => BackButtonTapEvent?.Invoke();

    private void OnStartChatButtonTapEvent() => StartChatButtonTapEvent?.Invoke();
}
