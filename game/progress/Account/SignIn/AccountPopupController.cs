using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player sign in or make an account, and says what is wrong until it works.</summary>
public sealed class AccountPopupController(IFrames frames, SignalBus signalBus, PopupManager popupManager)
    : BasePopupController(signalBus, popupManager)
{
    private AccountViewPopup? _viewPopup;
    private ShowAccountPopupSignal? _signal;

    public override void Initialize() => SignalBus.Subscribe<ShowAccountPopupSignal>(ShowPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.LoginTapEvent += ViewPopupOnLoginTapEvent;
        _viewPopup.RegisterTapEvent += ViewPopupOnRegisterTapEvent;
        _viewPopup.CloseTapEvent += ViewPopupOnCloseTapEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.LoginTapEvent -= ViewPopupOnLoginTapEvent;
        _viewPopup.RegisterTapEvent -= ViewPopupOnRegisterTapEvent;
        _viewPopup.CloseTapEvent -= ViewPopupOnCloseTapEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
    }

    private async void ShowPopup(ShowAccountPopupSignal signal)
    {
        if (await GetView<AccountViewPopup>() is null)
            return;

        _signal = signal;
        ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnLoginTapEvent() => frames.Run(() => SignIn(_signal!.Login));

    private void ViewPopupOnRegisterTapEvent() => frames.Run(() => SignIn(_signal!.Register));

    private async Task SignIn(Func<string, string, Task<SignInProblem>> signIn)
    {
        var view = _viewPopup!;
        view.Busy = true;
        view.ShowProblem("");
        var problem = await signIn(view.AccountName, view.Password);
        if (view.Closing)
            return;

        view.Busy = false;
        if (problem == SignInProblem.None)
            view.Close();
        else
            view.ShowProblem(Localization.Get("loc_account_" + problem));
    }

    private void ViewPopupOnCloseTapEvent() => _viewPopup!.Close();

    private void ViewPopupOnRequestCloseEvent() => Unsubscribe();
}
