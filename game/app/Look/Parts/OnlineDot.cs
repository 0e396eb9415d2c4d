namespace Kestrune;

/// <summary>Shows beside a portrait whether the character is online.</summary>
public sealed class OnlineDot : Box
{
    /// <param name="size">The white ring included.</param>
    /// <param name="ring">The width of the ring.</param>
    public OnlineDot(float size, float ring)
    {
        Width = Height = size;
        (Corners, Border) = (Corners.Round, new(Colors.Paper, ring));
        IsOnline = false;
    }

    public bool IsOnline
    {
        set => Color = value ? Colors.Mint : Colors.Away;
    }
}
