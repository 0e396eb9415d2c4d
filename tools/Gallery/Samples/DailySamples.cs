/*
 * Opens the daily reward and holiday popups by name. Both daily entries go through ShowDay, which
 * changes the player's progress before firing the signal, while the holiday entries open their
 * view directly and fill it with sample values.
 */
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
        [nameof(HolidayEventsUnLockViewPopup)] = () => Open<HolidayEventsUnLockViewPopup>(static view => view.InitTimer(Get<IClock>().Utc().AddDays(13.9))),
        [nameof(HolidayEventsExchangeViewPopup)] = () => Open<HolidayEventsExchangeViewPopup>(static view => view.SettingsPopup("135", "27")),
    };

    private static void ShowDay(int day)
    {
        // Written before the signal is fired, so that its handler finds the chosen day.
        Get<ProgressManager>().PlayerProgressData.DailyCurrentDay = day;
        Fire(new ShowDailyPopupSignal());
    }
}
