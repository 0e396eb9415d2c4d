namespace Kestrune;

/// <summary>Static access to localised texts, for views. Services inject <see cref="Translations"/>.</summary>
public static class Localization
{
    private static Translations Translations => RunningGame.Get<Translations>();

    public static string Get(string key) => Translations.Get(key);

    /// <summary>Fills in {0}, {1} and so on.</summary>
    public static string Get(string key, params object?[] arguments) => Format.Text(Translations.Get(key), arguments);

    public static bool TryGet(string key, out string text) => Translations.TryGet(key, out text);
}
