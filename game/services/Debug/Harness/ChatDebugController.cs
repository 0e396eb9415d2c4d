/*
 * Adds a strip of keys to the chat screen, each of which builds one or two chat actions and queues
 * them. AddNewAction puts an action into the play loop and starts it; the loop creates a
 * controller through CreateController and shows it in the chat view. Tick watches for a chapter
 * end that blocks the queue and restarts the loop with the actions behind it. LoadChatAction
 * bypasses the loop, and LateDispose closes it together with the controllers on screen.
 */
using Kestrune.Controllers.ChatControllers;
using Kestrune.Factory;
using Kestrune.Views;
using static Kestrune.DebugTools.HarnessContent;

namespace Kestrune.DebugTools;

/// <summary>Plays hand-made actions on the real chat screen, one for each tap on a key. Prices and rewards are real.</summary>
internal sealed class ChatDebugController(
    ChatActionControllerFactory actionControllerFactory,
    ProgressManager progressManager,
    StoryReward storyReward,
    HarnessScene scene,
    ChatView chatView,
    Random random,
    IFrames frames) : IInitializable, ITickable, ILateDisposable
{
    private const string Heart = "smile_heart";
    private const int MostPeppers = 3;

    private static readonly string[] Photos = ["amelie_carrot", "amelie_clink", "amelie_coats", "amelie_cocoa", "amelie_door", "amelie_roof"];

    /// <summary>
    /// True from the moment a blocking chapter end is found until the loop has stopped, so that
    /// Tick does not stop it again in the frames between.
    /// </summary>
    private bool _isLeavingChapterEnd;

    /// <summary>
    /// Created on first use and kept, so every key feeds the same queue.
    /// </summary>
    private PlayLoop Loop => field ??= new(CreateController, frames) { Show = chatView.AddNewController };

    public void Initialize()
    {
        progressManager.SetDebugProgress();
        progressManager.UpdateBookAvatar(scene.Face);

        var keys = new KeyStrip(
            ("Their line", ShowMessageLeft), ("My line", ShowMessageRight), ("One answer", ShowMessageVariant), ("Two answers", ShowVariantsList),
            ("Photo", ShowPhoto), ("Sympathy", ShowSympathy), ("Like", ShowLike), ("Smiles", ShowSelectSmile),
            ("Chapter start", ChapterStart), ("Chapter end", ChapterEnd), ("Remove last", RemoveMessage))
        { Margin = new(0, Sizes.ChatHeader, 0, 0) };
        // The strip goes directly after the message list among the children, and the list's top
        // padding then grows to the strip's height plus a gap, so that the first messages start
        // below the keys.
        chatView.Add(keys, at: chatView.IndexOf(chatView.ChatAdapter) + 1);
        chatView.ChatAdapter.Padding = chatView.ChatAdapter.Padding with { Top = keys.Height.Value + DebugKey.Gap };
    }

    /// <summary>The debug book has no next chapter, so a chapter's end would wait forever. It is closed once it has paid its reward.</summary>
    public void Tick()
    {
        // The chapter end is left alone while its reward is still due or while nothing waits
        // behind it.
        if (_isLeavingChapterEnd || Loop is not { Current.ChatAction: Data.ChapterEnd end, Queue.Count: > 0 } || storyReward.IsDue(end))
            return;

        _isLeavingChapterEnd = true;
        frames.Run(async () =>
        {
            // The waiting actions are copied before the stop and queued again after it. With a
            // chapter end playing and two messages waiting, the end is dropped and both messages
            // play in their old order.
            var waiting = Loop.Queue.ToList();
            await Loop.Stop();
            _isLeavingChapterEnd = false;
            waiting.ForEach(AddNewAction);
        });
    }

    public void LateDispose()
    {
        // The loop closes first, so that it adds no controller while those in the list are being
        // disposed.
        Loop.Close();
        foreach (var controller in chatView.ChatAdapter.Items)
            controller.LateDispose();
    }

    public void ShowMessageLeft() => AddNewAction(new Message(progressManager.AddText(CharacterLines, 2, 14), rightSide: false));

    public void ShowMessageRight() => AddNewAction(new Message(progressManager.AddText(ScriptLines, 2, 14), rightSide: true));

    public void ShowMessageVariant()
    {
        var text = progressManager.AddText(ScriptLines, 2, 14);
        // The answer and the message that follows share one text, so the line chosen is the line
        // that appears.
        AddNewAction(new MessageVariant(text, FreePrice));
        AddNewAction(new Message(text, rightSide: true));
    }

    public void ShowVariantsList() => AddNewAction(new MessageVariantsLists { MessageVariantsList = [CreateAnswer(), CreateAnswer()] });

    /// <summary>
    /// The upper bound of Next is exclusive, hence the plus one: the last text is a number from 0
    /// to 3.
    /// </summary>
    public void ShowPhoto() => AddNewAction(new Photo(Photos.RandomElement(random), RandomPrice(random), $"{random.Next(MostPeppers + 1)}", order: 1));

    /// <summary>Sympathy has no controller, so the loop drops it.</summary>
    public void ShowSympathy() => AddNewAction(new Sympathy("symp1"));

    public void ShowLike() => AddNewAction(new Like { SmileId = Heart });

    public void ShowSelectSmile() => AddNewAction(new SmileVariantsLists { SmileVariantsList = [new(Heart, RandomPrice(random)), new(Heart, "coins1")] });

    public void ChapterStart() => AddNewAction(new ChapterStart { Index = [0, 0], UID = NewUid() });

    public void ChapterEnd() => AddNewAction(new ChapterEnd { Index = [0, 0], UID = NewUid() });

    public void RemoveMessage()
    {
        // The last controller is disposed while it can still be found in the list; on an empty
        // list this step does nothing.
        chatView.ChatAdapter.Items.LastOrDefault()?.LateDispose();
        chatView.ChatAdapter.RemoveItem();
    }

    public void AddNewAction(ChatAction action)
    {
        Loop.Enqueue(action);
        frames.Run(StartConversation);
    }

    /// <summary>Puts an action into the list at once, without playing it.</summary>
    public void LoadChatAction(ChatAction action)
    {
        // Set before the controller is created, so that the controller already finds the delay
        // marked as finished.
        action.NoDelayFinished = true;
        // An action without a controller, or with one of another type than chat, is left out.
        if (CreateController(action) is { ChatControllerType: ChatControllerType.Chat } controller)
            chatView.AddNewController(controller);
    }

    private Task StartConversation() => Loop.Play();

    /// <summary>A like or a smile needs a message to attach to.</summary>
    private BaseChatActionController? CreateController(ChatAction action) =>
        action is Like or SmileVariantsLists && chatView.ChatAdapter.Items.Count == 0 ? null : actionControllerFactory.Create(action);

    /// <summary>
    /// Each answer carries the player's own message with the same text as its follow-up action, at
    /// a random price.
    /// </summary>
    private MessageVariant CreateAnswer()
    {
        var text = progressManager.AddText(ScriptLines, 2, 7);
        return new(text, RandomPrice(random)) { ActionsList = [new Message(text, rightSide: true)] };
    }

    /// <summary>
    /// Always five digits, from 10000 to 99998; nothing here checks for a repeat.
    /// </summary>
    private string NewUid() => $"uid{random.Next(10000, 99999)}";
}
