namespace Kestrune.Signals;

/// <summary>Asks the menu to show the Profile tab with its settings screen.</summary>
public sealed record ShowSettingsSignal;
