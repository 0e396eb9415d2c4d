namespace Kestrune.Views;

/// <summary>Cards that are made once for the whole run and filled anew each time somebody looks at them.</summary>
/// <param name="subscribe">Called once for each card.</param>
internal sealed class CardPool<TCard>(Action<TCard> subscribe)
    where TCard : ShopCard, new()
{
    private const int FirstCards = 4;

    private readonly List<TCard> _cards = [];

    /// <summary>Makes the first ones while nobody waits for them.</summary>
    public void Prepare() => Take(FirstCards);

    /// <summary>The same ones each time, from the first on.</summary>
    public List<TCard> Take(int count)
    {
        // Whoever closes all popups at once takes the cards with them.
        _cards.RemoveAll(static card => card.Disposed);
        while (_cards.Count < count)
        {
            var card = new TCard();
            subscribe(card);
            _cards.Add(card);
        }

        return _cards[..count];
    }
}
