/*
 * Passes the name and password from the form to the signal's Login or Register callback. Both
 * buttons lead to SignIn, which blocks them while it awaits the result, then closes the popup or
 * shows the problem and moves the focus.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player sign in or register. The popup stays open and shows the error until that succeeds.</summary>
public sealed class AccountPopupController(IFrames frames, SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowAccountPopupSignal, AccountViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(AccountViewPopup view, ShowAccountPopupSignal signal)
    {
        view.LoginTapEvent += () => frames.Run(() => SignIn(view, signal.Login));
        view.RegisterTapEvent += () => frames.Run(() => SignIn(view, signal.Register));
        view.CloseTapEvent += view.Close;
    }

    private static async Task SignIn(AccountViewPopup view, Func<string, string, Task<SignInProblem>> signIn)
    {
        view.Busy = true;
        view.ShowProblem("");
        var problem = await signIn(view.AccountName, view.Password);
        // The popup may have begun to close during the await; its view is then left alone.
        if (view.Closing)
            return;

        view.Busy = false;
        if (problem == SignInProblem.None)
        {
            view.Close();
            return;
        }

        // The enum's name completes the text key: NameTaken gives "loc_account_NameTaken".
        view.ShowProblem(Localization.Get("loc_account_" + problem));
        if (problem is SignInProblem.NameTaken or SignInProblem.NameNotAllowed || view.AccountName.Length == 0)
            view.FocusName();
        else
            view.FocusPassword();
    }
}
