/*
 * Keeps each account's data as one JSON file in the cloud folder and answers reads, writes and
 * removals on it. Each call first awaits the configured mode, then runs on the shared worker,
 * where the gate checks key and path before a file is touched. Reads may address a node inside the
 * file, while writes and removals take the whole account node only.
 */
using System.Text;
using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>The local stand-in for the JSON database: one file for each account.</summary>
public sealed class LocalCloudDatabase(GameEnvironment environment, CloudSettings settings, CloudGate gate, CloudWorker worker) : ICloudDatabase
{
    private readonly string _folder = Path.Combine(environment.CloudFolder, "database");

    public async Task<CloudAnswer<string>> Read(AccountKey key, string path) =>
        await settings.Database.Answers() ? await worker.Run(() => ReadNode(key, path)) : CloudAnswer<string>.Unknown;

    /// <summary>
    /// The pattern accepts exactly one segment: "users/abc" replaces abc.json, while
    /// "users/abc/name" returns false and writes nothing. A null from the gate does not match
    /// either.
    /// </summary>
    public async Task<bool> Write(AccountKey key, string path, string json) =>
        await settings.Database.Answers()
        && await worker.Run(() => gate.Enter(key, path) is [var account] && CloudStorage.Write(FileOf(account), Encoding.UTF8.GetBytes(json)));

    public async Task<bool> Remove(AccountKey key, string path) =>
        await settings.Database.Answers()
        && await worker.Run(() => gate.Enter(key, path) is [var account] && CloudStorage.Delete(FileOf(account)));

    private CloudAnswer<string> ReadNode(AccountKey key, string path)
    {
        // A refusal is Unknown rather than Nothing, so that the caller does not take it for an
        // empty account.
        if (gate.Enter(key, path) is not [var account, .. var inner])
            return CloudAnswer<string>.Unknown;

        try
        {
            return File.Exists(FileOf(account))
                ? new(true, FindNode(File.ReadAllText(FileOf(account)), inner))
                : CloudAnswer<string>.Nothing;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error("The cloud's database cannot be read", error);
            return CloudAnswer<string>.Unknown;
        }
    }

    private string FileOf(string account) => Path.Combine(_folder, account + ".json");

    /// <summary>
    /// With {"a":{"b":5}}, the path [a, b] gives the text 5, and [a, c] gives null.
    /// </summary>
    private static string? FindNode(string json, string[] path)
    {
        // The whole file is returned without parsing, so malformed JSON is noticed only when an
        // inner node is asked for.
        if (path.Length == 0)
            return json;

        using var document = JsonDocument.Parse(json);
        var node = document.RootElement;
        foreach (var name in path)
        {
            // The kind is checked first because TryGetProperty throws InvalidOperationException on
            // a non-object, which ReadNode does not catch.
            if (node.ValueKind != JsonValueKind.Object || !node.TryGetProperty(name, out node))
                return null;
        }

        // GetRawText makes a string of its own, which stays valid after the document is disposed.
        return node.ValueKind == JsonValueKind.Null ? null : node.GetRawText();
    }
}
