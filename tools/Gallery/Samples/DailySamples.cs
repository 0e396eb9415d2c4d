using Kestrune.Data.Enums;
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class DailySamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(DailyRewardsViewPopup)] = () => ShowDay(2),
        ["DailySpecialWeek"] = () =>
        {
            Get<ProgressManager>().StartDailySpecial(nameof(ExclusiveCharacterKey.ExclusiveCharacter1));
            ShowDay(4);
        },
        [nameof(HolidayEventsUnLockViewPopup)] = () => Show<HolidayEventsUnLockViewPopup>(static view => view.InitTimer(Get<IClock>().Utc().AddDays(13.9))),
        [nameof(HolidayEventsExchangeViewPopup)] = () => Show<HolidayEventsExchangeViewPopup>(static view => view.SettingsPopup("135", "27")),
    };

    private static void ShowDay(int day)
    {
        Get<ProgressManager>().PlayerProgressData.DailyCurrentDay = day;
        Fire(new ShowDailyPopupSignal());
    }

    /// <summary>Bypasses the controller, which would check the date first.</summary>
    private static void Show<TView>(Action<TView> fill) where TView : BasePopupView, new() => Get<IFrames>().Run(async () =>
    {
        var view = (await Get<PopupManager>().GetView<TView>())!;
        fill(view);
        view.ShowPopup(instant: false);
    });
}
