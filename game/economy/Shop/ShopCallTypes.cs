/*
 * Numbers three kinds of shop call, with ShowShop as the default value.
 */
namespace Kestrune.Data.Enums;

public enum ShopCallTypes
{
    ShowShop = 0,
    NotEnoughCurrency = 1,
    ShowOffer = 2,
}
