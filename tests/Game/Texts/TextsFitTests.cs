/*
 * Runs the interface tour and the chat tour in each edition, and fails on a text that does not fit
 * or that nobody shows. Both tours write into one proofreader, so a text counts as shown if either
 * of them met it. Texts claimed by a FeatureTour are left to that tour's own test.
 */
namespace Kestrune.Tests;

public sealed class TextsFitTests
{
    /// <summary>Key prefixes that this tour does not show, such as texts outside the game's screen.</summary>
    private static readonly string[] Elsewhere =
    [
        "loc_profile_card_", "loc_notification_", "loc_sale", "loc_start_blocked_",
    ];

    [Theory]
    [MemberData(nameof(Proofreader.Editions), MemberType = typeof(Proofreader))]
    public void Every_text_of_the_interface_fits_where_it_stands(string language, string code, int width, int height)
    {
        var reader = new Proofreader();
        using (var tour = new InterfaceTour(language, (width, height), reader))
            tour.SeeEverything();
        using (var tour = new ChatTour(language, (width, height), reader))
            tour.SeeEverything();

        Assert.Empty(reader.Misfits);
        var features = FeatureTour.FindAll();
        Assert.Empty(reader.FindUnread(code)
            .Where(text => !features.Any(tour => tour.Claims(text)) && !Array.Exists(Elsewhere, text.Key.StartsWith))
            .Select(static text => $"No tour shows {text.Key} of {text.File}: give the feature a {nameof(FeatureTour)}"));
        // The approved lists are in English, so the other editions check fit and completeness
        // alone.
        if (code == "en")
            ApprovedTexts.Compare(nameof(InterfaceTour), reader);
    }
}
