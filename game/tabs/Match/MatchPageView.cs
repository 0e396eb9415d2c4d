namespace Kestrune.Views.Tabs;

/// <summary>What the spinner and the swipe deck share: the two sheets that cover an empty deck, and the events of a deck.</summary>
public abstract class MatchPageView : BaseTabView
{
    public event Action? OutOfCardsEvent;

    /// <summary>Raised with the number and the list of all profiles that the page still holds, so that it can be topped up.</summary>
    public event Action<int, List<ProfileData>>? PrepareCardsEvent;

    /// <summary>The button of the everybody-met sheet was tapped. It leads to the chats, or to another pastime.</summary>
    public event Action? MessagesButtonTapEvent;

    /// <summary>Everybody has been met, and the next deck is due. It can pay tickets for characters who were met before.</summary>
    public event Action? TicketDeckDueEvent;

    /// <param name="everybodyMetTextKey">The text of the everybody-met sheet.</param>
    protected MatchPageView(string everybodyMetTextKey)
    {
        EverybodyMet = new EverybodyMetView(everybodyMetTextKey) { Active = false };
        EverybodyMet.MessagesButtonTapEvent += () => MessagesButtonTapEvent?.Invoke();
        EverybodyMet.TimerFinishedEvent += () => TicketDeckDueEvent?.Invoke();
    }

    /// <summary>The subclass places it among its children.</summary>
    public OutOfProfilesView OutOfProfilesView { get; } = new() { Active = false };

    /// <summary>Set from a match until its popup has appeared.</summary>
    public bool IsMatching { get; set; }

    /// <inheritdoc cref="OutOfProfilesView"/>
    protected EverybodyMetView EverybodyMet { get; }

    /// <summary>Shows the panel with the wait and the offers.</summary>
    public void ShowOutOfProfiles() => ShowSheets(outOfProfiles: true, everybodyMet: false);

    /// <summary>Shows or hides the notice that everybody has been met, which replaces the panel.</summary>
    public void ShowOutOfProfiles(bool isEverybodyMet) => ShowSheets(OutOfProfilesView.Active && !isEverybodyMet, isEverybodyMet);

    /// <inheritdoc cref="EverybodyMetView.Init"/>
    public void InitEverybodyMet(Pastime pastime, DateTime nextDeck, bool bringsTickets) => EverybodyMet.Init(pastime, nextDeck, bringsTickets);

    protected virtual void ShowSheets(bool outOfProfiles, bool everybodyMet) => (OutOfProfilesView.Active, EverybodyMet.Active) = (outOfProfiles, everybodyMet);

    protected void OnOutOfCardsEvent() => OutOfCardsEvent?.Invoke();

    protected void OnPrepareCardsEvent(int count, List<ProfileData> profiles) => PrepareCardsEvent?.Invoke(count, profiles);
}
