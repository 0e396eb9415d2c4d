using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A choice on a room date. Its intimate answer costs gifts.</summary>
public sealed class DateARMultipleInputController(
    ChatAction chatAction,
    DateARView view,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    AnswerPayment payment,
    SignalBus signalBus,
    IFrames frames) : DateChoiceController(chatAction, view, progressManager, gameDataManager, payment, signalBus, frames)
{
    protected override AnalyticsChapterType Place => AnalyticsChapterType.date_ar;

    protected override void BuyIntimateScene() => ProgressManager.SetDateArSexPurchased();

    protected override void SaveResumePoint(int position, DateMessageVariant answer) =>
        ProgressManager.SaveDateARSelectedVariant(position, Choice.UID, answer.SexEffect, answer.IsSilent);
}
