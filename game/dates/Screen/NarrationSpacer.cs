using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Moves a date's narration down while the trophy notice would cover its first line.</summary>
public sealed class NarrationSpacer(DateWindow window, CurrencyHeaderManager header) : IInitializable, ILateDisposable
{
    public void Initialize()
    {
        header.TrophyNoticeMovedEvent += MakeRoom;

        // Buying a date can win a trophy, so the notice may be there before the scene.
        if (header.TrophyNoticeBottom > 0)
            MakeRoom();
    }

    public void LateDispose() => header.TrophyNoticeMovedEvent -= MakeRoom;

    private void MakeRoom() => window.KeepNarrationBelow(header.TrophyNoticeBottom);
}
