/*
 * Tries out reward popups and bundle downloads from the debug tools. Both download methods take
 * their addresses from the gallery photos of the same four books and log the size first.
 * LoadAssets leaves the work to the bundle manager and its callback, while DownloadCoroutine
 * drives the content server itself, one step a frame.
 */
using Kestrune.Views;

namespace Kestrune.DebugTools;

/// <summary>Requests the league's reward popup, and downloads four characters' photos with the progress in the log.</summary>
internal sealed class DebugPopupController(
    SignalBus signalBus,
    AssetBundleManager assetBundleManager,
    ContentServer contentServer,
    GameDataManager gameDataManager,
    IFrames frames)
{
    private const int SampleExperience = 150;

    private static readonly string[] TestBooks = ["book_amelie", "book_yuna", "book_ines", "book_freya"];

    public static Node CreateXpBadge()
    {
        var badge = new ExperienceChip { Anchor = Anchor.Center };
        new XpView(badge).Init(SampleExperience, ExperienceSource.Like);
        return badge;
    }

    public static void Report(float progress) => DebugLog.Write(progress);

    public void CallPopup() => signalBus.Fire<ShowRewardsPopupSignal>();

    public async Task LoadAssets()
    {
        var addresses = ListAddresses();
        DebugLog.Write(await assetBundleManager.GetDownloadSizeAsync(addresses));
        // The callback receives a percentage and logs a fraction, so 50 is written as 0.5.
        await assetBundleManager.PreloadBundles(addresses, static (percent, _, _) => Report(percent / 100));
    }

    public async Task DownloadCoroutine()
    {
        var addresses = ListAddresses();
        var size = await assetBundleManager.GetDownloadSizeAsync(addresses);
        DebugLog.Write(size);
        var download = contentServer.Start(addresses);
        while (!download.IsDone)
        {
            // The second number is the share of the size fetched so far: progress 0.25 of 4000
            // gives 1000.
            DebugLog.Write($"{download.Progress}   {(long)(download.Progress * size)}   {size}  {download.IsDone}");
            // No further frame means that the loop must end, even with the download unfinished.
            if (!await frames.Next())
                return;
            await download.Continue();
        }
    }

    /// <summary>
    /// A book without profile data adds no addresses instead of failing.
    /// </summary>
    private List<string> ListAddresses() =>
    [
        .. TestBooks.SelectMany(book => gameDataManager.GetProfileDataWithBundleId(book)?.GalleryFullPhotos ?? []).Select(static photo => photo.PhotoId),
    ];
}
