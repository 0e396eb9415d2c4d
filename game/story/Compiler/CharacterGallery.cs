/*
 * Builds the gallery list from the parsed script alone: directions in the chapter steps, nested
 * ones included, decide which entries of the photo list appear.
 */
namespace Kestrune.Compiler;

/// <summary>Lists a character's gallery photos without compiling the story: the portrait, and every photo that the story sends.</summary>
internal static class CharacterGallery
{
    public static List<Photo> Photos(BookScript script, string portrait)
    {
        var sent = script.Chapters.SelectMany(static chapter => BookScript.Nested(chapter.Steps))
            .Where(static step => step.Direction is "photo" or "evening" or "keep" && step.Arguments.Length > 0)
            .ToLookup(static step => step.Arguments[0], static step => step.Direction);

        // Places are numbered before unsent photos drop out: if the second of three is unsent, the
        // orders are 0, 1 and 3. The first direction naming a photo is the one passed on.
        return
        [
            new Photo(portrait, BookAssembler.Free, order: 0) { IsFree = true, IsProfilePhoto = true },
            .. script.Photos
                .Select(static (photo, place) => (photo, order: place + 1))
                .Where(entry => sent.Contains(entry.photo.Name))
                .Select(entry => BookAssembler.GalleryPhoto(script, entry.photo, entry.order, sent[entry.photo.Name].First())),
        ];
    }
}
