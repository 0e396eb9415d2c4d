namespace Kestrune.Controllers.Popups;

/// <summary>The popup that answers <see cref="ShowDailyPopupSignal"/>.</summary>
public interface IDailyRewardPopup
{
    /// <summary>False while there is nothing to offer, for example because no video is ready. The menu asks again in every frame.</summary>
    bool CanOpen { get; }
}
