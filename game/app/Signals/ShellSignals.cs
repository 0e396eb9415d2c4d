using Kestrune.Views.Popups;

namespace Kestrune.Signals;

/// <summary>A sign-in has succeeded.</summary>
public sealed record CompletedAuthentication;

/// <summary>The player or the provider has signed the account out.</summary>
public sealed record LogOutAuthentication;

/// <summary>The one notice that ends every sign-in load.</summary>
public sealed record LoadDataServer
{
    /// <summary>True when the cloud save replaced the local progress: reload what you show.</summary>
    public bool IsUpdate { get; set; }
}

public sealed record OpenSettingsTab;

public sealed record ShowIsNeedLoadDataPopupSignal
{
    /// <summary>None when it cannot be read.</summary>
    public SaveSummary? InTheCloud { get; set; }

    public SaveSummary? OnTheDevice { get; set; }

    /// <summary>True: the cloud's save takes the place of the local progress. False: the other way round.</summary>
    public Action<bool>? Callback { get; set; }

    /// <summary>The question was closed without an answer.</summary>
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

public sealed record DebugMenuActionSignal
{
    public DebugMenuActions DebugMenuAction { get; set; }
}
