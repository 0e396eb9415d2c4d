namespace Kestrune.Signals;

/// <summary>Opens the consent form.</summary>
public sealed record ShowConsentPopupSignal;
