using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Controllers;

/// <summary>Runs the chat scene, for a story or for a juice-bar evening. Holds the steps that replay what the player has already seen.</summary>
/// <param name="findAnswer">The number of the answer that was given to the choice with this id, if any.</param>
public abstract class BaseChatSceneController(Func<ChatAction, BaseChatActionController?> createController, Func<string, int?> findAnswer)
    : BaseSceneController
{
    public override GameScenes SceneType => GameScenes.Chat;

    /// <summary>The action as it was played: a choice with the branch of its answer, a chapter's end with its photo.</summary>
    protected IEnumerable<ChatAction> LoadSavedAction(ChatAction action)
    {
        var copy = action.Clone();
        yield return copy;

        var answer = findAnswer(copy.UID) ?? 0;
        var inside = copy switch
        {
            MessageVariantsLists choice => choice.GetAllActions(answer < choice.MessageVariantsList.Count ? answer : 0),
            ChapterEnd end => end.GetAllActions(answer),
            _ => [],
        };
        foreach (var next in inside.SelectMany(LoadSavedAction))
            yield return next;
    }

    /// <summary>The item for an action that was seen before. A like or a smile has none: it is put on the previous one.</summary>
    protected BaseChatActionController? LoadChatAction(ChatAction action, BaseChatActionController? previous)
    {
        action.NoDelayFinished = true;
        var controller = createController(action);
        if (controller?.ChatControllerType == ChatControllerType.LastMessage)
            previous?.AddSupportItemController(controller);
        return controller?.ChatControllerType == ChatControllerType.Chat ? controller : null;
    }
}
