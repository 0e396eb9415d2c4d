/*
 * Builds a card of three menu rows and passes their clicks on as events. Show switches between the
 * sign-in and sign-out rows, while the delete row stays as it was built.
 */
namespace Kestrune.Views;

/// <summary>The lines of a menu that lead into the account, out of it, and to the end of everything.</summary>
public sealed class AccountMenuView : Container
{
    private readonly MenuRow _signIn;
    private readonly MenuRow _signOut;
    private readonly MenuRow _delete;

    public event Action? SignInTapEvent;

    public event Action? SignOutTapEvent;

    public event Action? DeleteTapEvent;

    public AccountMenuView()
    {
        Width = Length.Fill;
        Children =
        [
            new MenuCard
            {
                // Until Show is called, the rows stand as for a player who is not signed in.
                Rows =
                [
                    _signIn = new MenuRow(Icons.Saved) { Text = Localization.Get("loc_account_menu_sign_in") },
                    _signOut = new MenuRow(Icons.SignOut) { Text = Localization.Get("loc_log_out_confirm"), Active = false },
                    _delete = new MenuRow(Icons.Delete) { Text = Localization.Get("loc_remove_data_confirm") },
                ],
            },
        ];

        // The row fields are assigned while Children is built, so these subscriptions must come
        // after it.
        _signIn.ClickEvent += () => SignInTapEvent?.Invoke();
        _signOut.ClickEvent += () => SignOutTapEvent?.Invoke();
        _delete.ClickEvent += () => DeleteTapEvent?.Invoke();
    }

    /// <param name="name">As the player typed it.</param>
    public void Show(bool isSignedIn, string name)
    {
        _signIn.Active = !isSignedIn;
        _signOut.Active = isSignedIn;
        // Escaped, so that markup characters in a typed name are not read as formatting.
        _signOut.Value = RichText.Escape(name);
    }
}
