namespace Kestrune.Data.Enums;

[Flags]
public enum QuendraNotificationsType
{
    /// <summary>Scheduled by the game.</summary>
    Local = 1,

    /// <summary>Pushed by a server. The stand-in has none.</summary>
    Remote = 2,
    All = Local | Remote,
}
