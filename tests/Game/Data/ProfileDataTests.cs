namespace Kestrune.Tests;

public sealed class ProfileDataTests
{
    [Theory]
    [InlineData("GiftLing", PhotoGiftsType.GiftLing)]
    [InlineData("GiftSweets,GiftNecklace", PhotoGiftsType.GiftSweets | PhotoGiftsType.GiftNecklace)]
    [InlineData("GiftFlow, GiftCar", PhotoGiftsType.GiftFlow | PhotoGiftsType.GiftCar)]
    [InlineData("3", PhotoGiftsType.GiftFlow | PhotoGiftsType.GiftSweets)]
    [InlineData("giftling", PhotoGiftsType.All)]
    [InlineData("GiftLing, GiftBoat", PhotoGiftsType.All)]
    [InlineData("", PhotoGiftsType.All)]
    [InlineData(null, PhotoGiftsType.All)]
    public void Whoever_names_no_gift_that_exists_likes_them_all(string? gifts, PhotoGiftsType liked) =>
        Assert.Equal(liked, new ProfileData { GiftsType = gifts! }.PhotoGiftsTypes);

    [Theory]
    [InlineData("m", Genders.Male)]
    [InlineData("ma", Genders.Female)]
    [InlineData("fa", Genders.Female)]
    [InlineData("", Genders.Female)]
    public void Only_the_plain_code_makes_a_man(string code, Genders gender) => Assert.Equal(gender, new ProfileData { Gender = code }.ProfileGender);
}
