namespace Kestrune.Data.Enums;

public enum ReviewErrorCode
{
    NoError = 0,

    /// <summary>The store cannot be reached, or does not want to ask now.</summary>
    StoreNotAvailable = 1,
}
