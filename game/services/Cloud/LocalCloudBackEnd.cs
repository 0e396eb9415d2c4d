namespace Kestrune.Manager;

/// <summary>Stores each anonymous user as an empty file in the cloud folder. This installation's user id is kept in the data folder.</summary>
public sealed class LocalCloudBackEnd(GameEnvironment environment, CloudSettings settings, IDevice device) : ICloudBackEnd
{
    public const string FileName = "installation";

    private readonly string _folder = Path.Combine(environment.CloudFolder, "installations");
    private readonly string _idPath = Path.Combine(environment.DataFolder, FileName);

    public async Task<bool> SignInAnonymously()
    {
        if (!await settings.BackEnd.Answers() || device.Reachability == NetworkReachability.NotReachable)
            return false;

        if (FindUser() is not null)
            return true;

        var id = Guid.NewGuid().ToString("N");
        return CloudStorage.Write(Path.Combine(_folder, id), []) && CloudStorage.Write(_idPath, System.Text.Encoding.ASCII.GetBytes(id));
    }

    public async Task<bool> DeleteUser()
    {
        if (!await settings.BackEnd.Answers() || device.Reachability == NetworkReachability.NotReachable)
            return false;

        return FindUser() is not { } id || (CloudStorage.Delete(Path.Combine(_folder, id)) && CloudStorage.Delete(_idPath));
    }

    private string? FindUser() =>
        File.Exists(_idPath) && File.ReadAllText(_idPath) is var id && SaveName.IsSafe(id) && File.Exists(Path.Combine(_folder, id)) ? id : null;
}
