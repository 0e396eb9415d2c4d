/*
 * Runs the real start script and the built game as child processes and checks what they print when
 * a start fails. Each test has a folder of its own, which Write fills and Run uses as the working
 * folder. For the script, the folder gets copies of the checkout's files, a bin folder that is the
 * whole PATH, and a small shell program in place of dotnet. A mishap is set up there, the script
 * runs once and must fail, then the mishap is removed and the script must succeed in the same
 * folder.
 */
using System.Diagnostics;

namespace Kestrune.Tests.App;

/// <summary>
/// What the console says when the game cannot start. ./play runs in a folder of its own, with a stand-in for .NET that "builds" a game of two files.
/// </summary>
public sealed class PlayScriptTests
{
    private const string Plays = "The game is open";

    /// <summary>
    /// Answers only "publish"; other commands succeed without doing anything. The half-written
    /// Kestrune.dll comes first, so both mishaps leave an unfinished build behind. For "breaks-off"
    /// it kills its parent process, the one that called it.
    /// </summary>
    private const string Dotnet = """
        #!/bin/sh
        [ "$1" = publish ] || exit 0
        mkdir -p out/game
        echo half > out/game/Kestrune.dll
        [ ! -e breaks-off ] || kill -9 $PPID
        [ ! -e disk-is-full ] || { echo "No space left on device"; exit 1; }
        printf '#!/bin/sh\necho "The game is open"\n' > out/game/Kestrune
        chmod +x out/game/Kestrune
        """;

    /// <summary>The programs that the script uses, without .NET.</summary>
    private static readonly string[] Programs = ["bash", "sh", "dirname", "uname", "find", "grep", "sed", "tail", "rm", "mkdir", "mv", "touch", "chmod", "id", "cat"];

    private readonly string _folder = TestContent.NewFolder();

    [Theory]
    [InlineData("no SDK", "needs the .NET 10 SDK")]
    [InlineData("no home", "home folder '/nonexistent' cannot be written")]
    [InlineData("disk-is-full", "could not be built")]
    [InlineData("breaks-off", "")]
    public void A_start_that_fails_says_why_and_the_next_one_succeeds(string mishap, string message)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The stand-ins are made for Linux.");
        Write("play", File.ReadAllText(Path.Combine(Checkout.Root, "play")));
        Write("tools/libraries.sh", File.ReadAllText(Path.Combine(Checkout.Root, "tools", "libraries.sh")));
        Write("engine/Source.cs", "");
        Write("game/Source.cs", "");
        Write("Directory.Build.props", "");
        Directory.CreateDirectory(PathOf("bin"));
        // Only these links are on the PATH, so an SDK installed on the machine cannot be found by
        // the script.
        foreach (var program in Programs)
            File.CreateSymbolicLink(PathOf($"bin/{program}"), $"/usr/bin/{program}");
        if (mishap != "no SDK")
            Write("bin/dotnet", Dotnet);
        // The mishap is also the name of a marker file. The dotnet program looks for "breaks-off"
        // and "disk-is-full"; the other two cases work through the missing program and the home
        // folder.
        Write(mishap, "");

        var output = Play(home: mishap == "no home" ? "/nonexistent" : _folder);
        Assert.Contains(message, output);
        Assert.DoesNotContain(Plays, output);

        // What the failed start left in the folder stays, so the second start has to cope with a
        // half-written build.
        File.Delete(PathOf(mishap));
        Write("bin/dotnet", Dotnet);
        Assert.Contains(Plays, Play(home: _folder));
    }

    [Fact]
    public void A_home_that_cannot_be_written_is_named()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows does not take the folder from the environment.");

        // Without a display, as the game would wait in a message box.
        var output = Run("dotnet", [typeof(KestruneGame).Assembly.Location], new()
        {
            ["HOME"] = "/dev/null", ["XDG_DATA_HOME"] = null, ["KESTRUNE_DATA"] = null, ["DISPLAY"] = null, ["WAYLAND_DISPLAY"] = null,
        });

        Assert.StartsWith("Kestrune cannot start: ", output);
        Assert.Contains("/dev/null", output);
        // Lines of a .NET stack trace begin like this, and the player should get a sentence
        // instead.
        Assert.DoesNotContain("   at ", output);
    }

    [Fact]
    public void A_missing_part_of_the_content_is_named()
    {
        Directory.CreateDirectory(PathOf("content/texts"));

        // The search begins two levels below the folder that holds "content", and the error must
        // name the missing subfolder there, not the start of the search.
        var error = Assert.Throws<DirectoryNotFoundException>(() => ContentFolder.Find(Path.Combine(_folder, "out", "game")));

        Assert.Contains(PathOf("content/balance"), error.Message);
    }

    private string PathOf(string file) => Path.Combine(_folder, file);

    /// <summary>
    /// Creates the parent folders too, and on Linux makes each file executable, which bin/dotnet
    /// needs in order to run.
    /// </summary>
    private void Write(string file, string content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(file))!);
        File.WriteAllText(PathOf(file), content);
        if (OperatingSystem.IsLinux())
            File.SetUnixFileMode(PathOf(file), UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    private string Play(string home) => Run("/bin/bash", ["play"], new() { ["PATH"] = PathOf("bin"), ["HOME"] = home, ["DISPLAY"] = ":0" });

    /// <summary>Returns everything that the program writes.</summary>
    private string Run(string program, string[] arguments, Dictionary<string, string?> environment)
    {
        var start = new ProcessStartInfo(program, arguments) { WorkingDirectory = _folder, RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (var (name, value) in environment)
            start.Environment[name] = value;

        using var process = Process.Start(start)!;
        // Both streams are read at the same time. If one were left until the other had ended, a
        // child that fills the unread pipe would block and neither side would go on.
        var errors = process.StandardError.ReadToEndAsync();
        return process.StandardOutput.ReadToEnd() + errors.GetAwaiter().GetResult();
    }
}
