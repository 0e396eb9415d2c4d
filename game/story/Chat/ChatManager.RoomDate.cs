namespace Kestrune.Manager;

/// <summary>The button for a date in the player's room: its countdown, the scripted invitation and the purchase.</summary>
public sealed partial class ChatManager
{
    /// <summary>Time to read the character's answer before the offer covers it.</summary>
    private const double InvitationRestSeconds = 1.2;

    /// <summary>The character has been asked: a tap on the button now opens the offer.</summary>
    private bool _buttonVipState;

    private RoomDateOffer RoomDate => progressManager.FindRoomDate(Profile);

    /// <summary>A character with a gift gallery is invited there. Only the way back into an interrupted date is here too.</summary>
    private void ShowVipButton()
    {
        var offer = RoomDate;
        var isAnswered = offer.Way == RoomDateWay.Visit ? signalBus.IsAnswered<ShowWaitDatePopupSignal>() : signalBus.IsAnswered<ShowPurchaseArDatePopupSignal>();
        chatView.ShowVipButton(isAnswered && (!Profile.IsGifts || offer.Way == RoomDateWay.Return));
        chatView.SetHighlightVipButtonState(offer.Way == RoomDateWay.Return
            || (offer.IsOpen && offer.From <= clock.Local() && !progressManager.GetCurrentProfileStatus()));

        // The end of a chapter can open the invitations of a character who has just been here.
        if (offer.From > clock.Local())
            ProgressManagerOnBookArDateUpdateTimerEvent();
    }

    private void ChatViewOnVipButtonTapEvent()
    {
        switch (RoomDate.Way)
        {
            case RoomDateWay.Visit:
                signalBus.Fire(new ShowWaitDatePopupSignal { ProfileData = Profile });
                break;
            case RoomDateWay.Invitation when !_buttonVipState:
                StartVipDialogAction();
                break;
            case RoomDateWay.Invitation or RoomDateWay.Return:
                OfferRoomDate();
                break;
            default:
                signalBus.Fire(new ShowDateUnLockPopupSignal { IsGiftsAr = false });
                break;
        }
    }

    /// <summary>Plays the scripted invitation before the purchase is offered. The button is blocked until the character has answered.</summary>
    private void StartVipDialogAction()
    {
        if (RequestClose)
            return;

        List<ChatAction> script = [.. chatActionScriptList.VipChapterStartActionList.ChatActions.Select(static action => action.Clone())];
        chatView.ShowSkipPanel(false);
        chatView.ShowDateButton(false);
        chatView.BlockVipButton(true);
        _buttonVipState = true;
        PlayNext(script);
        frames.Run(async () =>
        {
            var stop = chatView.Lifetime.Token;
            if (!await frames.Until(() => !script.Exists(action => Loop.Current?.ChatAction == action || Loop.Queue.Contains(action)), stop)
                || !await frames.Delay(InvitationRestSeconds, stop) || !await popupManager.WaitForTurn(() => !progressManager.IsDateNow, stop) || RequestClose)
            {
                return;
            }

            ProgressManagerOnBookArDateUpdateTimerEvent();
            if (_buttonVipState)
                OfferRoomDate();
        });
    }

    private void OfferRoomDate() => signalBus.Fire(new ShowPurchaseArDatePopupSignal
    {
        ProfileData = Profile,
        PurchaseCallback = () => PlayNext([new DateAR("DateAr")]),

        // Rebuilding the queue drops the inserted date.
        RefundCallback = () => frames.Run(() => Reload()),
    });

    private void ResetChatVipButtonState(ResetChatVipButtonStateSignal signal) => _buttonVipState = signal.VipState;

    private void ProgressManagerOnBookArDateUpdateTimerEvent()
    {
        var wait = RoomDate.From - clock.Local();
        chatView.InitTimer(wait > TimeSpan.Zero ? wait : TimeSpan.Zero);
    }
}
