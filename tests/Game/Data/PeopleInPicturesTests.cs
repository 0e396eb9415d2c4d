/*
 * Checks the shipped pictures through the picture index: the faces of the characters against their
 * bodies, and the promo video as an animation. Addresses are resolved to files by Open, and SizeOf
 * reads only the size from the codec.
 */
using Kestrune.Compiler;
using SkiaSharp;

namespace Kestrune.Tests;

public sealed class PeopleInPicturesTests
{
    private readonly PictureIndex _pictures = new(TestContent.Environment());

    [Fact]
    public void Every_character_has_a_face_of_the_bodys_size_for_each_mood()
    {
        var words = BookVocabulary.Load(Path.Combine(Checkout.Root, "art", "vocabulary.json"));
        // Faults are collected so that one run names every bad face.
        var faults = new List<string>();

        foreach (var person in words.Drawings.Append("host"))
        {
            // If the body is missing, its size is null and each face of that person is reported.
            var body = SizeOf($"{person}_atlas[{person}_body]");
            faults.AddRange(words.Moods.Append("neutral")
                .Select(mood => $"{person}_atlas[{person}_{mood}]")
                .Where(face => SizeOf(face) is var size && (size is null || size != body)));
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void The_promo_video_has_frames()
    {
        using var film = Open("promo_video");

        Assert.NotNull(film);
        // Durations are in milliseconds.
        Assert.True(film.FrameCount > 50);
        Assert.All(film.FrameInfo, static frame => Assert.InRange(frame.Duration, 50, 2000));
    }

    private SKSizeI? SizeOf(string address)
    {
        using var picture = Open(address);
        return picture?.Info.Size;
    }

    /// <summary>
    /// An address that isn't in the index gives null, which SizeOf passes on as a null size.
    /// </summary>
    private SKCodec? Open(string address) =>
        _pictures.Files.TryGetValue(address, out var file) ? SKCodec.Create(Path.Combine(_pictures.Folder, file)) : null;
}
