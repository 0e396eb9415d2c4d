/*
 * Tells subscribers about changes in the player's progress through plain C# events, and stores and
 * checks nothing itself. C# lets an event be raised only inside its declaring type, so the public
 * On methods raise these events for code elsewhere; an event without such a method can be raised
 * only by the class's own code. The caller changes the state first and then raises the event:
 * StartNewChapter writes the chapter index to the open record before it calls
 * OnStartNewChapterEvent. Handlers run inside that call, so the caller's next line waits for them.
 */
using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>The events of the progress. Each is raised after the state has changed.</summary>
public sealed partial class ProgressManager
{
    /// <summary>
    /// As with every event here, a subscription keeps the subscriber reachable until it is removed
    /// with -=, so a view that lives shorter than this manager must unsubscribe.
    /// </summary>
    public event Action? OutOfCardsEvent;
    public event Action<Genders>? SelectGenderEvent;
    public event Action<string>? SelectPlayerNameEvent;
    public event Action<List<string>>? SelectPlayerInterestsEvent;
    public event Action<CurrencyPrice>? RewardReceivedEvent;

    /// <summary>A new match.</summary>
    public event Action<ProfileData>? ProfileUnlockEvent;

    /// <summary>The argument is the new balance.</summary>
    public event Action<Currency, int>? CurrencyValueChangedEvent;
    /// <summary>
    /// The argument depends on the caller: AddSympathy passes the gain, SetChapterEndSympathy the
    /// full value. With a gain of 2 and a total of 7 it is 2, while a chapter end at 10 passes 10.
    /// For the stored value, read CurrentSympathyProgress.
    /// </summary>
    public event Action<float>? SympathyValueChangedEvent;
    public event Action? NoPendingProfilesEvent;
    public event Action? TutorialFinishedEvent;

    /// <summary>The argument is the new total.</summary>
    public event Action<int>? OfferwallCreditsUpdate;

    /// <summary>The argument is the deck's new first card.</summary>
    public event Action<ProfileData>? CurrentPendingProfileUpdateEvent;
    public event Action<Photo>? UnlockPhotoEvent;
    public event Action<Photo>? PurchasePhotoEvent;
    public event Action<Photo>? RemoveBlurPhotoEvent;
    public event Action<ResourceMovementData>? OnCurrencyEarnedEvent;
    public event Action<ResourceMovementData>? OnCurrencySpendEvent;

    /// <summary>The argument is the chapter's index.</summary>
    public event Action<int>? StartNewChapterEvent;
    public event Action? BookArDateUpdateTimerEvent;
    public event Action? ShopAlertUpdateEvent;
    /// <summary>An advert of the shop has been used up.</summary>
    public event Action? ShopFreeAdsCountChangeEvent;

    /// <summary>
    /// The handlers share one list instance, so a handler that changes it changes it for the later
    /// handlers and for the caller too.
    /// </summary>
    public event Action<List<ProfileData>>? NewPendingProfilesEvent;
    public event Action<List<ProfileData>>? AddPendingProfilesEvent;
    public event Action? ProgressLoadedEvent;
    public event Action? DailyRewardReceived;
    public event Action? NeedUpdateMatchTabView;
    public event Action? PurchaseSkipChapterEvent;
    public event Action? MatchProfilesUpdateEvent;

    /// <summary>Raised once for a gain, however many levels it brought.</summary>
    public event Action? PlayerLevelUpEvent;
    /// <summary>
    /// The avatar can be null, so handlers must accept that.
    /// </summary>
    public event Action<Sprite?>? UpdateAvatarEvent;
    public event Action<XpView>? PlayerGainExpEvent;

    /// <summary>
    /// Without subscribers the delegate is null and ?. makes the call do nothing. An exception in a
    /// handler skips the handlers after it and reaches the caller.
    /// </summary>
    public void OnProgressLoadedEvent() => ProgressLoadedEvent?.Invoke();

    public void OnShopAlertUpdateEvent() => ShopAlertUpdateEvent?.Invoke();

    public void OnNeedUpdateMatchTabView() => NeedUpdateMatchTabView?.Invoke();

    public void OnNewPendingProfilesEvent(List<ProfileData> deck) => NewPendingProfilesEvent?.Invoke(deck);

    public void OnAddPendingProfilesEvent(List<ProfileData> cards) => AddPendingProfilesEvent?.Invoke(cards);

    public void OnRemoveBlurPhotoEvent(Photo photo) => RemoveBlurPhotoEvent?.Invoke(photo);

    public void OnCurrencyEarned(ResourceMovementData movement) => OnCurrencyEarnedEvent?.Invoke(movement);

    public void OnCurrencySpend(ResourceMovementData movement) => OnCurrencySpendEvent?.Invoke(movement);

    public void OnSelectGenderEvent(Genders gender) => SelectGenderEvent?.Invoke(gender);

    public void OnCurrencyValueChangedEvent(Currency currency, int balance) => CurrencyValueChangedEvent?.Invoke(currency, balance);

    public void OnNoPendingProfilesEvent() => NoPendingProfilesEvent?.Invoke();

    public void OnSympathyValueChangedEvent(float sympathy) => SympathyValueChangedEvent?.Invoke(sympathy);

    public void OnUnlockPhotoEvent(Photo photo) => UnlockPhotoEvent?.Invoke(photo);

    public void OnPurchasePhotoEvent(Photo photo) => PurchasePhotoEvent?.Invoke(photo);

    public void OnSelectPlayerNameEvent(string name) => SelectPlayerNameEvent?.Invoke(name);

    public void OnRewardReceivedEvent(CurrencyPrice reward) => RewardReceivedEvent?.Invoke(reward);

    public void OnProfileUnlockEvent(ProfileData profile) => ProfileUnlockEvent?.Invoke(profile);

    public void OnCurrentPendingProfileUpdateEvent(ProfileData profile) => CurrentPendingProfileUpdateEvent?.Invoke(profile);

    /// <summary>
    /// StartNewChapter calls SessionStart only after the handlers return, so what they spend is not
    /// counted in the new chapter's session.
    /// </summary>
    public void OnStartNewChapterEvent(int chapterIndex) => StartNewChapterEvent?.Invoke(chapterIndex);

    public void OnBookArDateUpdateTimerEvent() => BookArDateUpdateTimerEvent?.Invoke();

    public void OnDailyRewardReceived() => DailyRewardReceived?.Invoke();

    /// <summary>
    /// PurchaseChapterSkip calls this last, so SkipDelayPrice already gives a handler the price of
    /// the next skip, not the one just paid.
    /// </summary>
    public void OnPurchaseSkipChapterEvent() => PurchaseSkipChapterEvent?.Invoke();

    public void OnMatchProfilesUpdateEventEvent() => MatchProfilesUpdateEvent?.Invoke();

    public void OnSelectPlayerInterestsEvent(List<string> interests) => SelectPlayerInterestsEvent?.Invoke(interests);

    public void OnPlayerLevelUpEvent() => PlayerLevelUpEvent?.Invoke();

    public void OnPlayerGainExpEvent(XpView gain) => PlayerGainExpEvent?.Invoke(gain);

    public void OnTutorialFinishedEvent() => TutorialFinishedEvent?.Invoke();

    public void OnUpdateAvatarEvent(Sprite? avatar) => UpdateAvatarEvent?.Invoke(avatar);

    public void OnOfferwallCreditsUpdate(int credits) => OfferwallCreditsUpdate?.Invoke(credits);
}
