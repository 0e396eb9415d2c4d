namespace Kestrune.Data;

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

    public PhotoGiftsData(int count)
    {
        Count = count;
    }
}
