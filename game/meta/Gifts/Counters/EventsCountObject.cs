namespace Kestrune.Views;

/// <summary>The balance of event points.</summary>
public sealed class EventsCountObject : CountObject
{
    public void Init(int count) => Show(nameof(Currency.EventPoints), count);
}
