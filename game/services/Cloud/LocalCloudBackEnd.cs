namespace Kestrune.Manager;

/// <summary>Stores each anonymous user as an empty file in the cloud folder. This installation's user id is kept in the data folder.</summary>
public sealed class LocalCloudBackEnd(GameEnvironment environment, CloudSettings settings, CloudWorker worker, IDevice device) : ICloudBackEnd
{
    public const string FileName = "installation";

    private readonly string _folder = Path.Combine(environment.CloudFolder, "installations");
    private readonly string _idPath = Path.Combine(environment.DataFolder, FileName);

    public async Task<bool> SignInAnonymously() => await settings.BackEnd.Answers() && await worker.Run(FindOrAddUser);

    public async Task<bool> DeleteUser() => await settings.BackEnd.Answers() && await worker.Run(RemoveUser);

    private bool FindOrAddUser()
    {
        if (device.Reachability == NetworkReachability.NotReachable || !TryFindUser(out var user))
            return false;

        if (user is not null)
            return true;

        var id = Guid.NewGuid().ToString("N");
        return CloudStorage.Write(Path.Combine(_folder, id), []) && CloudStorage.Write(_idPath, System.Text.Encoding.ASCII.GetBytes(id));
    }

    private bool RemoveUser()
    {
        if (device.Reachability == NetworkReachability.NotReachable || !TryFindUser(out var user))
            return false;

        return user is null || (CloudStorage.Delete(Path.Combine(_folder, user)) && CloudStorage.Delete(_idPath));
    }

    /// <summary>False if the file with the id cannot be read now. The id is null if there is no user.</summary>
    private bool TryFindUser(out string? id)
    {
        id = null;
        try
        {
            if (File.Exists(_idPath) && File.ReadAllText(_idPath) is var stored && SaveName.IsSafe(stored) && File.Exists(Path.Combine(_folder, stored)))
                id = stored;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The cloud does not know this installation", error);
            return false;
        }
    }
}
