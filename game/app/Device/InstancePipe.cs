using System.Security.Cryptography;
using System.Text;

namespace Kestrune;

/// <summary>Names the pipe through which a second start reaches the running game.</summary>
public static class InstancePipe
{
    private const string SocketFileName = "running.sock";

    /// <summary>The limit for a socket's path on macOS; Linux allows four more.</summary>
    private const int LongestSocketPathBytes = 103;

    /// <summary>
    /// On Unix a pipe is a socket file, and a bare name would put it into the shared temporary folder, where another user could
    /// create it first. So it lies in the data folder or, when that path is too long, in the user's home.
    /// </summary>
    public static string NameFor(string dataFolder)
    {
        var name = "kestrune-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(dataFolder)))[..16];
        if (OperatingSystem.IsWindows())
            return name;

        var path = Path.Combine(dataFolder, SocketFileName);
        return Encoding.UTF8.GetByteCount(path) <= LongestSocketPathBytes
            ? path
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), $".{name}.sock");
    }
}
