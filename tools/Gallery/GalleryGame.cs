using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>The whole game, not started, with a data folder of its own: pages find their texts, pictures and tables.</summary>
internal sealed class GalleryGame : IDisposable
{
    private readonly DesktopDevice _device = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("kestrune-gallery-").FullName;

    public GalleryGame(string language = "English")
    {
        var environment = new GameEnvironment { DataFolder = _folder, CloudFolder = _folder, ContentFolder = ContentFolder.Find(), DeviceLanguage = language, LoadsAtOnce = true };
        Game = new(environment, TimeProvider.System, new Random(1), _device);
        Game.Build();
    }

    public KestruneGame Game { get; }

    /// <summary>On the game's thread.</summary>
    public void Show(Func<Node> build)
    {
        Game.Build();
        Game.Enter();
        Game.Stage.Popups.Clear();
        Game.Stage.Popups.Add(new PageBackground { Solid = true });
        var page = build();
        Game.Stage.Popups.Add(page);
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
