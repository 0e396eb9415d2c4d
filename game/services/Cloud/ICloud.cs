namespace Kestrune.Manager;

/// <summary>The hosted JSON database. A path names a node, as "users/" and an account's id; every call is made with that account's key.</summary>
public interface ICloudDatabase
{
    /// <summary>The node as JSON text.</summary>
    Task<CloudAnswer<string>> Read(AccountKey key, string path);

    /// <summary>Replaces the node whole. True when it is done.</summary>
    Task<bool> Write(AccountKey key, string path, string json);

    /// <summary>True when the node is gone, or was never there.</summary>
    Task<bool> Remove(AccountKey key, string path);
}

/// <summary>The hosted file store. Paths and keys are the database's.</summary>
public interface ICloudFiles
{
    /// <summary>A file that is larger than allowed is not fetched.</summary>
    Task<CloudAnswer<byte[]>> Get(AccountKey key, string path, int mostBytes);

    Task<bool> Put(AccountKey key, string path, byte[] bytes);

    /// <summary>True when the file is gone, or was never there.</summary>
    Task<bool> Delete(AccountKey key, string path);
}

/// <summary>The game itself is known to the cloud as an anonymous user, one for each installation.</summary>
public interface ICloudBackEnd
{
    Task<bool> SignInAnonymously();

    /// <summary>Forgets the anonymous user. True when there is none any more.</summary>
    Task<bool> DeleteUser();
}
