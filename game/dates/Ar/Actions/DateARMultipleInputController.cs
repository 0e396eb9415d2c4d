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

    /// <summary>Takes the first answer without recording its message type, so its line gets a plain bubble.</summary>
    public void InputViewOnFirstInputTapEvent() => OnInputTap(Choice.MessageVariantsList[0], 0);

    /// <summary>Takes the second answer without recording its message type.</summary>
    public void InputViewOnSecondInputTapEvent() => OnInputTap(Choice.MessageVariantsList[1], 1);

    protected override void BuyIntimateScene() => ProgressManager.SetDateArSexPurchased();

    protected override void SaveResumePoint(int position, DateMessageVariant answer) =>
        ProgressManager.SaveDateARSelectedVariant(position, Choice.UID, answer.SexEffect, answer.IsSilent, answer.UID);
}
