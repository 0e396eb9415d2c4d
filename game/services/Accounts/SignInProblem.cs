namespace Kestrune.Data.Enums;

public enum SignInProblem
{
    None,

    /// <summary>No such account, or another password: nobody is told which.</summary>
    WrongNameOrPassword,
    NameTaken,
    NameNotAllowed,
    PasswordTooShort,

    /// <summary>The service has failed.</summary>
    NoAnswer,
}
