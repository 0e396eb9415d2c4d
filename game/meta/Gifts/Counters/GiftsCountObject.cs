namespace Kestrune.Views;

/// <summary>The balance of one kind of photo gift. It follows every change while it is shown.</summary>
public sealed class GiftsCountObject(ProgressManager progressManager) : CountObject
{
    private PhotoGiftsType _type = PhotoGiftsType.GiftFlow;

    public void Init(PhotoGiftsType type)
    {
        _type = type;
        Show(type.ToString(), progressManager.GetPhotoGiftsCount(type));
    }

    protected override void OnActiveChanged(bool active)
    {
        progressManager.CurrencyValueChangedEvent -= CurrencyValueChangedEvent;
        if (!active)
            return;

        progressManager.CurrencyValueChangedEvent += CurrencyValueChangedEvent;

        // The balance may have changed between Init and the first frame on the screen.
        Init(_type);
    }

    private void CurrencyValueChangedEvent(Currency currency, int value) => Init(_type);

    /// <summary>Counters shared by all screens. One that is disposed with its screen is simply replaced.</summary>
    public sealed class Pool(ProgressManager progressManager)
    {
        private const int InitialSize = 4;

        private readonly Stack<GiftsCountObject> _free = new(Enumerable.Range(0, InitialSize).Select(_ => new GiftsCountObject(progressManager)));

        public GiftsCountObject Spawn() => _free.TryPop(out var counter) ? counter : new(progressManager);

        public void Despawn(GiftsCountObject counter)
        {
            if (counter.Disposed)
                return;

            counter.Parent?.Remove(counter);
            counter.Scale = Vector2.One;
            _free.Push(counter);
        }
    }
}
