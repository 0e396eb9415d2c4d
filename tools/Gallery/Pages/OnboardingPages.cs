/*
 * Builds the same popup for four pages that differ in what Show calls on it. Build returns the
 * view at once and runs Show from a frame task, so a subclass supplies only that step and leaves
 * the timing to the base class.
 */
using Kestrune.Data.Settings;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>The onboarding questions, each in its shown state.</summary>
public abstract class OnboardingPage : GalleryPage
{
    public override Node Build()
    {
        var view = new SelectInterestsViewPopup();
        RunningGame.Get<IFrames>().Run(async () =>
        {
            // Waits one frame so that Build has returned the view before its animation starts.
            await RunningGame.Get<IFrames>().Next();
            Show(view);
        });
        return view;
    }

    protected abstract void Show(SelectInterestsViewPopup view);

    protected static void ShowInterests(SelectInterestsViewPopup view)
    {
        // The interests are stored as a JSON array of strings; text that cannot be parsed throws
        // here, inside the frame task, and the counter and animation are then not reached.
        view.InitInterestsList(System.Text.Json.JsonSerializer.Deserialize<List<string>>(RunningGame.Get<TutorialParams>().InterestsListJson)!);
        view.UpdateCounter(0, 5);
        view.ShowSelectInterestAnimation();
    }
}

public sealed class InterestsPage : OnboardingPage
{
    public override string Name => nameof(SelectInterestsViewPopup);

    protected override void Show(SelectInterestsViewPopup view) => ShowInterests(view);
}

public sealed class MyGenderPage : OnboardingPage
{
    protected override void Show(SelectInterestsViewPopup view) => view.ShowSelectMyGenderAnimation();
}

public sealed class MatchGenderPage : OnboardingPage
{
    protected override void Show(SelectInterestsViewPopup view) => view.ShowSelectMatchGenderAnimation();
}

public sealed class SearchPage : OnboardingPage
{
    protected override void Show(SelectInterestsViewPopup view)
    {
        view.ShowSearchScreen();
        view.ShowFoundPeople(["chat_amelie", "chat_zoe", "chat_yuna", "chat_freya", "chat_priya", "chat_ines"]);
    }
}
