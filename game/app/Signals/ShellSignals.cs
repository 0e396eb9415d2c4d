using Kestrune.Views.Popups;

namespace Kestrune.Signals;

/// <summary>A sign-in has succeeded.</summary>
public sealed record CompletedAuthentication;

/// <summary>The player or the provider has signed the account out.</summary>
public sealed record LogOutAuthentication;

/// <summary>Fired at the end of every cloud load after a sign-in, whatever its result.</summary>
public sealed record LoadDataServer
{
    /// <summary>True if the cloud save replaced the local progress. Views must then reload.</summary>
    public bool IsUpdate { get; set; }
}

public sealed record OpenSettingsTab;

public sealed record ShowIsNeedLoadDataPopupSignal
{
    /// <summary>Null if the cloud save cannot be read.</summary>
    public SaveSummary? InTheCloud { get; set; }

    public SaveSummary? OnTheDevice { get; set; }

    /// <summary>True keeps the cloud save, false keeps the local one.</summary>
    public Action<bool>? Callback { get; set; }

    /// <summary>Called if the popup is closed without an answer.</summary>
    public Action? CloseCallback { get; set; }
}

public sealed record ShowConfirmationLogOutPopupSignal
{
    public Action<bool>? Callback { get; set; }
}

public sealed record ShowConfirmDeleteUserDataSignal;

public sealed record ShowMessagePopupSignal
{
    public InfoMessageType InfoMessageType { get; set; }

    /// <summary>Fills the placeholder of the message's text, if it has one.</summary>
    public string Detail { get; init; } = "";

    /// <summary>Called when a button closes the message; not when the back key does.</summary>
    public Action<bool>? Callback { get; set; }
}

public sealed record ShowPopupSignal
{
    public BasePopupView? PopupView { get; set; }
}

public sealed record ShowExitPopupSignal;

public sealed record SwitchTabSignal
{
    public MenuTabs MenuTab { get; set; }
}

public sealed record SwitchBookLanguageSignal;

public sealed record ShowAssetsDownloadPopupSignal;

public sealed record ShowLoadingAdsPopupSignal
{
    /// <summary>Run after the waiting screen has closed.</summary>
    public Action? NextAction { get; set; }
}

public sealed record HideLoadingAdsPopupSignal;

public sealed record ShowRequestCameraPermissionPopupSignal
{
    public Action? Callback { get; set; }
}

/// <summary>A signal that no feature uses, for trying out the bus.</summary>
public sealed record TestSignal;

public sealed record DebugMenuActionSignal
{
    public DebugMenuActions DebugMenuAction { get; set; }
}
