namespace Kestrune.Manager;

/// <summary>The hosted JSON database. A node's path is "users/" followed by an account id; every call needs that account's key.</summary>
public interface ICloudDatabase
{
    /// <summary>Returns the node as JSON text.</summary>
    Task<CloudAnswer<string>> Read(AccountKey key, string path);

    /// <summary>Replaces the whole node. True on success.</summary>
    Task<bool> Write(AccountKey key, string path, string json);

    /// <summary>True if the node was removed or did not exist.</summary>
    Task<bool> Remove(AccountKey key, string path);
}

/// <summary>The hosted file store. It uses the same paths and keys as <see cref="ICloudDatabase"/>.</summary>
public interface ICloudFiles
{
    /// <summary>A file larger than <paramref name="mostBytes"/> is not downloaded.</summary>
    Task<CloudAnswer<byte[]>> Get(AccountKey key, string path, int mostBytes);

    Task<bool> Put(AccountKey key, string path, byte[] bytes);

    /// <summary>True if the file was deleted or did not exist.</summary>
    Task<bool> Delete(AccountKey key, string path);
}

/// <summary>The cloud's anonymous authentication: one anonymous user for each installation.</summary>
public interface ICloudBackEnd
{
    Task<bool> SignInAnonymously();

    /// <summary>Deletes the anonymous user. True if it was deleted or did not exist.</summary>
    Task<bool> DeleteUser();
}
