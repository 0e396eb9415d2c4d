namespace Kestrune.Data;

/// <summary>A number of photo gifts of one kind. Some tables use the kind as a mask of several.</summary>
public sealed class PhotoGiftsData
{
    public PhotoGiftsType TypeGifts { get; set; }

    public int Count { get; set; }

    public PhotoGiftsData()
    {
    }

    public PhotoGiftsData(PhotoGiftsType typeGifts, int count)
    {
        TypeGifts = typeGifts;
        Count = count;
    }

    /// <summary>A count without a kind, as event boxes pay it.</summary>
    public PhotoGiftsData(int count)
    {
        Count = count;
    }

    /// <summary>One single kind out of the mask.</summary>
    public PhotoGiftsType GetRandomGiftType(Random random)
    {
        var kinds = TypeGifts.SingleKinds();
        return kinds.Count > 0 ? kinds[random.Next(kinds.Count)] : TypeGifts;
    }
}
