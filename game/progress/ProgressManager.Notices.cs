/*
 * Declares the manager's events and the public methods that raise them, which other classes need
 * because C# lets only the declaring type invoke an event. The caller changes the progress first
 * and then calls the method, which in most cases requests a save through SaveSoon and then runs
 * the subscribers synchronously. The request comes first, so an exception in a subscriber cannot
 * prevent it, and it is made even when nobody listens. A few methods only announce, and their
 * callers must get any changed progress saved by another route.
 */
using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>What the progress tells. Each event is raised after the state has changed, and what is worth telling is written down.</summary>
public sealed partial class ProgressManager
{
    public event Action? OutOfCardsEvent;
    public event Action<Genders>? SelectGenderEvent;
    public event Action<string>? SelectPlayerNameEvent;
    public event Action<List<string>>? SelectPlayerInterestsEvent;
    public event Action<CurrencyPrice>? RewardReceivedEvent;

    /// <summary>A new match.</summary>
    public event Action<ProfileData>? ProfileUnlockEvent;

    /// <summary>With the new balance.</summary>
    public event Action<Currency, int>? CurrencyValueChangedEvent;
    public event Action<float>? SympathyValueChangedEvent;
    public event Action? NoPendingProfilesEvent;
    public event Action? TutorialFinishedEvent;

    /// <summary>With the new total.</summary>
    public event Action<int>? OfferwallCreditsUpdate;

    /// <summary>With the deck's new first card.</summary>
    public event Action<ProfileData>? CurrentPendingProfileUpdateEvent;
    public event Action<Photo>? UnlockPhotoEvent;
    public event Action<Photo>? PurchasePhotoEvent;
    public event Action<Photo>? RemoveBlurPhotoEvent;
    /// <summary>
    /// The names are reversed for this event and the next: the event has the On prefix, and its
    /// raiser is OnCurrencyEarned. Both carry the movement, while CurrencyValueChangedEvent carries
    /// the resulting balance.
    /// </summary>
    public event Action<ResourceMovementData>? OnCurrencyEarnedEvent;
    public event Action<ResourceMovementData>? OnCurrencySpendEvent;

    /// <summary>With the chapter's index.</summary>
    public event Action<int>? StartNewChapterEvent;
    public event Action? BookArDateUpdateTimerEvent;
    public event Action? ShopAlertUpdateEvent;
    /// <summary>An advert of the shop has been used up.</summary>
    public event Action? ShopFreeAdsCountChangeEvent;

    public event Action<List<ProfileData>>? NewPendingProfilesEvent;
    public event Action<List<ProfileData>>? AddPendingProfilesEvent;
    public event Action? ProgressLoadedEvent;
    public event Action? DailyRewardReceived;
    public event Action? NeedUpdateMatchTabView;
    public event Action? PurchaseSkipChapterEvent;
    public event Action? MatchProfilesUpdateEvent;

    /// <summary>Raised once for a gain, however many levels it brought.</summary>
    public event Action? PlayerLevelUpEvent;
    public event Action<Sprite?>? UpdateAvatarEvent;
    public event Action<XpView>? PlayerGainExpEvent;

    public void OnProgressLoadedEvent() => ProgressLoadedEvent?.Invoke();

    public void OnShopAlertUpdateEvent()
    {
        SaveSoon();
        ShopAlertUpdateEvent?.Invoke();
    }

    public void OnShopFreeAdsCountChangeEvent()
    {
        SaveSoon();
        ShopFreeAdsCountChangeEvent?.Invoke();
    }

    public void OnNeedUpdateMatchTabView() => NeedUpdateMatchTabView?.Invoke();

    public void OnNewPendingProfilesEvent(List<ProfileData> deck)
    {
        SaveSoon();
        NewPendingProfilesEvent?.Invoke(deck);
    }

    /// <summary>
    /// Requests no save, unlike OnNewPendingProfilesEvent. Subscribers get the caller's own list,
    /// not a copy.
    /// </summary>
    public void OnAddPendingProfilesEvent(List<ProfileData> cards) => AddPendingProfilesEvent?.Invoke(cards);

    public void OnRemoveBlurPhotoEvent(Photo photo)
    {
        SaveSoon();
        RemoveBlurPhotoEvent?.Invoke(photo);
    }

    public void OnCurrencyEarned(ResourceMovementData movement)
    {
        SaveSoon();
        OnCurrencyEarnedEvent?.Invoke(movement);
    }

    public void OnCurrencySpend(ResourceMovementData movement)
    {
        SaveSoon();
        OnCurrencySpendEvent?.Invoke(movement);
    }

    /// <summary>
    /// Does not store the gender, just as the methods for the name and the interests do not store
    /// theirs. The caller must have put the value into the progress before.
    /// </summary>
    public void OnSelectGenderEvent(Genders gender)
    {
        SaveSoon();
        SelectGenderEvent?.Invoke(gender);
    }

    /// <summary>
    /// The balance is the total after the change, not the difference. For photo gifts it is the
    /// count of the one kind that changed: with 20 of one kind and 5 of another, adding 3 to the
    /// second reports 8, not 28, and the kind is not passed.
    /// </summary>
    public void OnCurrencyValueChangedEvent(Currency currency, int balance)
    {
        SaveSoon();
        CurrencyValueChangedEvent?.Invoke(currency, balance);
    }

    public void OnNoPendingProfilesEvent() => NoPendingProfilesEvent?.Invoke();

    public void OnSympathyValueChangedEvent(float sympathy)
    {
        SaveSoon();
        SympathyValueChangedEvent?.Invoke(sympathy);
    }

    public void OnUnlockPhotoEvent(Photo photo)
    {
        SaveSoon();
        UnlockPhotoEvent?.Invoke(photo);
    }

    public void OnPurchasePhotoEvent(Photo photo)
    {
        SaveSoon();
        PurchasePhotoEvent?.Invoke(photo);
    }

    public void OnSelectPlayerNameEvent(string name)
    {
        SaveSoon();
        SelectPlayerNameEvent?.Invoke(name);
    }

    public void OnRewardReceivedEvent(CurrencyPrice reward)
    {
        SaveSoon();
        RewardReceivedEvent?.Invoke(reward);
    }

    /// <summary>
    /// AddMatchProfile calls this when the name is already in MatchedProfiles, but before it passes
    /// the loading of the chat's record to _frames. A subscriber can rely on IsMatched here, but
    /// not on a loaded record.
    /// </summary>
    public void OnProfileUnlockEvent(ProfileData profile)
    {
        SaveSoon();
        ProfileUnlockEvent?.Invoke(profile);
    }

    /// <summary>
    /// RemovePendingProfile calls this only while a card is left in the deck, so an emptied deck is
    /// not reported here. The save is requested by OnMatchProfilesUpdateEventEvent, which it calls
    /// next.
    /// </summary>
    public void OnCurrentPendingProfileUpdateEvent(ProfileData profile) => CurrentPendingProfileUpdateEvent?.Invoke(profile);

    public void OnStartNewChapterEvent(int chapterIndex)
    {
        SaveSoon();
        StartNewChapterEvent?.Invoke(chapterIndex);
    }

    public void OnBookArDateUpdateTimerEvent()
    {
        SaveSoon();
        BookArDateUpdateTimerEvent?.Invoke();
    }

    public void OnDailyRewardReceived()
    {
        SaveSoon();
        DailyRewardReceived?.Invoke();
    }

    public void OnPurchaseSkipChapterEvent()
    {
        SaveSoon();
        PurchaseSkipChapterEvent?.Invoke();
    }

    /// <summary>
    /// RemovePendingProfile ends with this call, even if the profile was not in the deck. During
    /// AddMatchProfile that is before the name joins MatchedProfiles, so a subscriber does not see
    /// the new match yet; ProfileUnlockEvent follows once it is there.
    /// </summary>
    public void OnMatchProfilesUpdateEventEvent()
    {
        SaveSoon();
        MatchProfilesUpdateEvent?.Invoke();
    }

    public void OnSelectPlayerInterestsEvent(List<string> interests)
    {
        SaveSoon();
        SelectPlayerInterestsEvent?.Invoke(interests);
    }

    public void OnPlayerLevelUpEvent()
    {
        SaveSoon();
        PlayerLevelUpEvent?.Invoke();
    }

    public void OnPlayerGainExpEvent(XpView gain)
    {
        SaveSoon();
        PlayerGainExpEvent?.Invoke(gain);
    }

    public void OnTutorialFinishedEvent()
    {
        SaveSoon();
        TutorialFinishedEvent?.Invoke();
    }

    /// <summary>
    /// A null avatar is passed on too, so subscribers must accept it.
    /// </summary>
    public void OnUpdateAvatarEvent(Sprite? avatar)
    {
        SaveSoon();
        UpdateAvatarEvent?.Invoke(avatar);
    }

    /// <summary>
    /// AddOfferWallCurrency passes the capped total, not the credits just earned: 20 added to 30
    /// arrives as 50. ResetOfferwallBalance sets the credits to zero without coming through here.
    /// </summary>
    public void OnOfferwallCreditsUpdate(int credits)
    {
        SaveSoon();
        OfferwallCreditsUpdate?.Invoke(credits);
    }
}
