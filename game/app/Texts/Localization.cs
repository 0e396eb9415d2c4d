namespace Kestrune;

/// <summary>The texts of the running game by their key, for views. Services take <see cref="Translations"/>.</summary>
public static class Localization
{
    private static Translations Translations => RunningGame.Get<Translations>();

    public static string Get(string key) => Translations.Get(key);

    /// <summary>With {0}, {1} filled in.</summary>
    public static string Get(string key, params ReadOnlySpan<object?> arguments) => Format.Text(Translations.Get(key), arguments);

    public static bool TryGet(string key, out string text) => Translations.TryGet(key, out text);
}
