namespace Kestrune.Manager;

/// <summary>Shows the consent notice and its preferences.</summary>
public sealed class DidomiManager
{
    public void Initialize()
    {
    }

    public void ShowNotice()
    {
    }

    /// <summary>Ends when the notice has been hidden, at once when there is none.</summary>
    public Task OnHideNoticeAsync() => Task.CompletedTask;
}
