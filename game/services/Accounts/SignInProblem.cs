namespace Kestrune.Data.Enums;

public enum SignInProblem
{
    None,

    /// <summary>The two cases are deliberately not told apart.</summary>
    WrongNameOrPassword,
    NameTaken,
    NameNotAllowed,
    PasswordTooShort,

    /// <summary>The service has failed.</summary>
    NoAnswer,
}
