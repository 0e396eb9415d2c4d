using SDL;

namespace Kestrune.Engine;

public static class SystemLanguage
{
    /// <summary>The language that the player's system prefers, as "en"; null when it does not say.</summary>
    public static unsafe string? Find()
    {
        using var locales = SDL3.SDL_GetPreferredLocales();
        return locales is { Count: > 0 } ? SDL3.PtrToStringUTF8(locales[0].language) : null;
    }
}
