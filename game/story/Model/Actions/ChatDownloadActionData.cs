using System.Globalization;

namespace Kestrune.Data;

/// <summary>Inserted by a chapter's end when the next chapter's content has to be downloaded.</summary>
public sealed class ChatDownloadActionData(string bookId, long size, List<string> bundlesId) : ChatAction
{
    private const long BytesPerMegabyte = 1024 * 1024;

    public override string Type { get; set; } = nameof(ChatActions.DownloadBundles);

    public string BookId { get; set; } = bookId;

    /// <summary>In whole megabytes.</summary>
    public string Size { get; set; } = (size / BytesPerMegabyte).ToString(CultureInfo.InvariantCulture);

    public List<string> BundlesId { get; set; } = bundlesId;
}
