using Kestrune.Data;
using Kestrune.Data.Enums;
using Kestrune.Manager;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>
/// One feature's popups that are empty until their controller fills them. Each is requested as the game would, for a player who knows Amelie.
/// Subclasses are found by reflection: put yours into a file of its own in the folder Samples.
/// </summary>
internal abstract class PopupSamples
{
    /// <summary>The samples by their command-line name, which is the view's class name.</summary>
    public abstract Dictionary<string, Action> All { get; }

    protected static ProfileData Amelie => Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!;

    /// <summary>Returns an empty page, and opens the popup over it once the progress has loaded.</summary>
    public static Node Show(Action open)
    {
        var (page, frames, progress) = (new Container(), Get<IFrames>(), Get<ProgressManager>());
        frames.Run(async () =>
        {
            if (!await frames.Until(() => progress.Initialized, page.Lifetime.Token))
                return;

            progress.SetPlayerName("Robin");
            progress.SetGender(Genders.Male, option: 0);
            await progress.PrepareBookProgressForGame(Amelie);
            open();
        });
        return page;
    }

    protected static T Get<T>() where T : notnull => RunningGame.Get<T>();

    protected static void Fire<TSignal>(TSignal signal) => Get<SignalBus>().Fire(signal);

    /// <summary>Opens a popup without its controller, which would refuse to show it now.</summary>
    protected static void Open<TView>(Action<TView> fill) where TView : BasePopupView, new() => Get<IFrames>().Run(async () =>
    {
        var view = (await Get<PopupManager>().GetView<TView>())!;
        fill(view);
        view.ShowPopup(instant: false);
    });
}
