namespace Kestrune.Views;

/// <summary>A column of gender options, of which exactly one is on. It reports the chosen index.</summary>
internal sealed class GendersView : Column
{
    public event Action<int>? SelectEvent;

    private GendersView(params GenderToggleView[] toggles)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        MaxSize = new(maxHeight: 422);
        Anchor = Anchor.Center;
        Spacing = 10;
        Children = toggles;

        var group = new ToggleGroup();
        for (var i = 0; i < toggles.Length; i++)
        {
            var option = i;
            toggles[i].SetSilently(i == 0);
            toggles[i].Group = group;

            // The tiles pop in all at once.
            toggles[i].CacheAsPicture = true;
            toggles[i].ChangeEvent += on =>
            {
                if (on)
                    SelectEvent?.Invoke(option);
            };
        }
    }

    public static GendersView OfPlayer() => new(
        new(Face("boyBig"), "loc_gender_man"),
        new(Face("girlBig"), "loc_gender_woman"),
        new(Face("avatar_11"), "loc_gender_other"));

    public static GendersView OfMatches() => new(
        new(People("meet_women"), "loc_match_gender_women"),
        new(People("meet_men"), "loc_match_gender_men"),
        new(People("meet_everybody"), "loc_match_gender_everybody"));

    /// <summary>Turns the option on, as a tap would. A skipped question has none.</summary>
    public void Select(int option) => ((Toggle?)Children.ElementAtOrDefault(option))?.On = true;

    private static Picture Face(string picture) =>
        new() { SpriteId = picture, Height = Length.Fill, Aspect = 1, MaxSize = new(96, 96), Margin = new(0, 4), Anchor = Anchor.Center, Fit = Fit.Cover, Corners = Corners.Round };

    private static Picture People(string picture) => new() { SpriteId = picture, Width = Length.Fill, Height = Length.Fill, MaxSize = new(168, 121), Margin = new(0, 6, 0, 0), Anchor = Anchor.Bottom };
}
