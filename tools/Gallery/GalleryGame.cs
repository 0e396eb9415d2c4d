using Kestrune.Manager;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>
/// Runs the game's services without a scene, in a separate data folder, so that pages have texts, pictures and tables, and popups have controllers.
/// </summary>
internal sealed class GalleryGame : IDisposable
{
    private readonly DesktopDevice _device = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("kestrune-gallery-").FullName;
    private bool _isBuilt;

    public GalleryGame(Options options)
    {
        var environment = new GameEnvironment
        {
            DataFolder = _folder, CloudFolder = _folder, ContentFolder = ContentFolder.Find(), DeviceLanguage = options.Language,
            Features = FeatureSet.With(options.With), LoadsAtOnce = true,
        };
        Game = new(environment, TimeProvider.System, new Random(1), _device);
    }

    public KestruneGame Game { get; }

    /// <summary>Builds and shows the node on the game thread.</summary>
    public void Show(Func<Node> build)
    {
        if (!_isBuilt)
            Game.Build();
        _isBuilt = true;

        Game.Enter();
        Game.Get<PopupManager>().CloseAll();
        var page = build();
        Game.Stage.Scenes.Children = [new PageBackground { Solid = true }, page];
        if (page is BasePopupView popup)
            popup.ShowPopup(instant: true);
        else
            page.Active = true;
    }

    public void Dispose()
    {
        Game.Dispose();
        _device.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
