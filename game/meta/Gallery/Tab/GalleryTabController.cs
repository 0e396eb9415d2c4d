using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Lists the matched characters whose galleries can be opened, and a placeholder for each one not met yet.</summary>
public sealed class GalleryTabController(
    GalleryTabView view, ProgressManager progressManager, AssetBundleManager assetBundleManager, ResourcesManager resourcesManager, SignalBus signalBus)
    : BaseTabController(view)
{
    private const int FewestSlots = 4;

    public override void Initialize()
    {
        base.Initialize();
        view.AvatarTapEvent += GalleryTabViewOnAvatarTapEvent;
        view.BackButtonTapEvent += view.HideGallery;
        signalBus.Subscribe<LoadDataServer>(OnTabRefresh);
    }

    /// <summary>Loads the pictures of the embedded panel's thumbnails.</summary>
    public void InitThumbnailsSprites(IReadOnlyDictionary<string, GalleryThumbnailView> thumbnails)
    {
        foreach (var thumbnail in thumbnails.Values)
            thumbnail.LoadSprite(resourcesManager);
    }

    protected override void OnTabActivate()
    {
        // Tickets are spent in the gallery popup, while this page stays open below it.
        progressManager.OnCurrencySpendEvent += OnCurrencyMoved;
        progressManager.OnCurrencyEarnedEvent += OnCurrencyMoved;
        Fill();
    }

    protected override void OnTabDeactivate()
    {
        progressManager.OnCurrencySpendEvent -= OnCurrencyMoved;
        progressManager.OnCurrencyEarnedEvent -= OnCurrencyMoved;
        view.HideGallery();
    }

    protected override void OnTabRefresh()
    {
        if (!IsTabOpen)
            return;

        view.HideGallery();
        Fill();
    }

    private void OnCurrencyMoved(ResourceMovementData movement) => Fill();

    private void Fill()
    {
        string[] genders = [progressManager.MatchGenderString, progressManager.MatchGenderString + "a"];
        var profiles = progressManager.GetMatchedProfiles().FindAll(profile => genders.Contains(profile.Gender));
        foreach (var profile in profiles)
            profile.TicketsCount = progressManager.GetTicketsCount(profile.BundleId);

        // Placeholders only for characters whom the player asked for: the others could never be filled.
        view.Init(assetBundleManager, profiles, Math.Max(FewestSlots, profiles.Count + progressManager.GetProfilesMyGenderStory().Count));
    }

    private void GalleryTabViewOnAvatarTapEvent(ProfileData profile)
    {
        signalBus.Fire(new ShowProfileGalleryPopupSignal { ProfileData = profile, GameScene = GameScenes.Menu });
        AnalyticsManager.ShowGallery(profile, GalleryOpenSource.glry_settings_tab);
    }
}
