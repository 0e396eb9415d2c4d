namespace Kestrune.Data;

public class Photo
{
    public string PhotoId { get; set; } = "";
}
