using Kestrune.Factory;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>The chat's invitation to a date: shows the date button, then waits until the date is over.</summary>
public sealed class ChatDateInputController(
    ChatAction chatAction,
    DateActionControllerFactory actionControllerFactory,
    ProgressManager progressManager,
    ChatView chatView,
    DateView dateView,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly Date _dateData = (Date)chatAction;
    private BaseChatInputActionController? _dateController;
    private bool _isOver;

    // The chat may have closed after the date's end, but before the story went on.
    public override void Initialize() => _isOver = progressManager.FindSelectedVariant(ChatAction.UID) is not null;

    public override void UpdateInputView()
    {
        if (_isOver)
            return;

        chatView.DateButtonTapEvent += ChatViewOnDateButtonTapEvent;
        chatView.InputView.HideAll(keepPlace: false);
        chatView.ShowDateButton(true);
        if (_dateData.DateAutoStart)
            ChatViewOnDateButtonTapEvent();
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        if (!_dateData.NoDelayFinished)
            progressManager.AddSympathy(_dateData.SympathyProgress, _dateData.SympathyTotal);

        // An invitation that is interrupted is played again with this same action, and must not grant twice.
        _dateData.NoDelayFinished = true;

        if (!_isOver && await frames.Until(() => _dateController is not null, stop))
            await _dateController!.WaitForAction(stop);
        _isOver |= !stop.IsCancellationRequested;
        return [];
    }

    /// <summary>The window stays as it is until the scene has gone.</summary>
    public override void OnBackTap() => _isOver = true;

    public override void ReleaseController()
    {
        chatView.DateButtonTapEvent -= ChatViewOnDateButtonTapEvent;
        chatView.ShowDateButton(false);
        chatView.InputView.HideAll(keepPlace: true);
        if (_dateController is null)
            return;

        _dateController.Deactivate();
        progressManager.IsDateNow = false;

        // Experience earned on the date was shown above it, and not in the chat.
        chatView.PlayerAvatarView.SetPlayerInfo(progressManager.PlayerLevel, progressManager.PlayerLevelProgress);

        // Broken off by a reload: the chat under the window starts again.
        if (!_isOver)
            dateView.CloseAtOnce();
    }

    private void ChatViewOnDateButtonTapEvent()
    {
        chatView.ShowDateButton(false);
        chatView.DateButtonTapEvent -= ChatViewOnDateButtonTapEvent;
        _dateController = actionControllerFactory.Create(_dateData);
        _dateController?.UpdateInputView();
        chatView.InputView.HideAll(keepPlace: true);
        if (progressManager.CurrentProfile is { } profile)
            AnalyticsManager.StartDateEvent(profile, _dateData.DateId);
    }
}
