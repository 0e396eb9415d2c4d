using System.Globalization;

namespace Kestrune.Compiler;

/// <summary>Assembles the gallery's photos and the lists of photos to download for each chapter.</summary>
internal sealed partial class BookAssembler
{
    private void AddPhotoLists()
    {
        var sent = _script.Chapters.SelectMany(chapter => BookScript.Nested(chapter.Steps))
            .Where(step => step.Direction is "snap" or "photo" or "evening" or "keep")
            .ToDictionary(step => step.Arguments[0], step => step.Direction);
        foreach (var photo in _script.Photos)
        {
            var id = PhotoId(photo.Name);
            if (photo.Gift.Length > 0)
            {
                AddGiftPhoto(photo, photo.Message!);
                continue;
            }

            var stays = sent[photo.Name] == "snap";
            _book.AddChatGalleryImageResource(id, remote: false, hasThumbnail: !stays);
            if (!stays)
                _book.AddPhotos(GalleryPhoto(_script, photo, Order(photo.Name), sent[photo.Name]));
        }
    }

    /// <summary>A gift photo is paid with its own kind of gift. Its order is its position in its gallery.</summary>
    private void AddGiftPhoto(PhotoLine photo, Step message)
    {
        var line = new Message(Text(message), rightSide: false);
        line.SetIndex([], message.Uid);
        var photos = photo.IsEventGift ? _book.BookGiftEventPhotos : _book.BookGiftPhotos;
        var gift = new GiftsPhoto(PhotoId(photo.Name), $"photo_{photo.Gift}1", photos.Count + 1, line, photo.Gift, photo.Peppers);
        if (photo.IsEventGift)
            _book.AddPhotoEventGifts(gift);
        else
            _book.AddPhotoGifts(gift);
    }

    /// <summary>Photos inside a branch must also be downloaded before the chapter starts.</summary>
    private void AddPhotosOfBranches()
    {
        for (var i = 0; i < _book.Chapters.Count; i++)
        {
            var keys = _book.ChapterBundlesResources[i].ChapterResourcesList;
            foreach (var photo in _book.Chapters[i].ActionsList.SelectMany(action => action.GetAllActions()).OfType<Photo>())
            {
                string[] needed = photo.IsChatOnlyPhoto ? [photo.PhotoId] : [photo.PhotoId, photo.PhotoIdMini];
                keys.AddRange(needed.Select(key => key.ToLower(CultureInfo.InvariantCulture)).Except(keys));
            }
        }
    }
}
