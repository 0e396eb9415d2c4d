namespace Kestrune.Views;

public sealed partial class CardView
{
    /// <summary>Reuses cards. An idle card stays in its parent, inactive, and is disposed with it.</summary>
    public sealed class Pool(CardSwipeParams settings, PermissionManager permissionManager, IDevice device)
    {
        private readonly Stack<CardView> _idle = new();

        /// <summary>The card takes no taps until the deck makes it the top card.</summary>
        public CardView Spawn()
        {
            var card = _idle.TryPop(out var idle) ? idle : new(settings, new CardPortrait(permissionManager, device.Pictures));
            card.TakesTaps = false;
            card.Active = true;
            return card;
        }

        public void Despawn(CardView card)
        {
            card.StopMoving();
            card.Active = false;
            _idle.Push(card);
        }
    }
}
