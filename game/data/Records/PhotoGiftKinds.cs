namespace Kestrune.Data;

public static class PhotoGiftKinds
{
    /// <summary>The five gifts that can be granted, in order. The mask of all of them is never a gift.</summary>
    public static IReadOnlyList<PhotoGiftsType> Single { get; } =
    [
        PhotoGiftsType.GiftFlow,
        PhotoGiftsType.GiftSweets,
        PhotoGiftsType.GiftLing,
        PhotoGiftsType.GiftNecklace,
        PhotoGiftsType.GiftCar,
    ];

    public static IReadOnlyList<PhotoGiftsType> SingleKinds(this PhotoGiftsType mask) =>
        [.. Single.Where(kind => mask.HasFlag(kind))];
}
