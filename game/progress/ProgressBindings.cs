/*
 * Registers the services for saving, preferences, progress, sign-in and cloud saves in the project
 * scope, along with the controllers of their popups.
 */
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>The project-scope bindings of the player's progress.</summary>
internal static class ProgressBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<FileWriter>();
        bindings.Add<FullDiskWatcher>();
        bindings.Add<SaveFiles>();
        bindings.Add<AutoSave>();
        bindings.Add<SaveDamageNotice>();
        // Its constructor takes SaveFiles and loads the preferences from there, so that binding
        // has to stay too. PreferencesWrapper asks the running game for this type.
        bindings.Add<PreferenceStore>();
        bindings.Add<ProgressManager>();
        bindings.Add<AuthenticationController>();
        bindings.Add<CloudSaves>();
        bindings.Add<CloudDocument>();
        bindings.Add<CloudSnapshots>();
        bindings.Add<CloudSync>();
        bindings.Add<FirebaseRealtimeDatabaseController>();
        bindings.Add<AccountPopupController>();
        bindings.Add<ShowConfirmationLogOutPopupController>();
        bindings.Add<ShowIsNeedLoadDataPopupController>();
        bindings.Add<DeleteUserDataPopupController>();
        bindings.Add<LocalDataEraser>();
    }
}
