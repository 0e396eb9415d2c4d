using System.Collections.Concurrent;
using Autofac;

namespace Kestrune.Tests.Progress;

/// <summary>The player's progress on a folder of its own, without a screen around it. Time stands still until a test moves it.</summary>
internal sealed class ProgressGame : IDisposable
{
    private static readonly DateTimeOffset Evening = new(2026, 5, 12, 19, 30, 0, TimeSpan.FromHours(2));

    private readonly IContainer _container;
    private readonly FrameLoop _frames;
    private readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    private readonly bool _ownsFolder;

    /// <param name="loadsAtOnce">False: books and pictures take their time, as on a player's machine.</param>
    public ProgressGame(
        GameEnvironment? environment = null, DateTimeOffset? now = null, Action<Bindings>? content = null, bool loadsAtOnce = true)
    {
        Log.Listen((_, text, _) => Complaints.Enqueue(text));
        Time = new(now ?? Evening);
        Environment = (environment ?? TestContent.Environment()) with { LoadsAtOnce = loadsAtOnce };
        _ownsFolder = environment is null;
        var clock = new Clock(Time);
        _frames = new(clock);
        var builder = new ContainerBuilder();
        var bindings = new Bindings(builder);
        bindings.Add(Environment);
        bindings.Add(clock);
        bindings.Add(_frames);
        bindings.Add(new Random(1));
        bindings.Add(Signals);
        bindings.Add<IDevice>(new Testing.VirtualDevice(online: true));
        ProjectSettingsInstaller.InstallBindings(bindings);
        ProjectInstaller.InstallBindings(bindings);
        Environment.Features.InstallProject(bindings);
        content?.Invoke(bindings);

        // Only what the progress stands on is ever made.
        _container = builder.Build();
        RunningGame.Enter(_container);
        SynchronizationContext.SetSynchronizationContext(_frames.Context);
        Progress.Initialize();
        Get<AutoSave>().Initialize();
        Get<GameDataManager>().Initialize();
        Get<FirebaseManager>().Initialize();
        for (var frame = 0; !Progress.IsProgressLoaded; frame++)
        {
            Assert.True(frame < 100 || !loadsAtOnce, "The progress does not load.");
            RunFrame();
            Thread.Yield();
        }
    }

    public GameEnvironment Environment { get; }

    /// <summary>What the game has logged.</summary>
    public ConcurrentQueue<string> Complaints { get; } = [];

    public TestTime Time { get; }

    /// <summary>What the player's watch shows.</summary>
    public DateTime Now => Get<IClock>().Local();

    public SignalBus Signals { get; } = new();

    public ProgressManager Progress => Get<ProgressManager>();

    public PlayerProgressData Player => Progress.PlayerProgressData;

    public T Get<T>() where T : notnull => _container.Resolve<T>();

    public void RunFrame()
    {
        _frames.RunPostedWork();
        _frames.RunWaits();
        _frames.RunFrameEnds();
    }

    /// <summary>Runs frames until it is done.</summary>
    public T Finish<T>(Task<T> work)
    {
        while (!work.IsCompleted)
        {
            RunFrame();
            Thread.Yield();
        }

        return work.GetAwaiter().GetResult();
    }

    /// <summary>By the key of the name, as "amelie".</summary>
    public ProfileData Character(string key) =>
        Get<GameDataManager>().GetProfileData("loc_profile_name_" + key) ?? throw new KeyNotFoundException(key);

    /// <summary>Opens a character's book for play.</summary>
    public BookProgressData Open(string key)
    {
        Assert.True(Finish(Progress.PrepareBookProgressForGame(Character(key))));
        return Progress.GetCurrentBookProgress()!;
    }

    public void Pause() => Get<ApplicationPauseManager>().Pause();

    /// <summary>What the next start would load.</summary>
    public T? ReadFromDisk<T>(string name) where T : class
    {
        StorageManager.Flush();
        return new SaveFiles(Environment, new FileWriter()).Load<T>(name);
    }

    public string PathOf(string name) => Path.Combine(Environment.DataFolder, name);

    public void Dispose()
    {
        Get<FileWriter>().Flush();
        _container.Dispose();
        SynchronizationContext.SetSynchronizationContext(_outerContext);
        if (_ownsFolder)
            Directory.GetParent(Environment.DataFolder)!.Delete(recursive: true);
    }
}

/// <summary>The player's watch: it shows what the test sets, in the zone it started with.</summary>
internal sealed class TestTime(DateTimeOffset now) : TimeProvider
{
    public DateTimeOffset Now { get; set; } = now;

    public override TimeZoneInfo LocalTimeZone { get; } =
        TimeZoneInfo.CreateCustomTimeZone($"Test {now.Offset}", now.Offset, displayName: null, standardDisplayName: null);

    public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
}
