/*
 * Builds animated figures from the content folder, each from a JSON description and a picture of
 * the same name. Two rows show five numbered outfits of one person each, and a third row pairs
 * outfits with moods.
 */
namespace Kestrune.Gallery;

/// <summary>The love game's people in all their outfits. The upper row is hit at the start, the lower one is missed.</summary>
public sealed class FiguresPage : GalleryPage
{
    public override Node Build() => new Column
    {
        Anchor = Anchor.Center, Align = Align.Center,
        Children =
        [
            Outfits("lovegame_amelie", "Hit"),
            Outfits("lovegame_mateo", "Miss"),
            new Row { Children = [Figure("figure_yuna", "WithClothes", "shy"), Figure("figure_yuna", "WithoutClothing", "laugh"), Figure("figure_kwame", "WithClothes", "sad"), Figure("figure_kwame", "WithoutClothing", "wink")] },
        ],
    };

    /// <summary>
    /// Range(1, 5) counts from 1 and gives the skins Skin_1 to Skin_5.
    /// </summary>
    private static Row Outfits(string name, string trigger) => new() { Children = [.. Enumerable.Range(1, 5).Select(skin => Figure(name, $"Skin_{skin}", trigger))] };

    /// <summary>
    /// The files are read again for each figure, and a missing one throws, so a broken name shows
    /// as soon as the page is built.
    /// </summary>
    private static Skeleton Figure(string name, string skin, string trigger)
    {
        var json = File.ReadAllText(Path.Combine(ContentFolder.Find(), "pictures", "figures", name + ".json"));
        var figure = new Skeleton(SkeletonReader.Read(json, Content.Picture($"figures/{name}.webp")!.Picture)) { Height = 210 };
        figure.SetSkin(skin);
        figure.SetTrigger(trigger);
        return figure;
    }
}
