using System.Text;

namespace Kestrune.Manager;

/// <summary>Access to the signed-in account's cloud save. No call takes longer than a quarter of a minute.</summary>
public sealed class CloudSaves(
    IAccounts accounts,
    QuendraAuthenticationOrdwyn publisherAccount,
    ICloudDatabase database,
    ICloudFiles files,
    ICloudBackEnd backEnd,
    ProgressManager progressManager,
    IFrames frames)
{
    private const double LongestCallSeconds = 15;
    private const int LargestLeagueBytes = 3 * 1024 * 1024;

    /// <summary>The save as JSON text; the value is null if the account has none.</summary>
    public async Task<CloudAnswer<string>> Read(string userId)
    {
        if (accounts.Key is not { } key || !await backEnd.SignInAnonymously().Within(LongestCallSeconds, frames, false))
            return CloudAnswer<string>.Unknown;

        var answer = await database.Read(key, PathOf(userId)).Within(LongestCallSeconds, frames, CloudAnswer<string>.Unknown);
        return answer.Succeeded && (string.IsNullOrWhiteSpace(answer.Value) || answer.Value == "null") ? CloudAnswer<string>.Nothing : answer;
    }

    public async Task<bool> Write(string userId, string json) =>
        accounts.Key is { } key && await database.Write(key, PathOf(userId), json).Within(LongestCallSeconds, frames, false);

    /// <summary>The league's roster; the value is null if none was stored.</summary>
    public async Task<CloudAnswer<string>> LoadLeagueFromFirebaseStorage(string userId)
    {
        if (accounts.Key is not { } key)
            return CloudAnswer<string>.Unknown;

        var answer = await files.Get(key, LeaguePathOf(userId), LargestLeagueBytes)
            .Within(LongestCallSeconds, frames, CloudAnswer<byte[]>.Unknown);
        return new(answer.Succeeded, answer.Value is null ? null : Encoding.ASCII.GetString(answer.Value));
    }

    public async Task<bool> SaveLeagueBotsForFirebaseStorage(string userId) =>
        accounts.Key is { } key
        && await files.Put(key, LeaguePathOf(userId), Encoding.ASCII.GetBytes(progressManager.GetPlayerLeagueString()))
            .Within(LongestCallSeconds, frames, false);

    /// <summary>Deletes the save, the league, the anonymous user and the account. True when all of them are gone.</summary>
    public async Task<bool> Delete(string userId)
    {
        if (await publisherAccount.GetAccessToken().Within(LongestCallSeconds, frames, null) is not { } token || accounts.Key is not { } key)
            return false;

        // The account was deleted from another device, and its save with it.
        if (token.IsExpired)
            return await backEnd.DeleteUser().Within(LongestCallSeconds, frames, false);

        // The account comes last: the other calls need its key.
        return await database.Remove(key, PathOf(userId)).Within(LongestCallSeconds, frames, false)
            && await files.Delete(key, LeaguePathOf(userId)).Within(LongestCallSeconds, frames, false)
            && await backEnd.DeleteUser().Within(LongestCallSeconds, frames, false)
            && await accounts.DeleteAccount().Within(LongestCallSeconds, frames, false);
    }

    private static string PathOf(string userId) => "users/" + userId;

    private static string LeaguePathOf(string userId) => PathOf(userId) + "/league";
}
