/*
 * Feeds the real gallery view from the progress manager and the gallery's photo service.
 * InitGallery comes first: it finds the character's card, wires the view and gathers the photos
 * and prices; LoadPhotos then hands the photos to the grid and the view. The profile and the photo
 * dictionary are shared by these steps, and TestDownload stands apart from them.
 */
using Kestrune.Views.Popups;

namespace Kestrune.DebugTools;

/// <summary>Fills the gallery's view with one character's photos, to look at it without its controller. Nothing can be bought.</summary>
internal sealed class @test(
    GalleryPopupView galleryPopupView,
    ResourcesManager resourcesManager,
    ProgressManager progressManager,
    GalleryPhotos galleryPhotos)
{
    private const string Character = "loc_profile_name_amelie";
    private const int SamplePhotos = 20;

    /// <summary>
    /// Keyed by photo id. It is empty until InitPhotos has run, and LoadPhotos would then show no
    /// photos.
    /// </summary>
    private Dictionary<string, Photo> _galleryPhotosDictionary = [];
    private ProfileData _profileData = new();

    public bool IsMatched { get; private set; }

    /// <summary>Logs that photos do not share a price: changing the first one's currency leaves the others alone.</summary>
    public static void TestDownload()
    {
        DebugLog.Write("1a I would love to.".RemoveVariantId());
        var photos = Enumerable.Range(0, SamplePhotos).Select(static _ => new Photo { CurrencyPrice = new() }).ToList();
        LogCurrencies();
        // The first photo gets a new price object, so the second log should differ from the first
        // in its first entry only.
        photos[0].CurrencyPrice = new(Currency.Tickets, 0);
        LogCurrencies();

        void LogCurrencies() => photos.ForEach(static photo => DebugLog.Write(photo.CurrencyPrice?.CurrentCurrency));
    }

    /// <summary>
    /// Call it once for each view, as every call adds its handlers to the view's events. It throws
    /// if the character has no card.
    /// </summary>
    public void InitGallery()
    {
        _profileData = progressManager.GetProfileCard(Character) ?? throw new InvalidOperationException($"There is no card of {Character}.");
        DebugLog.Write(_profileData.ProfileName);
        galleryPopupView.SetProfile(Localization.Get(_profileData.ProfileName), _profileData.BundleId);
        galleryPopupView.ShowChatsButton(false);
        galleryPopupView.BackButtonTapEvent += galleryPopupView.Close;
        // The field is read when the view closes, so the photos of the latest InitPhotos are
        // released, not those present when the handler was added.
        galleryPopupView.RequestCloseEvent += () => resourcesManager.ReleasePhotos(_galleryPhotosDictionary.Values);
        galleryPopupView.GalleryView.SelectPhotoEvent += async photo => galleryPopupView.GalleryView.SetPhoto(await resourcesManager.GetMiniSprite(photo));
        galleryPopupView.GalleryView.GalleryGridAdapter.InitResourceManager(resourcesManager);
        InitPhotos();
    }

    public void InitPhotos()
    {
        IsMatched = progressManager.IsMatched(_profileData);
        // Two photos with the same id would make this throw.
        _galleryPhotosDictionary = galleryPhotos.Gather(_profileData).ToDictionary(static photo => photo.PhotoId);
        UpdatePhotoGalleryThumbnails();
    }

    public void UpdatePhotoGalleryThumbnails()
    {
        galleryPopupView.GalleryView.GalleryGridAdapter.SetThumbnailsCurrencyPrice(galleryPhotos.HotPrice(_profileData), galleryPhotos.NormalPrice(_profileData));
        var bookId = _profileData.BundleId;
        // One assignment fills both the ticket display and the local count, so the two views show
        // the same number.
        var tickets = galleryPopupView.TicketView.Count = progressManager.GetTicketsCount(bookId);
        galleryPopupView.GalleryView.SetTicketsCount(tickets, progressManager.GetPhotoTicketsPrice(bookId), bookId);
    }

    public void LoadPhotos()
    {
        DebugLog.Write(_galleryPhotosDictionary.Count);
        galleryPopupView.GalleryView.GalleryGridAdapter.InitModels(_galleryPhotosDictionary.Values);
        InitGalleryPhotos(_profileData);
    }

    public void InitGalleryPhotos(ProfileData profile)
    {
        var photos = _galleryPhotosDictionary.Values.OrderBy(static photo => photo.Order).ToList();
        // Prices are updated before the view receives the list, which is sorted by each photo's
        // order.
        galleryPhotos.UpdatePrices(profile, photos);
        galleryPopupView.GalleryView.Init(photos);
    }
}
