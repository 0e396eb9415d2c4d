using Kestrune.Factory;
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Plays the open book's room date, from its start or from the last paid answer, and returns to the chat.</summary>
public sealed class DateARController(
    DateARActionControllerFactory actionControllerFactory,
    DateARView view,
    StoryLanguage storyLanguage,
    ProgressManager progressManager,
    GameSceneManager gameSceneManager,
    ARController arController,
    PopupManager popupManager,
    ARTutorialController tutorial,
    SignalBus signalBus,
    IFrames frames) : BaseSceneController
{
    private readonly PlayLoop _loop = new(actionControllerFactory.Create, frames);

    public override GameScenes SceneType => GameScenes.AR;

    private bool RequestClose => _loop.IsClosed;

    public override void Initialize()
    {
        gameSceneManager.AddSceneController(this);
        Subscribe();
    }

    public override void LateDispose()
    {
        _loop.Close();
        storyLanguage.Restore();
    }

    /// <summary>The back key leaves without asking, except while the tutorial runs. However the player leaves, the date stays paid for.</summary>
    public override void OnBackPressed()
    {
        if (!tutorial.IsAR || tutorial.isFinish)
            ExitAR();
    }

    private void Subscribe()
    {
        arController.StartEvent += UpdateInputView;
        view.SkipTapEvent += OnSkipTap;
        view.BackTapEvent += OnBackTap;
        view.FinishDate += FinishDate;
    }

    private void UnSubscribe()
    {
        arController.StartEvent -= UpdateInputView;
        view.SkipTapEvent -= OnSkipTap;
        view.BackTapEvent -= OnBackTap;
        view.FinishDate -= FinishDate;
    }

    private void UpdateInputView()
    {
        if (progressManager.GetCurrentBook() is not { ARDates.Count: > 0 } book || progressManager.GetCurrentBookProgress() is not { } record)
        {
            Log.Error($"The book '{progressManager.CurrentBookId}' has no room date");
            ExitAR();
            return;
        }

        if (record.SelectedLanguage is { Length: > 0 } language)
        {
            // A date bought in the gallery has had no chat to choose the book's texts.
            progressManager.UpdateBookSelectedLanguage(language, notify: false);
            storyLanguage.Use(language);
        }

        frames.Run(() => StartDate(book.GetDateAR()!, record.CurrentDateARSave));
    }

    private async Task StartDate(DateChapter date, DateARSaveData save)
    {
        // Otherwise the last scene of an earlier date would end up in this one's save.
        progressManager.ResetLastBookTempProgressDataAR();
        await LoadSavedChat(date, save);
        if (RequestClose)
            return;

        // Without the place, the opening pause would be a black screen.
        _loop.PreviewOpening<DateARBackground>();
        view.ShowDateView();
        await StartConversation();
    }

    private async Task StartConversation()
    {
        progressManager.SessionStart("DateAr");
        await _loop.Play();
    }

    private async Task LoadSavedChat(DateChapter date, DateARSaveData save)
    {
        var actions = date.GetActionListCopy();
        if (!save.NeedToLoadSave)
        {
            _loop.Enqueue(actions);
            return;
        }

        if (!(save.SexVariant && save.Silent))
        {
            foreach (var shown in new ChatAction?[] { save.DateBackgroundAction, save.DateBackgroundSexAction, save.DateCharacterAction }.OfType<ChatAction>())
                await _loop.LoadChatAction(shown);
        }

        // Only top-level choices are found. After any other, or if the book has changed, the whole date plays again.
        var choice = actions.FindIndex(action => FindAnswer(action) >= 0);
        if (choice >= 0)
            _loop.Enqueue(actions[choice].GetAllActions(FindAnswer(actions[choice])));
        _loop.Enqueue(actions.Skip(choice + 1));

        int FindAnswer(ChatAction action) => (action as DateMessageVariantsLists)?.FindAnswer(save.Uid, save.VariantNumber, save.AnswerUid) ?? -1;
    }

    private void OnSkipTap() => _loop.Advance();

    private void OnBackTap() => signalBus.Fire(new ShowExitVipDatePopupSignal { Callback = IsExitAr });

    private void FinishDate() => ExitAR();

    private void IsExitAr(bool isExit)
    {
        if (!isExit || RequestClose)
            return;

        progressManager.SessionFinish(chapterFinished: false);
        ExitAR();
    }

    private void ExitAR()
    {
        if (RequestClose)
            return;

        UnSubscribe();
        _loop.Close();
        storyLanguage.Restore();
        popupManager.ShowSceneLoader();

        // The date can end under one of its popups.
        popupManager.CloseAll();
        frames.Run(ReturnToChat);
    }

    private async Task ReturnToChat()
    {
        try
        {
            await gameSceneManager.LoadScene("MainScene");
            await gameSceneManager.LoadScene(GameScenes.Chat);
        }
        finally
        {
            await popupManager.HideSceneLoader();
        }
    }
}
