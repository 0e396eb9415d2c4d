using System.Runtime.InteropServices;

namespace Kestrune.Engine;

/// <summary>Makes glibc's allocator give freed pixels back to the system. The allocators of other systems do that by themselves.</summary>
public static partial class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MmapThreshold = -3;

    /// <summary>Above the layers that a frame allocates for one band, so that those are reused without page faults.</summary>
    private const int LargeBlockBytes = 1024 * 1024;

    private static readonly bool IsGlibc = OperatingSystem.IsLinux() && !RuntimeInformation.RuntimeIdentifier.Contains("musl");

    /// <summary>By default the thresholds rise with the largest picture ever freed, and each thread then keeps up to 64 MB for itself.</summary>
    public static void KeepOnlySmallBlocks()
    {
        if (!IsGlibc)
            return;

        SetOption(MmapThreshold, LargeBlockBytes);
        SetOption(TrimThreshold, 2 * LargeBlockBytes);
    }

    /// <summary>Releases the free pages between blocks that are still in use.</summary>
    public static void Trim()
    {
        if (IsGlibc)
            Trim(keptBytes: 0);
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint keptBytes);
}
