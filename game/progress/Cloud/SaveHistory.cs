using System.Security.Cryptography;

namespace Kestrune.Manager;

/// <summary>
/// Compares two saves like two versions of a text. Each carries the list of the states in which it was uploaded, the latest last. The save that has been
/// through the other's latest state goes on from it.
/// </summary>
/// <remarks>
/// A state's name begins with the digest of its <see cref="PlayedProgress"/>. The random rest tells apart uploads of equal progress, because a player
/// can return to an earlier state: by changing a name and changing it back, or by keeping an older save.
/// </remarks>
public static class SaveHistory
{
    /// <summary>Enough for weeks in which only one of the devices is used. After that, the other one asks which save to keep.</summary>
    private const int MostStates = 1000;

    private const int RandomLength = 4;

    /// <param name="played">The digest of this device's present progress.</param>
    /// <param name="device">The states of its save.</param>
    /// <param name="cloud">The states of the cloud save, which is in the last of them.</param>
    public static SaveRelation Compare(string played, List<string> device, List<string> cloud)
    {
        if (IsOf(cloud[^1], played))
            return SaveRelation.Same;
        if (device.Exists(state => IsOf(state, cloud[^1])))
            return SaveRelation.DeviceIsNewer;

        // On another device, the player has chosen to keep the very progress from which this one goes on.
        if (device.Count > 0 && IsOf(cloud[^1], device[^1][..PlayedProgress.Length]))
            return SaveRelation.DeviceIsNewer;

        // This device may have uploaded without learning that the save has arrived. So any state after the last common one can be its present one.
        var known = device.ToHashSet();
        return cloud.Skip(Math.Max(0, cloud.FindLastIndex(known.Contains))).Any(state => IsOf(state, played))
            ? SaveRelation.CloudIsNewer
            : SaveRelation.BothWerePlayed;
    }

    /// <summary>Adds the state of a save that is about to be uploaded, unless it is in the last one.</summary>
    /// <param name="replaces">
    /// The player gives up the cloud save for this one, which may be older. It always gets a state of its own: the other devices would otherwise
    /// recognise the older one and overwrite it.
    /// </param>
    public static List<string> Add(List<string> states, string played, bool replaces) =>
        !replaces && states.Count > 0 && IsOf(states[^1], played)
            ? states
            : Shorten([.. states, played + RandomNumberGenerator.GetHexString(RandomLength, lowercase: true)]);

    /// <summary>The states of two saves with the same progress, which may have come to it in different ways.</summary>
    public static List<string> Join(List<string> device, List<string> cloud) => Shorten([.. device.Except(cloud), .. cloud]);

    private static bool IsOf(string state, string digest) => state.StartsWith(digest, StringComparison.Ordinal);

    private static List<string> Shorten(List<string> states) => [.. states.TakeLast(MostStates)];
}
