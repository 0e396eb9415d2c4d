using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Galleries;

/// <summary>A player in the menu who has matched Amelie and has been sent all her photos but the last.</summary>
internal sealed class Collector : IDisposable
{
    public const string Book = "book_amelie";

    public Collector(int chapter = 2, GameOptions? options = null)
        : this(MenuPlayer.Start(options), chapter)
    {
    }

    public Collector(GameDriver game, int chapter)
    {
        Game = game;
        Progress.AddMatchProfile(Amelie);
        Progress.SaveRateUsUsed();
        OpenBook();
        Record.UnlockedChapterIndex = chapter;
        foreach (var photo in Amelie.GalleryFullPhotos.SkipLast(1))
            Progress.PhotoUnlock(photo);

        // Wait until the trophy notices have left the top bar.
        Game.Advance(8);
    }

    public GameDriver Game { get; }

    public ProgressManager Progress => Game.Get<ProgressManager>();

    public ProfileData Amelie => Game.Get<GameDataManager>().GetProfileDataWithBundleId(Book)!;

    public BookProgressData Record => Progress.LoadOrCreateBookProgress(Amelie);

    public void Dispose() => Game.Dispose();

    public void OpenBook()
    {
        var opened = Progress.PrepareBookProgressForGame(Amelie);
        Game.Advance(0.2);
        Assert.True(opened.Result);
    }

    /// <summary>The first photo for sale of that kind, as the record keeps it.</summary>
    public Photo Offer(bool isHot) => Record.UnlockedPhotos[Amelie.GalleryFullPhotos.First(photo => photo.IsExtraPhoto == isHot && !photo.IsPaidFor).PhotoId];

    public List<GiftsPhoto> GiftPhotos(bool isEvent) => [.. (isEvent ? Record.GiftsEventPhotos : Record.GiftsPhotos).Values.OrderBy(static photo => photo.Order)];

    public void Give(Currency currency, int amount, string item = "") => Progress.AddCurrency(currency, amount, ResourceTargetPlacement.iap, item);

    public void Fire<TSignal>(TSignal signal)
    {
        Game.Get<SignalBus>().Fire(signal);
        Game.Advance(1.1);
    }

    public void OpenGallery() => Fire(new ShowProfileGalleryPopupSignal { ProfileData = Amelie });

    public void OpenGifts(bool isEvent) => Fire(new ShowGiftsGalleryPopupSignal { ProfileData = Amelie, IsNormal = !isEvent });

    public void Tap(string name, double wait = 1.1)
    {
        Game.Tap(name);
        Game.Advance(wait);
    }

    /// <summary>Scrolls the grid to the photo and taps it.</summary>
    public void Select(Photo photo)
    {
        var grid = Game.Find<Kestrune.Views.GalleryGridAdapter>();
        grid.ScrollTo(grid.Items.First(item => item.PhotoId == photo.PhotoId), 0.1);
        Game.Advance(0.2);
        Tap(photo.PhotoId, 0.2);
    }

    /// <summary>Scratches the photo in the open viewer free and leaves the viewer.</summary>
    public void Scratch(Photo photo)
    {
        for (var y = 90; photo.IsBlurred; y += 40)
        {
            Assert.True(y < 620, "All is scratched away, and the photo is still blurred.");
            Game.Drag(10, y, 365, y, 0.1);
        }

        Game.Advance(1);
        Game.Back();
        Game.Advance(1);
    }

    /// <summary>Moves the clock to the second day of the next holiday event, and joins it.</summary>
    public void JoinEvent()
    {
        Game.Sleep(Progress.GetNextEventStart.AddDays(1) - Game.Get<IClock>().Utc());
        Game.JoinHolidayEvent();
        Game.Advance(4);
        Game.Get<PopupManager>().CloseAll();
    }
}
