using System.Text.Json;

namespace Kestrune.Tests.Services;

public sealed class ReminderTests
{
    private static readonly TimeSpan Madrid = TimeSpan.FromHours(2);

    [Theory]
    [InlineData(12, "12 12:40")]
    [InlineData(18, "12 18:40")]
    [InlineData(19, "13 10:00")]
    [InlineData(3, "12 10:00")]
    public void Who_leaves_is_reminded_by_day_and_not_once_they_are_back(int hour, string expected)
    {
        using var game = Start(hour);
        game.Get<NotificationManager>().Initialize(allow: true);
        game.Pause();
        Assert.Equal(expected, Assert.Single(Pending(game)).FireTime.ToString("dd HH:mm"));

        game.Resume();
        Assert.Empty(Pending(game));

        PreferencesManager.AppSettingsNotifications = false;
        game.Pause();
        Assert.Empty(Pending(game));
    }

    [Fact]
    public void Nobody_is_reminded_who_was_not_asked_or_said_no()
    {
        using var game = Start(12);
        game.Get<NotificationManager>().Initialize(allow: false);
        game.Pause();
        game.Resume();
        Assert.False(File.Exists(FileOf(game)));

        game.Get<ServiceSettings>().RefusedPermissions.Add(Permission.Notifications);
        game.Get<NotificationManager>().Initialize(allow: true);
        game.Pause();
        Assert.Empty(Pending(game));
    }

    private static GameDriver Start(int hour)
    {
        var game = GameDriver.Start(new() { Now = new(2026, 5, 12, hour, 0, 0, Madrid) });
        PreferencesAnalytics.SessionNumber = 1;
        return game;
    }

    private static QuendraNotification[] Pending(GameDriver game)
    {
        game.Get<FileWriter>().Flush();
        return JsonSerializer.Deserialize<QuendraNotification[]>(File.ReadAllBytes(FileOf(game)))!;
    }

    private static string FileOf(GameDriver game) => Path.Combine(game.Get<GameEnvironment>().DataFolder, QuendraNotificationCenter.FileName);
}
