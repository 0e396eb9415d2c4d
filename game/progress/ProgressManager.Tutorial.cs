/*
 * Keeps the tutorial's progress in the player's record as a list whose length is the number of
 * finished steps, beside a separate flag for the whole tutorial, which finishing a step does not
 * set.
 */
namespace Kestrune.Manager;

/// <summary>The first session's tutorial.</summary>
public sealed partial class ProgressManager
{
    public bool FirstTutorialFinished => _playerProgressData.FirstTutorialFinished;

    public bool MigrateTutorial => _playerProgressData.MigrateTutorial;

    /// <summary>
    /// Steps count from 0: with two entries, steps 0 and 1 are finished and step 2 is next.
    /// </summary>
    public bool FirstTutorialStepFinished(int step) => step < _playerProgressData.FirstTutorialStepFinishedList.Count;

    /// <summary>Steps are done in order: only the next one counts, and only once.</summary>
    public void CompleteTutorialStep(int step)
    {
        if (step != _playerProgressData.FirstTutorialStepFinishedList.Count)
            return;

        _playerProgressData.FirstTutorialStepFinishedList.Add(true);
    }

    public void SetFirstTutorialFinished()
    {
        _playerProgressData.FirstTutorialFinished = true;
        StartProfileTimerWhenDue();

        PreferencesManager.AppOutOfProfilesNotificationButtonState = true;
        // Raised last, so that handlers already read FirstTutorialFinished as true.
        OnTutorialFinishedEvent();
    }
}
