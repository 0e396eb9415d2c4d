using Kestrune.Controllers;
using Kestrune.Factory;
using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>Runs the chat's scene for a juice-bar book: plays the next evening, then returns to the bar.</summary>
public sealed class TripleDateManager(
    ChatView chatView,
    DateView dateView,
    ChatActionControllerFactory chatActionControllerFactory,
    ProgressManager progressManager,
    JuiceBarOffer juiceBar,
    GameSceneManager gameSceneManager,
    PopupManager popupManager,
    StoryLanguage storyLanguage,
    SignalBus signalBus,
    IFrames frames) : BaseChatSceneController(chatActionControllerFactory.Create, progressManager.FindSelectedVariant)
{
    private readonly PlayLoop _loop = new(chatActionControllerFactory.Create, frames) { Show = chatView.AddNewController };

    private bool RequestClose => _loop.IsClosed;

    public override void Initialize()
    {
        chatView.BackButtonTapEvent += OnBackPressed;
        dateView.BackTapEvent += OnBackPressed;
        chatView.SceneStartEvent += ChatViewOnSceneStartEvent;
        progressManager.StartNewChapterEvent += ProgressManagerOnStartNewChapterEvent;
        popupManager.FocusChangeEvent += PopupManagerOnFocusChangeEvent;
        signalBus.Subscribe<LoadDataServer>(LoadData);
        gameSceneManager.AddSceneController(this);

        // From the start: a level-up that waited behind the bar must not cover the first scene.
        progressManager.IsDateNow = true;
        dateView.ShowDateView(instant: true);
    }

    public override void LateDispose()
    {
        progressManager.StartNewChapterEvent -= ProgressManagerOnStartNewChapterEvent;
        popupManager.FocusChangeEvent -= PopupManagerOnFocusChangeEvent;
        _loop.Close();
        progressManager.IsDateNow = false;
        storyLanguage.Restore();
    }

    public override void OnBackPressed() => frames.Run(Leave);

    private void ChatViewOnSceneStartEvent()
    {
        LoadSavedChat();
        InitChatView();
        frames.Run(StartConversation);
        CollectDelayedExp();

        // The book carries its left partner's name. Moving an unmatched character to the front of the list would match them.
        if (progressManager.CurrentBook?.ProfileData is { } partner && progressManager.IsMatched(partner))
            progressManager.UpdateChatPersonPosition();
    }

    /// <summary>Queues the date of the active box. Without one the queue stays empty, which leads back to the bar.</summary>
    private void LoadSavedChat()
    {
        if (progressManager.CurrentBook is not { CharactersProfiles: not null } book
            || juiceBar.FindEntry(book.BookName) is not { } entry
            || progressManager.GetTripleDateSave(entry).GetActiveDate is not { } box
            || book.Dates.ElementAtOrDefault(box.DateIndex) is not { } date)
        {
            Log.Warning("The juice bar has no date to play");
            return;
        }

        PrepareBookLanguage(book);
        _loop.Enqueue(new Date(date.DateChapterId) { DateAutoStart = true });
    }

    /// <summary>The bar has no language button, so an earlier choice for the book does not count.</summary>
    private void PrepareBookLanguage(Book book)
    {
        var code = book.Language.Contains(progressManager.LanguageCode) ? progressManager.LanguageCode : GameLanguages.DefaultCode;
        progressManager.UpdateBookSelectedLanguage(code, notify: false);
    }

    /// <summary>Switches to the book's language and names the partners in it. The date's texts refer to them as persons "0" and "1".</summary>
    private void InitChatView()
    {
        if (progressManager.GetCurrentBookProgress()?.SelectedLanguage is { Length: > 0 } language)
            storyLanguage.Use(language);
        if (progressManager.CurrentBook is { CharactersProfiles: { } partners } book)
            book.ProfileNameMap = partners.Index().ToDictionary(static partner => $"{partner.Index}", static partner => Localization.Get(partner.Item.ProfileName));
    }

    private async Task StartConversation()
    {
        if (!await frames.End() || RequestClose)
            return;

        if (_loop.Queue.Count > 0)
            progressManager.SessionStart("Triple Date");

        // False when a reload has stopped the loop: the player stays.
        if (await _loop.Play())
            await Leave();
    }

    private async Task Leave()
    {
        if (RequestClose)
            return;

        progressManager.SessionFinish(chapterFinished: false);
        progressManager.SaveAndClose();
        _loop.Current?.OnBackTap();
        _loop.Close();
        progressManager.IsDateNow = false;

        // The bar opens before this scene has ended, and must be in the player's language.
        storyLanguage.Restore();
        var evening = Afterimage.Of(dateView);
        signalBus.Fire(new ShowJuiceBarPopupSignal { ShowInstant = true, BookId = progressManager.CurrentBook?.BookName });
        evening?.FadeOver(dateView.Stage!.Popups, Motion.Scene);

        // An unload is ignored while the scene is still fading in.
        do
        {
            await gameSceneManager.UnloadScene(GameScenes.Chat);
        }
        while (await frames.Until(static () => true, dateView.Lifetime.Token));
    }

    private void LoadData(LoadDataServer signal)
    {
        if (signal.IsUpdate)
            frames.Run(Reload);
    }

    private async Task Reload()
    {
        await _loop.Stop();
        if (RequestClose)
            return;

        dateView.ShowDateView(instant: true);
        LoadSavedChat();
        InitChatView();
        await StartConversation();
    }

    private void ProgressManagerOnStartNewChapterEvent(int chapter) => CollectDelayedExp();

    private void PopupManagerOnFocusChangeEvent(bool focused)
    {
        if (focused)
            CollectDelayedExp();
    }

    private void CollectDelayedExp() => frames.Run(async () =>
    {
        if (await popupManager.WaitForTurn(dateView.Lifetime.Token) && !RequestClose)
            progressManager.InitDelayedXp(chatView.XpViewDelayedXp);
    });
}
