using Kestrune.Tests.Tabs;

namespace Kestrune.Tests;

/// <summary>
/// The base of a feature's text test. In each language a subclass visits the feature's screens, and fails if a text does not fit or is never shown.
/// Texts that no subclass claims are checked by <see cref="TextsFitTests"/>.
/// </summary>
public abstract class FeatureTour
{
    /// <summary>The texts that this tour must show: files of content/texts ("wheel.json") or key prefixes ("loc_tab_Gallery").</summary>
    protected abstract string[] Texts { get; }

    /// <summary>Key prefixes among <see cref="Texts"/> that are never shown on the game's screen, such as those of system notifications.</summary>
    protected virtual string[] NeverShown => [];

    /// <summary>The switches of a dormant feature.</summary>
    protected virtual string[] With => [];

    [Theory]
    [MemberData(nameof(Proofreader.Editions), MemberType = typeof(Proofreader))]
    public void Every_text_fits_where_it_stands(string language, string code, int width, int height)
    {
        var reader = new Proofreader();
        using (var guide = new TourGuide(MenuPlayer.Start(new() { Language = language, Window = (width, height), With = With }), reader))
            Walk(guide);

        Assert.Empty(reader.Misfits);
        Assert.Empty(reader.FindUnread(code).Where(text => Claims(text) && !Array.Exists(NeverShown, text.Key.StartsWith))
            .Select(static text => $"The tour does not show {text.Key}"));
        if (code == "en")
            ApprovedTexts.Compare(GetType().Name, reader);
    }

    internal static IReadOnlyList<FeatureTour> FindAll() =>
    [
        .. typeof(FeatureTour).Assembly.GetTypes()
            .Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(FeatureTour)))
            .Select(static type => (FeatureTour)Activator.CreateInstance(type)!),
    ];

    internal bool Claims((string File, string Key) text) => Array.Exists(Texts, claim => text.File == claim || text.Key.StartsWith(claim));

    /// <summary>Starts in the menu, after the first session.</summary>
    protected abstract void Walk(TourGuide guide);
}
