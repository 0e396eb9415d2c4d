/*
 * Checks how a profile's raw texts become typed values, including what is used instead when a text
 * can't be read.
 */
namespace Kestrune.Tests;

public sealed class ProfileDataTests
{
    /// <summary>
    /// Names are case-sensitive, spaces after commas are allowed and a number is taken as flags.
    /// One unknown name discards the whole list.
    /// </summary>
    [Theory]
    [InlineData("GiftLing", PhotoGiftsType.GiftLing)]
    [InlineData("GiftSweets,GiftNecklace", PhotoGiftsType.GiftSweets | PhotoGiftsType.GiftNecklace)]
    [InlineData("GiftFlow, GiftCar", PhotoGiftsType.GiftFlow | PhotoGiftsType.GiftCar)]
    [InlineData("3", PhotoGiftsType.GiftFlow | PhotoGiftsType.GiftSweets)]
    [InlineData("giftling", PhotoGiftsType.All)]
    [InlineData("GiftLing, GiftBoat", PhotoGiftsType.All)]
    [InlineData("", PhotoGiftsType.All)]
    [InlineData(null, PhotoGiftsType.All)]
    public void An_empty_or_invalid_gift_list_means_all_gifts(string? gifts, PhotoGiftsType liked) =>
        Assert.Equal(liked, new ProfileData { GiftsType = gifts! }.PhotoGiftsTypes);

    /// <summary>
    /// The code is compared as a whole, so "ma" isn't male.
    /// </summary>
    [Theory]
    [InlineData("m", Genders.Male)]
    [InlineData("ma", Genders.Female)]
    [InlineData("fa", Genders.Female)]
    [InlineData("", Genders.Female)]
    public void Only_the_code_m_is_male(string code, Genders gender) => Assert.Equal(gender, new ProfileData { Gender = code }.ProfileGender);
}
