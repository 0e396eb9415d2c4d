namespace Kestrune.Manager;

/// <summary>Opens a link of <see cref="LinksData"/>: "page:privacy" is a page that ships with the game, anything else goes to the system.</summary>
public sealed class LinkOpener(IDevice device, SignalBus signalBus)
{
    private const string PageScheme = "page:";

    public void Open(string link)
    {
        if (link.StartsWith(PageScheme, StringComparison.Ordinal))
            signalBus.Fire(new ShowTextPageSignal(link[PageScheme.Length..]));
        else if (link.Length > 0)
            device.OpenLink(link);
    }
}
