namespace Kestrune.Signals;

/// <param name="Page">Names the texts: "loc_page_privacy" is the title, followed by "loc_page_privacy_head_1", "loc_page_privacy_text_1" and so on.</param>
public sealed record ShowTextPageSignal(string Page);
