using System.Collections.Concurrent;
using Autofac;

namespace Kestrune.Tests.Progress;

/// <summary>The progress services alone, with their own data folder and no screen. The clock only moves when a test sets it.</summary>
internal sealed class ProgressGame : IDisposable
{
    private static readonly DateTimeOffset Evening = new(2026, 5, 12, 19, 30, 0, TimeSpan.FromHours(2));

    private readonly IContainer _container;
    private readonly FrameLoop _frames;
    private readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    private readonly bool _ownsFolder;

    /// <param name="loadsAtOnce">False loads books and pictures asynchronously, as in the real game.</param>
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
        bindings.Add(new SaveFolder(Environment.DataFolder));
        bindings.Add(clock);
        bindings.Add(_frames);
        bindings.Add(new Random(1));
        bindings.Add(Signals);
        bindings.Add<IDevice>(new Testing.VirtualDevice(online: true));
        ProjectSettingsInstaller.InstallBindings(bindings);
        ProjectInstaller.InstallBindings(bindings);
        Environment.Features.InstallProject(bindings);
        content?.Invoke(bindings);

        // Services are resolved lazily, so only the dependencies of the progress are created.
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

    /// <summary>The game's log messages.</summary>
    public ConcurrentQueue<string> Complaints { get; } = [];

    public TestTime Time { get; }

    /// <summary>The player's local time.</summary>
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

    /// <summary>Runs frames until the task completes.</summary>
    public T Finish<T>(Task<T> work)
    {
        while (!work.IsCompleted)
        {
            RunFrame();
            Thread.Yield();
        }

        return work.GetAwaiter().GetResult();
    }

    /// <summary>The character with this key, such as "amelie".</summary>
    public ProfileData Character(string key) =>
        Get<GameDataManager>().GetProfileData("loc_profile_name_" + key) ?? throw new KeyNotFoundException(key);

    /// <summary>Opens a character's book for play.</summary>
    public BookProgressData Open(string key)
    {
        Assert.True(Finish(Progress.PrepareBookProgressForGame(Character(key))));
        return Progress.GetCurrentBookProgress()!;
    }

    public void Pause() => Get<ApplicationPauseManager>().Pause();

    /// <summary>Reads a save from disk, as the next start would.</summary>
    public T? ReadFromDisk<T>(string name) where T : class
    {
        StorageManager.Flush();
        return new SaveFiles(Environment, new SaveFolder(Environment.DataFolder), new FileWriter()).Load<T>(name);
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

/// <summary>A settable clock with a fixed time zone.</summary>
internal sealed class TestTime(DateTimeOffset now) : TimeProvider
{
    public DateTimeOffset Now { get; set; } = now;

    public override TimeZoneInfo LocalTimeZone { get; } =
        TimeZoneInfo.CreateCustomTimeZone($"Test {now.Offset}", now.Offset, displayName: null, standardDisplayName: null);

    public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
}
