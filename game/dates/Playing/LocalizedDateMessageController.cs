using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A line whose text is an interface text instead of one of the book's.</summary>
public sealed class LocalizedDateMessageController(ChatAction chatAction, DateWindow dateView, ProgressManager progressManager)
    : DateMessageController(chatAction, dateView, progressManager)
{
    public override void Initialize() => Line.MessageText = Localization.Get(((CustomLocalizedMessage)Line).LocalizationString);
}
