/*
 * Pins down the results of small helpers for enumerations, times, texts, lists, links, untyped
 * values, JSON, packed files and pictures. Nearly all the tests hand a value to a helper and
 * compare the result, with the edge cases written as rows of data. The delayed call is different:
 * it needs a running game, because its delay passes in game time. ClearPicture supplies the bytes
 * for both the pack test and the sprite test.
 */
using System.IO.Compression;
using System.Numerics;
using System.Text.Json;
using Kestrune.Extensions;
using SkiaSharp;

namespace Kestrune.Tests.App;

public sealed class ExtensionsTests
{
    /// <summary>
    /// Both ends hold: None has nothing before it and Diamond nothing after it, so each returns
    /// itself. The undefined value 77 gives None in both directions.
    /// </summary>
    [Theory]
    [InlineData(LeagueType.None, LeagueType.Bronze, LeagueType.None)]
    [InlineData(LeagueType.Bronze, LeagueType.Silver, LeagueType.None)]
    [InlineData(LeagueType.Diamond, LeagueType.Diamond, LeagueType.Emerald)]
    [InlineData((LeagueType)77, LeagueType.None, LeagueType.None)]
    public void Enumerations_are_stepped_through_by_value(LeagueType from, LeagueType next, LeagueType previous) =>
        Assert.Equal((next, previous), (from.Next(), from.Prev()));

    [Fact]
    public void A_flag_set_yields_its_members_and_the_names_for_several()
    {
        Assert.Empty(((PhotoGiftsType)0).GetEnumValues());
        // 18 has the bits 16 and 2 set and yields two members.
        Assert.Equal([PhotoGiftsType.GiftSweets, PhotoGiftsType.GiftCar], ((PhotoGiftsType)18).GetEnumValues());
        Assert.Equal(6, PhotoGiftsType.All.GetEnumValues().Count);
    }

    /// <summary>
    /// The first time is a Sunday, the last day of a week that starts on Monday, so it goes back
    /// six days and loses its hours. The second is already the start and stays as it is.
    /// </summary>
    [Theory]
    [InlineData("2026-05-10 15:30", "2026-05-04")]
    [InlineData("2026-05-04 00:00", "2026-05-04")]
    public void A_week_starts_at_its_midnight(string time, string start) =>
        Assert.Equal(Time(start), Time(time).StartOfWeek(DayOfWeek.Monday));

    /// <summary>
    /// Both ends belong to the window: 06:00 is inside and 06:01 is not. A start later than the end
    /// means that the window wraps, so 22:00 to 06:00 holds 23:30. Equal ends make a window of the
    /// whole day, which is why 20:00 lies in 08:00 to 08:00.
    /// </summary>
    [Theory]
    [InlineData("22:00", "06:00", "06:00", true)]
    [InlineData("22:00", "06:00", "06:01", false)]
    [InlineData("22:00", "06:00", "23:30", true)]
    [InlineData("09:00", "17:00", "17:00", true)]
    [InlineData("09:00", "17:00", "08:59", false)]
    [InlineData("08:00", "08:00", "20:00", true)]
    public void A_window_can_go_over_midnight(string from, string to, string time, bool inside) =>
        Assert.Equal(inside, Time(time).IsBetweenTime(Time(from).TimeOfDay, Time(to).TimeOfDay));

    /// <summary>
    /// Nested pairs go with the outermost one. A bracket without a partner stays in the text,
    /// whether it is an opening or a closing one.
    /// </summary>
    [Theory]
    [InlineData("a[b[c]d]e", "ae")]
    [InlineData("a[b", "a[b")]
    [InlineData("[x][y]z", "z")]
    [InlineData("a]b[c]", "a]b")]
    public void Brackets_go_with_all_they_hold(string text, string rest) => Assert.Equal(rest, text.RemoveBrackets());

    /// <summary>
    /// An id is removed at the start of the text, together with the space after it. The same
    /// characters at the end are kept.
    /// </summary>
    [Theory]
    [InlineData("2b Hello", "Hello")]
    [InlineData("12-3 text", "text")]
    [InlineData("Hello 2b", "Hello 2b")]
    public void A_variants_id_goes(string text, string rest) => Assert.Equal(rest, text.RemoveVariantId());

    [Fact]
    public void Lists_are_stepped_through_merged_and_shuffled()
    {
        int[] list = [1, 2, 3];
        // After the last item FindNext gives 0, the default of int, while FindNextCircled goes
        // back to the first. An item that is not in the list, here 9, also gives 0.
        Assert.Equal((3, 0, 1, 0), (list.FindNext(2), list.FindNext(3), list.FindNextCircled(3), list.FindNextCircled(9)));
        // The sequence holds indexes, not values: index 2 is the 3 and index 0 is the 1. The item
        // at index 1 is not named and drops out.
        Assert.Equal([3, 1], list.OrderBySequence([2, 0]));

        var parameters = new Dictionary<string, int> { ["a"] = 9 };
        // A key that is already there keeps its value, so "a" stays 9 and only "b" is added.
        parameters.AddRange(new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 });
        Assert.Equal([("a", 9), ("b", 2)], parameters.Select(static entry => (entry.Key, entry.Value)));

        var firsts = new HashSet<int>();
        // Fixed seeds make the runs repeatable. The same array is shuffled again each time, so the
        // check in the loop also shows that no item is lost or doubled along the way.
        for (var seed = 0; seed < 50; seed++)
        {
            list.Shuffle(new Random(seed));
            firsts.Add(list[0]);
            Assert.Equal([1, 2, 3], list.Order());
        }

        // Each of the three numbers must have come first at least once in the fifty shuffles.
        Assert.Equal(3, firsts.Count);
    }

    /// <summary>
    /// A parameter with an empty value is left out, and the fragment after # does not become part
    /// of the last value. A link without a query gives an empty result, not null.
    /// </summary>
    [Theory]
    [InlineData("kestrune://open?person=anna&x=1", "person=anna x=1")]
    [InlineData("https://kestrune.example/?a=&b=2#c", "b=2")]
    [InlineData("https://kestrune.example/", "")]
    public void A_links_parameters_are_read(string link, string parameters) =>
        Assert.Equal(parameters, new Uri(link).ParseQueryString().Select(static entry => $"{entry.Key}={entry.Value}").AsJoinString());

    /// <summary>
    /// Neither the first nor the last value wins, so a caller has to expect the exception for such
    /// a link.
    /// </summary>
    [Fact]
    public void A_parameter_that_comes_twice_is_an_error() =>
        Assert.Throws<ArgumentException>(() => new Uri("https://kestrune.example/?a=1&a=2").ParseQueryString());

    [Fact]
    public void Untyped_values_are_converted_to_the_requested_type()
    {
        var values = new Dictionary<string, object?>
        {
            ["large"] = 4294967297L, ["half"] = 2.5, ["text"] = "12", ["color"] = "#FF8000", ["none"] = null,
            ["mixed"] = new List<object?> { 1, "2.5", 2L },
        };

        // 4294967297 is 2^32 + 1. The conversion to int keeps the lower 32 bits, which leaves 1,
        // while the double below holds the number exactly.
        Assert.Equal(1, values.Parse<int>("large"));
        Assert.Equal(4294967297.0, values.Parse<double>("large"));
        Assert.Equal(2.5f, values.Parse<float>("half"));
        Assert.Equal(12, values.Parse<int>("text"));
        Assert.Equal(new SKColor(255, 128, 0), values.Parse<SKColor>("color"));
        // The fallback serves for a key that is missing. It does not cover a value of the wrong
        // kind, as the same overload throws for "half" further down.
        Assert.Equal(7, values.Parse("missing", 7));
        // "2.5" can't become an int, and the result holds just the 1 before it, not the 2 after
        // it. As doubles, the three items convert.
        Assert.Equal([1], values.ParseList<int>("mixed", []));
        Assert.Equal([1, 2.5, 2], values.ParseList<double>("mixed", []));
        // The fallback differs from the stored name, so the result must have come from the
        // dictionary.
        Assert.Equal(ProfileType.RandomStory, new Dictionary<string, object?> { ["type"] = "RandomStory" }.ParseEnum("type", ProfileType.RandomMale));

        // A fraction is not rounded to an int, a text that converts to int does not convert to
        // long, and a stored null is an error for a value type.
        Assert.Throws<InvalidCastException>(() => values.Parse("half", 1));
        Assert.Throws<InvalidCastException>(() => values.Parse<long>("text"));
        Assert.Throws<ArgumentNullException>(() => values.Parse<int>("none"));
    }

    /// <summary>
    /// Eight digits end with the alpha, whereas SKColor takes it first: FF8000FF becomes
    /// 0xFFFF8000. Six digits get full alpha. A short form, a missing # or an empty text gives
    /// opaque black, but a blank in front of a digit reads as zero, so " F" is 0F.
    /// </summary>
    [Theory]
    [InlineData("#ff8000", 0xFFFF8000)]
    [InlineData("#FF8000FF", 0xFFFF8000)]
    [InlineData("#FFF", 0xFF000000)]
    [InlineData("FF8000", 0xFF000000)]
    [InlineData("", 0xFF000000)]
    [InlineData("# F8000", 0xFF0F8000)]
    public void Colours_are_read_from_text(string text, uint color) => Assert.Equal(new SKColor(color), ParseUtils.HexToColor(text));

    [Fact]
    public void GetEnumMemberValue_returns_the_serialised_name()
    {
        Assert.Equal("male", ProfileType.RandomMale.GetEnumMemberValue());
        // A number without a member gives null instead of throwing.
        Assert.Null(((ProfileType)9999).GetEnumMemberValue());
    }

    /// <summary>
    /// Keys and values are paired by position. A repeated key takes the later value but keeps its
    /// first place, so "a" ends as 3 ahead of "b". Pairs stop at the shorter list, and missing
    /// lists give an empty dictionary.
    /// </summary>
    [Theory]
    [InlineData("""{ "keyData": ["a", "b", "a"], "valueData": [1, 2, 3] }""", "a3 b2")]
    [InlineData("""{ "keyData": ["a", "b"], "valueData": [1] }""", "a1")]
    [InlineData("{}", "")]
    public void An_authored_dictionary_is_kept_as_two_lists(string json, string entries)
    {
        var options = new JsonSerializerOptions { Converters = { new SerializedDictionaryConverter<Counts, string, int>() } };
        var read = JsonSerializer.Deserialize<Counts>(json, options)!;
        Assert.Equal(entries, read.Select(static entry => entry.Key + entry.Value).AsJoinString());
        // Writing and reading again must give the same entries, so the converter is checked in
        // both directions.
        Assert.Equal(read, JsonSerializer.Deserialize<Counts>(JsonSerializer.Serialize(read, options), options));
    }

    [Fact]
    public void Dates_are_authored_by_their_name()
    {
        DatesSerializedDictionary dates = new() { ["pier"] = new("pier", ChapterType.Date) };
        var read = JsonSerializer.Deserialize<DatesSerializedDictionary>(JsonSerializer.Serialize(dates))!;
        Assert.Equal(("pier", ChapterType.Date), (read["pier"].DateChapterId, read["pier"].ChapterType));
    }

    [Fact]
    public async Task The_first_file_of_a_pack_is_read()
    {
        var picture = Pack(ClearPicture());
        var sound = Pack([.. Convert.FromHexString("52494646C40F000057415645666D74201000000001000100401F0000401F00000100080064617461A00F0000"), .. new byte[4000]]);

        Assert.Equal(new Vector2(4, 2), (await ConvertUtils.BytesAsSpriteFromAssetBundle(picture))!.Size);
        Assert.Equal(new Vector2(4, 2), (await ConvertUtils.BytesAsSpriteFromAssetBundleRoutine(picture))!.Size);
        Assert.Equal(TimeSpan.FromSeconds(0.5), (await ConvertUtils.BytesAsAudioClipFromAseetBundle(sound))!.Length);
        // The pack itself opens here, but its first file is a picture, and this gives null.
        Assert.Null(await ConvertUtils.BytesAsAudioClipFromAseetBundle(picture));
        // Bytes that are no pack give null from this method, while the Routine variant below lets
        // the InvalidDataException through.
        Assert.Null(await ConvertUtils.BytesAsSpriteFromAssetBundle([1, 2, 3]));
        await Assert.ThrowsAsync<InvalidDataException>(static () => ConvertUtils.BytesAsSpriteFromAssetBundleRoutine([1, 2, 3]));

        static byte[] Pack(byte[] content)
        {
            using var file = new MemoryStream();
            // The archive writes its directory when it is disposed, so both usings must end before
            // ToArray. leaveOpen keeps the stream usable until then.
            using (var pack = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
            using (var entry = pack.CreateEntry("first").Open())
                entry.Write(content);
            return file.ToArray();
        }
    }

    [Fact]
    public void Bytes_become_an_opaque_sprite_even_when_they_are_no_picture()
    {
        using var pixels = SKBitmap.FromImage(ConvertUtils.BytesAsSprite(ClearPicture())!.Picture);

        // The picture has 4 x 2 = 8 clear pixels, which must come back as black with full alpha.
        Assert.Equal(Enumerable.Repeat(SKColors.Black, 8), pixels.Pixels);
        Assert.NotNull(ConvertUtils.BytesAsSprite([1, 2, 3]));
    }

    [Fact]
    public void A_delayed_call_ends_when_its_host_is_switched_off()
    {
        using var game = GameDriver.Start();
        var called = new List<string>();
        Node[] hosts = [new Box { Name = "stays" }, new Box { Name = "leaves" }];
        game.Get<Stage>().Popups.Add(new Container { Children = hosts });
        foreach (var host in hosts)
            host.StartRoutineWithDelay(1, () => called.Add(host.Name));

        // Switching the host off ends its call for good. It is on again before the second is over,
        // at 0.5, and still its name must not appear at 1.5.
        hosts[1].Active = false;
        game.Advance(seconds: 0.5);
        Assert.Empty(called);
        hosts[1].Active = true;
        game.Advance(seconds: 1);
        Assert.Equal(["stays"], called);
    }

    [Fact]
    public void Pictures_are_cropped_from_their_middle()
    {
        // The middle 100 x 100 of this picture is blue, with 50 red pixels on either side. A
        // square result must use exactly that part, so a shifted or squeezed crop would show red.
        using var surface = SKSurface.Create(new SKImageInfo(200, 100));
        surface.Canvas.Clear(SKColors.Red);
        surface.Canvas.DrawRect(SKRect.Create(50, 0, 100, 100), new SKPaint { Color = SKColors.Blue });
        using var image = surface.Snapshot();

        using var cropped = SKBitmap.FromImage(image.ResampleAndCrop(50, 50));
        Assert.Equal((50, 50), (cropped.Width, cropped.Height));
        Assert.All(cropped.Pixels, static pixel => Assert.Equal(SKColors.Blue, pixel));
    }

    /// <summary>
    /// Nothing is drawn on the surface, so its pixels stay transparent, and PNG keeps that alpha in
    /// the bytes.
    /// </summary>
    private static byte[] ClearPicture()
    {
        using var surface = SKSurface.Create(new SKImageInfo(4, 2));
        using var picture = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        return picture.ToArray();
    }

    /// <summary>
    /// A text without a date gets today's, which does no harm in the window test because only the
    /// time of day counts there.
    /// </summary>
    private static DateTime Time(string text) => DateTime.Parse(text);

    private sealed class Counts : SerializedDictionary<string, int>;
}
