using System.Security.Cryptography;

namespace Kestrune.Manager;

/// <summary>
/// Where a save comes from: the states in which it was uploaded, the latest last. With that, two saves compare like two versions of a text. The one that
/// has been through the other's latest state goes on from it. A history is never changed, only replaced.
/// </summary>
/// <remarks>
/// A state's name begins with the digest of its <see cref="PlayedProgress"/>. The random rest tells apart uploads of equal progress, because a player
/// can return to an earlier state: by changing a name and changing it back, or by keeping an older save.
/// </remarks>
public sealed class SaveHistory
{
    /// <summary>Enough for weeks in which only one of the devices is used. After that, the other one asks which save to keep.</summary>
    private const int MostStates = 1000;

    private const int RandomLength = 4;

    public List<string> States = [];

    /// <summary>
    /// The digest of the progress in the last state, as this device has computed it. The state's name may have another one: with every version of the game,
    /// something else can count as played.
    /// </summary>
    public string? Played;

    /// <param name="played">The digest of this device's present progress.</param>
    /// <param name="cloud">The states of the cloud save, which is in the last of them.</param>
    public SaveRelation Compare(string played, List<string> cloud)
    {
        played = FindName(played);
        if (IsOf(cloud[^1], played))
            return SaveRelation.Same;

        // The cloud save may also be in this device's last state once more, after the player has chosen to keep it on another device.
        if (States.Exists(state => IsOf(state, cloud[^1])) || (States.Count > 0 && IsOf(cloud[^1], DigestOf(States[^1]))))
            return SaveRelation.DeviceIsNewer;

        // This device may have uploaded without learning that the save has arrived. So any state after the last common one can be its present one.
        var known = States.ToHashSet();
        return cloud.Skip(Math.Max(0, cloud.FindLastIndex(known.Contains))).Any(state => IsOf(state, played))
            ? SaveRelation.CloudIsNewer
            : SaveRelation.BothWerePlayed;
    }

    /// <summary>Adds the state of a save that is about to be uploaded, unless nothing was played since the last one.</summary>
    /// <param name="replaces">
    /// The player gives up the cloud save for this one, which may be older. It always gets a state of its own: the other devices would otherwise
    /// recognise the older one and overwrite it.
    /// </param>
    public SaveHistory Add(string played, bool replaces) => !replaces && States.Count > 0 && IsOf(States[^1], FindName(played))
        ? this
        : Create([.. States, played + RandomNumberGenerator.GetHexString(RandomLength, lowercase: true)], played);

    /// <summary>The progress turned out to be the same as that of the cloud save, or was replaced by it.</summary>
    public SaveHistory Join(string played, List<string> cloud) => Create([.. States.Except(cloud), .. cloud], played);

    private static SaveHistory Create(List<string> states, string played) => new() { States = [.. states.TakeLast(MostStates)], Played = played };

    private static bool IsOf(string state, string digest) => state.StartsWith(digest, StringComparison.Ordinal);

    private static string DigestOf(string state) => state[..PlayedProgress.Length];

    /// <summary>The digest by which the other devices know this progress.</summary>
    private string FindName(string played) => played == Played && States.Count > 0 ? DigestOf(States[^1]) : played;
}
