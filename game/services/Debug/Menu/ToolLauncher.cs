/*
 * Opens developer tools from the debug menu. A harness gets a debug book and then the chat scene,
 * while the other tools open in popups with objects from the container. Open returns null for a
 * popup that is already there, and each caller then does nothing more.
 */
using Autofac;
using Kestrune.Views.Popups;

namespace Kestrune.DebugTools;

/// <summary>Opens the harnesses, the test components and the prototypes, each with a new instance.</summary>
internal sealed class ToolLauncher(
    ILifetimeScope container,
    PopupManager popupManager,
    GameSceneManager gameSceneManager,
    ProgressManager progressManager,
    GameLog gameLog)
{
    private const int ShownNotices = 16;

    public async Task OpenHarness(BasePopupView menu, bool isDate)
    {
        // The open book's type selects the scene's controller. On the date the debug book also keeps test answers out of a real story's record.
        progressManager.SetDebugProgress();
        // SetDebugProgress has just set CurrentBook, so it is not null here. The type must be in
        // place before the scene loads.
        if (isDate)
            progressManager.CurrentBook!.Type = DateDebugController.BookType;
        menu.Close();
        await gameSceneManager.LoadScene(GameScenes.Chat);
    }

    public void OpenLog() => Open<LogViewPopup>()?.ShowLines(gameLog.RecentLines);

    /// <summary>
    /// If Open returns null, the argument is not evaluated either, so no tool is created without a
    /// page to hold it.
    /// </summary>
    public void OpenPage<TTool>(string title) where TTool : Node => Open<DebugPage>()?.Show(title, container.Resolve<TTool>());

    public void OpenGalleryTest()
    {
        if (Open<GalleryPopupView>() is not { } view)
            return;

        // The gallery must work on the view just opened, so that view is passed in by type.
        var gallery = container.Resolve<@test>(TypedParameter.From(view));
        gallery.InitGallery();
        gallery.LoadPhotos();
    }

    public void OpenDeckTest()
    {
        if (Open<DebugPage>() is not { } page)
            return;

        var deck = container.Resolve<DeckTest>();
        // Ties the deck to the page, so it is disposed when the page's lifetime ends.
        page.Lifetime.OnEnd(deck.Dispose);
        var notices = new Label { Style = TextStyle.Small, Width = Length.Fill };
        page.Show("Test deck", new Column
        {
            Width = Length.Fill, Spacing = 12, Padding = new(Sizes.PageMargin, 8),
            Children =
            [
                DebugKey.Grid(3, Key("Start", deck.StartTest), Key("Like", deck.Like), Key("Dislike", deck.Dislike),
                    Key("Next profile", deck.NextProfile), Key("Purchase pack", deck.PurchasePack)),
                notices,
            ],
        });

        DebugKey Key(string caption, Action operation) => new(caption, () =>
        {
            // Runs first, so that what it logs at once is already in the list below. Lines logged
            // later appear after the next tap.
            operation();
            // Keeps the lines with the debug prefix, reads them from the end of the log, takes at
            // most 16 and cuts the prefix off.
            notices.PlainText = string.Join('\n', gameLog.RecentLines.Where(static line => line.Text.StartsWith(DebugLog.Prefix, StringComparison.Ordinal))
                .Reverse().Take(ShownNotices).Select(static line => line.Text[DebugLog.Prefix.Length..]));
        });
    }

    private TView? Open<TView>() where TView : BasePopupView, new() => popupManager.Contains<TView>() ? null : popupManager.OpenWindow<TView>();
}
