namespace Kestrune.Views;

/// <summary>The content of a made-up advert: a picture, and the text keys of its title and slogan.</summary>
internal sealed record AdvertPoster(string SpriteId, string Title, string Text)
{
    public static readonly IReadOnlyList<AdvertPoster> All =
    [
        new("lake_background", "loc_advert_boats_title", "loc_advert_boats_text"),
        new("noodles_background", "loc_advert_noodles_title", "loc_advert_noodles_text"),
        new("cinema_background", "loc_advert_cinema_title", "loc_advert_cinema_text"),
    ];
}
