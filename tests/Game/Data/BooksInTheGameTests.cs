/*
 * Walks every book in the library of a started game and checks that the names it uses can be
 * resolved: pictures against the picture index, prices and delays against the keys of two
 * remote-config tables. Misses from all the books gather in one set, which the last line asserts
 * to be empty, so a single run lists them together.
 */
using System.Text.Json;
using Kestrune.Compiler;
using Kestrune.Testing;

namespace Kestrune.Tests;

public sealed class BooksInTheGameTests
{
    [Fact]
    public async Task What_books_name_can_be_seen_paid_and_waited_for()
    {
        using var game = GameDriver.Start();
        var assets = game.Get<AssetBundleManager>();
        var pictures = game.Get<PictureIndex>();
        var config = game.Get<RemoteConfigDefaultDataAsset>().RemoteConfigData;
        // The config values are JSON text. Books refer to prices and delays by property name, so
        // the key sets are enough.
        var prices = Keys(config[FirebaseRemoteConfigEnums.currency_price_list_2023]);
        var delays = Keys(config[FirebaseRemoteConfigEnums.delays_list]);
        var missing = new HashSet<string>();

        foreach (var bookId in game.Get<BookLibrary>().Cards.Keys)
        {
            var (book, _) = await assets.GetBook(bookId);
            Assert.NotNull(book);

            // The lookup uses the lowercase address, while a miss is reported in the book's own
            // spelling.
            foreach (var address in book.GetAllBundlesId().Concat(book.ProfileData!.GalleryFullPhotos.Select(static photo => photo.PhotoIdMini)))
                Find(pictures.FilesOf(address.ToLowerInvariant()).Any(), address);

            foreach (var action in book.Chapters.SelectMany(static chapter => chapter.ActionsList).SelectMany(static action => action.GetAllActions()))
            {
                switch (action)
                {
                    case MessageVariant answer:
                        Find(prices.Contains(answer.PriceId), answer.PriceId);
                        break;
                    case SmileVariant smile:
                        Find(prices.Contains(smile.Price), smile.Price);
                        Find(pictures.Files.ContainsKey(smile.SmileId), smile.SmileId);
                        break;
                    case Photo photo:
                        Find(prices.Contains(photo.Price), photo.Price);
                        break;
                    case ChapterEnd end:
                        Find(delays.Contains(end.Delay), end.Delay);
                        break;
                }
            }

            // Declared inside the loop to capture bookId. The set keeps a name that one book
            // repeats from being listed twice.
            void Find(bool found, string name)
            {
                if (!found)
                    missing.Add($"{bookId}: {name}");
            }
        }

        Assert.Empty(missing);
    }

    private static HashSet<string> Keys(string table)
    {
        using var json = JsonDocument.Parse(table);
        return [.. json.RootElement.EnumerateObject().Select(static entry => entry.Name)];
    }
}
