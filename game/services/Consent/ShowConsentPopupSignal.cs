namespace Kestrune.Signals;

/// <summary>The player is to decide what may be shared.</summary>
public sealed record ShowConsentPopupSignal;
