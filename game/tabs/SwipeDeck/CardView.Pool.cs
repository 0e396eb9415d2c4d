namespace Kestrune.Views;

public sealed partial class CardView
{
    /// <summary>Reuses cards. An idle card stays in its parent, inactive, and is disposed with it.</summary>
    public sealed class Pool(CardSwipeParams settings, PermissionManager permissionManager, IDevice device, StoryLanguage storyLanguage)
    {
        private readonly Stack<CardView> _idle = new();

        /// <summary>Adds a card below all others. It takes no taps until the deck makes it the top card.</summary>
        /// <remarks>A new deck can be dealt while a chat in another language is open.</remarks>
        public CardView Spawn(ProfileData profile, Container deck) => storyLanguage.InPlayersLanguage(() =>
        {
            var card = _idle.TryPop(out var idle) ? idle : new(settings, new CardPortrait(permissionManager, device.Pictures));
            card.TakesTaps = false;
            card.Active = true;
            deck.Add(card, at: 0);
            card.UpdateProfile(profile);
            return card;
        });

        public void Despawn(CardView card)
        {
            card.StopMoving();
            card.Active = false;
            _idle.Push(card);
        }
    }
}
