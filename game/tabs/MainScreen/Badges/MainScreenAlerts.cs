/*
 * Sums the badges bound to each button and hands the result to the matching setter of the main
 * screen's view. Update without arguments goes through the buttons of all badges, while the named
 * methods recompute a single button. Initialize listens to each badge's ChangedEvent, and
 * LateDispose detaches from the same stored list.
 */
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Reads the features' badges and shows them on the main screen's buttons.</summary>
public sealed class MainScreenAlerts(MainScreenView view, IEnumerable<MainScreenBadge> badges, GameSceneManager gameSceneManager)
    : IInitializable, ILateDisposable
{
    private readonly List<MainScreenBadge> _badges = [.. badges];

    public void Initialize()
    {
        // The event passes a button, so the overload with a parameter is attached and only that
        // button is recomputed.
        foreach (var badge in _badges)
            badge.ChangedEvent += Update;
    }

    public void LateDispose()
    {
        foreach (var badge in _badges)
            badge.ChangedEvent -= Update;
    }

    public void Update()
    {
        // A button with several badges is recomputed once for each; the result is the same, as
        // each pass starts from zero.
        foreach (var badge in _badges)
            Update(badge.Button);
    }

    public void UpdateActiveChatsCount() => Update(MenuTabs.Messages);

    public void UpdateAlertProfile() => Update(MenuTabs.Profile);

    public void UpdateShopAlert() => Update(MenuTabs.Bank);

    public void UpdateMatchesAlert() => Update(MenuTabs.Match);

    private void Update(MenuTabs button)
    {
        // These scenes replace the menu.
        if (gameSceneManager.GetCurrentScene() is GameScenes.LoveGame or GameScenes.AR)
            return;

        // Without a badge for the button these values stand and clear it. Counts of 1 and 2, the
        // second marked, give 3 and true.
        var (count, isMarked) = (0, false);
        foreach (var badge in _badges.FindAll(badge => badge.Button == button))
        {
            count += badge.Count;
            isMarked |= badge.IsMarked;
        }

        // Messages, Bank and Wheel use only the number, Profile and Match only the mark; other
        // tabs receive both.
        switch (button)
        {
            case MenuTabs.Messages:
                view.SetChatsCount(count);
                break;
            case MenuTabs.Profile:
                view.SetActiveAlertProfile(isMarked);
                break;
            case MenuTabs.Match:
                view.SetActiveAlertMatches(isMarked);
                break;
            case MenuTabs.Bank:
                view.SetActiveAlertShop(count);
                break;
            case MenuTabs.Wheel:
                view.SetActiveAlertWheel(count);
                break;
            default:
                view.SetBadge(button, count, isMarked);
                break;
        }
    }
}
