namespace Kestrune.Views;

/// <summary>Marks a part of a screen that stands for experience. It has nothing to show of its own.</summary>
public sealed class XpData : Container;
