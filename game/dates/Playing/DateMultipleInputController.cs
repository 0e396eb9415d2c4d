/*
 * Fits the choice flow of DateChoiceController to a date: it supplies the analytics place, the
 * purchase of an intimate scene, the resume point and the toasts. One toast appears when a special
 * choice opens and another after its answer, as long as no reaction has been saved for dates.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A choice on a date in the chat or at the juice bar.</summary>
public sealed class DateMultipleInputController(
    ChatAction chatAction,
    DateView dateView,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    AnswerPayment payment,
    SignalBus signalBus,
    IFrames frames) : DateChoiceController(chatAction, dateView, progressManager, gameDataManager, payment, signalBus, frames)
{
    protected override AnalyticsChapterType Place => AnalyticsChapterType.date;

    /// <summary>Toasts explain choices with a price until the book's first one has been answered.</summary>
    private bool IsReactionDue => Choice.IsSpecial && !ProgressManager.CheckReaction(ChapterType.Date);

    public override void UpdateInputView()
    {
        base.UpdateInputView();
        if (IsReactionDue)
            dateView.ShowReaction(ReactionType.StimulateReaction);
    }

    protected override void BuyIntimateScene() => ProgressManager.DateSexPurchase();

    /// <summary>
    /// DateResume finds the branch again by choice UID, position and answer UID, so all three are
    /// saved.
    /// </summary>
    protected override void SaveResumePoint(int position, DateMessageVariant answer) =>
        ProgressManager.SaveDateSelectedVariant(dateView.DateId, position, Choice.UID, answer.UID);

    protected override void OnAnswered(bool isPaid)
    {
        if (!IsReactionDue)
            return;

        dateView.ShowReaction(isPaid ? ReactionType.PositiveReaction : ReactionType.NegativeReaction);
        // Saved after paid and unpaid answers alike, so declining also ends the explanations.
        ProgressManager.SaveReaction(ChapterType.Date);
    }
}
