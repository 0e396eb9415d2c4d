/*
 * Checks how the photos fill the galleries and which of them carry a line of their own. A photo
 * with a gift belongs to the gift or the event gallery, depending on IsEventGift; one without is
 * for the chat's directions. CheckGallery judges one gallery per call, CheckGalleryEnd compares
 * the gift gallery with the ways to the room date, and CheckLinesOfPhotos compares the photos with
 * the chapters' directions.
 */
namespace Kestrune.Compiler;

/// <summary>Validates the gift gallery and the event gallery.</summary>
internal sealed partial class BookRules
{
    /// <summary>The gallery screen has exactly this many slots; the last photo unlocks its prize.</summary>
    private const int PhotosInGallery = 4;

    /// <summary>
    /// The photos up to this number may lack peppers; those after them may not.
    /// </summary>
    private const int DaytimePhotosInGallery = 2;

    /// <summary>Every written room date must be reachable: through the gallery, through the chat's date button or through the story.</summary>
    private void CheckGalleryEnd()
    {
        var hasGallery = script.Photos.Exists(static photo => photo.Gift.Length > 0 && !photo.IsEventGift);
        if (script.HeadLine("gallery") is { } gallery)
        {
            mistakes.Knows(gallery.Number, "end of a gallery", script.Head("gallery"), [BookScript.TotemGallery, BookScript.LaterGallery]);
            if (!hasGallery)
                mistakes.Add(gallery.Number, "there is no gift gallery; take away \"gallery\"");
        }

        var isTotem = script.Head("gallery") == BookScript.TotemGallery;
        // VisitChapter is 0 if no chapter ends with [room]. Then neither the story nor a totem
        // gallery leads to the date.
        if (isTotem && script.RoomDates.Count > 0 && script.VisitChapter == 0)
            mistakes.Add(script.RoomDates[0].Line, "the gallery ends in the totem, so the story invites to this date: a chapter ends with [room]");
        // VisitChapter counts from 1, so 3 means Chapters[2]. A book that states its gallery's end
        // is not reported here.
        if (hasGallery && script.HeadLine("gallery") is null && script.VisitChapter > 0)
            mistakes.Add(script.Chapters[script.VisitChapter - 1].Line, "the chapter ends with [room], so the gallery doesn't: write \"gallery totem\" in the head");
    }

    /// <summary>Gift photos are sent with a line, and evening photos are offered with one at a chapter's end.</summary>
    private void CheckLinesOfPhotos()
    {
        // Looks into branches too, because [evening] may stand in one.
        var offered = script.Chapters.SelectMany(static chapter => BookScript.Nested(chapter.Steps))
            .Where(static step => step.Direction is "keep" or "evening")
            .SelectMany(static step => step.Arguments)
            .ToHashSet();
        foreach (var photo in script.Photos)
        {
            // [snap] and [photo] need no such line. A stray one would not be ignored:
            // BookCompiler.ReadCards turns the message of any photo without a gift into an evening
            // text on the card.
            var hasLine = photo.Gift.Length > 0 || offered.Contains(photo.Name);
            if (hasLine && photo.Message is null)
                mistakes.Add(photo.Source.Number, $"the photo \"{photo.Name}\" needs an indented line below it: what the character sends with it");
            else if (!hasLine && photo.Message is not null)
                mistakes.Add(photo.Message.Source.Number, "only a gift photo, or one sent with [keep] or [evening], has a line of its own");
        }

        var lines = script.Photos.Select(static photo => photo.Message).OfType<Step>().ToList();
        // DistinctBy keeps the first line with the same words, so Except leaves the later ones: of
        // A, B, A the third is reported.
        foreach (var repeat in lines.Except(lines.DistinctBy(static line => line.Words)))
            mistakes.Add(repeat.Source.Number, "another photo is sent with the same line");
    }

    private void CheckGallery(string name, bool isEvent)
    {
        var photos = script.Photos.FindAll(photo => photo.Gift.Length > 0 && photo.IsEventGift == isEvent);
        // A book can do without this gallery; the rules hold only once it has a photo.
        if (photos.Count == 0)
            return;

        var first = photos[0];
        if (photos.Count != PhotosInGallery)
            mistakes.Add(first.Source.Number, $"the {name} gallery has exactly {PhotosInGallery} photos, here are {photos.Count}");
        if (first.Gift is not (nameof(PhotoGiftsType.GiftFlow) or nameof(PhotoGiftsType.GiftSweets)))
            mistakes.Add(first.Source.Number, $"the {name} gallery begins with GiftFlow or GiftSweets");

        foreach (var repeat in photos.Except(photos.DistinctBy(photo => photo.Gift)))
            mistakes.Add(repeat.Source.Number, $"{repeat.Gift} stands twice in the {name} gallery");
        // Goes by the order in the book: of four photos, the third and fourth are checked. Only
        // missing peppers are noticed here, not their number.
        foreach (var photo in photos.Skip(DaytimePhotosInGallery).Where(photo => photo.Peppers.Length == 0))
            mistakes.Add(photo.Source.Number, $"the last two photos of the {name} gallery are evening photos: peppers=1 to 3");
    }
}
