using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Moves a date's narration down while the trophy notice would cover its first line.</summary>
public sealed class NarrationSpacer(DateWindow window, CurrencyHeaderManager header) : IInitializable, ILateDisposable
{
    public void Initialize() => header.TrophyNoticeMovedEvent += window.KeepNarrationBelow;

    public void LateDispose() => header.TrophyNoticeMovedEvent -= window.KeepNarrationBelow;
}
