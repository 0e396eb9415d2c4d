namespace Kestrune.Data;

/// <summary>
/// The authoring form of a juice-bar book: no list of other characters and no holiday photos.
/// The game itself plays such a book as a <see cref="Book"/> of the type <see cref="Book.DatesBookType"/>.
/// </summary>
public sealed class TripleDateBook : BaseBook
{
    public void AddPhoto(Photo photo) => BookPhotos.Add(photo);
}
