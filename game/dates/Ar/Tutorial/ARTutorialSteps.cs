/*
 * Numbers the tutorial's steps; ARTutorialController goes from ShowARSearch straight to Finished.
 */
namespace Kestrune.Data.Enums;

public enum ARTutorialSteps
{
    None = -1,
    ShowARWarning = 0,
    ShowARLight = 1,
    ShowARSearch = 2,
    ShowARZoom = 3,
    Finished = 999,
}
