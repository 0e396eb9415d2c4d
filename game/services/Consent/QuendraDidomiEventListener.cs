namespace Kestrune.Manager;

/// <summary>Hears what becomes of the questions for consent, a frame after it has happened.</summary>
public sealed class QuendraDidomiEventListener
{
    /// <summary>The player's choice is known from now on.</summary>
    public Action? Ready { get; init; }

    /// <summary>With the reason why the player cannot be asked.</summary>
    public Action<string>? Error { get; init; }

    public Action? ConsentChanged { get; init; }

    public Action? ShowNotice { get; init; }

    /// <summary>The first question is no longer on the screen, answered or not.</summary>
    public Action? HideNotice { get; init; }

    public Action? ShowPreferences { get; init; }

    public Action? HidePreferences { get; init; }
}
