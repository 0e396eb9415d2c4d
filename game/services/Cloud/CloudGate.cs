namespace Kestrune.Manager;

/// <summary>Access control of the local cloud: an account may only use its own paths, and only while the device is online.</summary>
public sealed class CloudGate(LocalAccounts accounts, IDevice device)
{
    private const string Users = "users";

    /// <summary>Returns the path's segments below "users", starting with the account id; null if access is denied.</summary>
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
