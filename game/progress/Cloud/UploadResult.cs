namespace Kestrune.Data.Enums;

public enum UploadResult
{
    Sent,

    /// <summary>The cloud holds a save from another device, which only the player may overwrite.</summary>
    Refused,

    /// <summary>Not signed in, offline, or the cloud did not answer.</summary>
    Failed,
}
