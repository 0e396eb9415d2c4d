/*
 * Checks that each drawing in the art vocabulary has a figure with the required outfits, moods and
 * looks. The vocabulary's lists are parallel: the look list at a position belongs to the drawing
 * at the same position.
 */
using System.Text.Json;

namespace Kestrune.Tests.Data;

public sealed class FigureTests
{
    [Fact]
    public async Task Every_character_has_a_figure_with_both_outfits_every_mood_and_every_look()
    {
        using var game = GameDriver.Start();
        var words = JsonSerializer.Deserialize<Dictionary<string, string[]>>(File.ReadAllText(Path.Combine(Checkout.Root, "art", "vocabulary.json")))!;

        foreach (var (name, looks) in words["drawings"].Zip(words["roomLooks"]))
        {
            var data = await game.Get<AssetBundleManager>().GetResource<SkeletonData>("figure_" + name);
            Assert.True(data is not null, $"{name} has no figure: run art/build figures.");
            Assert.All(["WithClothes", "WithoutClothing"], skin => Assert.IsType<PictureAttachment>(data.FindAttachment(skin, "torso", "rest")));
            Assert.All(words["moods"], mood => Assert.IsType<PictureAttachment>(data.FindAttachment(data.FirstSkin, "eyes", mood)));
            // Except leaves the moods that lack a trigger; neutral needs one too.
            Assert.Empty(words["moods"].Append("neutral").Except(data.Triggers.Keys));
            // Looks are separated by spaces, and each needs a picture in at least one slot,
            // whichever that is.
            Assert.All(
                looks.Split(' ', StringSplitOptions.RemoveEmptyEntries),
                look => Assert.Contains(data.Slots, slot => data.FindAttachment(data.FirstSkin, slot.Name, look) is PictureAttachment));
        }
    }
}
