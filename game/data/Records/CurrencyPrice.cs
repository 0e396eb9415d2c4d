namespace Kestrune.Data;

/// <summary>One price or one reward.</summary>
public sealed class CurrencyPrice
{
    public Currency CurrentCurrency { get; set; } = Currency.Coins;
    public PhotoGiftsType GiftsPhotoType { get; set; } = PhotoGiftsType.GiftFlow;
    public TicketsData? TicketData { get; set; }
    public int Price { get; set; }

    public CurrencyPrice()
    {
    }

    public CurrencyPrice(Currency currency, int price)
    {
        CurrentCurrency = currency;
        Price = price;
    }

    public CurrencyPrice(Currency currency, int price, TicketsData tickets) : this(currency, price)
    {
        TicketData = tickets;
    }

    public CurrencyPrice(Currency currency, int price, PhotoGiftsType giftsPhotoType) : this(currency, price)
    {
        GiftsPhotoType = giftsPhotoType;
    }
}
