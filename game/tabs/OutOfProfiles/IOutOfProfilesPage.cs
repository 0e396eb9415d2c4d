namespace Kestrune.Views;

/// <summary>A Match page with the panel that says when new people come.</summary>
public interface IOutOfProfilesPage
{
    OutOfProfilesView OutOfProfilesView { get; }

    void ShowOutOfProfiles(bool isOut);
}
