namespace Kestrune.Data;

/// <summary>A line whose text is an interface text key instead of a book text.</summary>
public sealed class CustomLocalizedMessage : Message
{
    public string LocalizationString { get; set; } = "";

    public bool StartArDate { get; set; }

    /// <summary>The chat's date button returns to its usual state once this line is shown.</summary>
    public bool VipButtonStateReset { get; set; }

    public CustomLocalizedMessage()
    {
    }

    public CustomLocalizedMessage(int translationIndex, bool rightSide) : base(translationIndex, rightSide)
    {
    }

    public CustomLocalizedMessage(string leftText, string rightText) : base(leftText, rightText)
    {
    }
}
