namespace Kestrune.Manager;

/// <summary>Lets everybody into their own part of the cloud only, and nobody without a network.</summary>
public sealed class CloudGate(LocalAccounts accounts, IDevice device)
{
    private const string Users = "users";

    /// <summary>The parts of the path below "users", the account's id first; none when the caller may not go there.</summary>
    public string[]? Enter(AccountKey key, string path)
    {
        if (device.Reachability == NetworkReachability.NotReachable)
            return null;

        return path.Split('/') is [Users, .. var parts]
            && parts.Length > 0
            && parts[0] == key.AccountId
            && parts.All(SaveName.IsSafe)
            && accounts.IsValid(key) ? parts : null;
    }
}
