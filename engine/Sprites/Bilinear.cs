using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Kestrune.Engine;

/// <summary>For nodes that sample pictures themselves in software rendering.</summary>
internal static class Bilinear
{
    /// <summary>Bilinear interpolation of 2 x 2 pixels, all channels at once with SIMD.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Mix(ref uint upper, ref uint lower, ushort x, ushort y)
    {
        var above = Vector128.WidenLower(Vector128.CreateScalar(Unsafe.As<uint, ulong>(ref upper)).AsByte());
        var below = Vector128.WidenLower(Vector128.CreateScalar(Unsafe.As<uint, ulong>(ref lower)).AsByte());
        var pair = ((above * (ushort)(256 - y)) + (below * y)) >>> 8;
        var shares = pair * Vector128.Create((256ul - x) * 0x0001000100010001ul, x * 0x0001000100010001ul).AsUInt16();
        var mixed = (shares + Vector128.Shuffle(shares.AsUInt64(), Vector128.Create(1ul, 0ul)).AsUInt16()) >>> 8;
        return Vector128.Narrow(mixed, mixed).AsUInt32().ToScalar();
    }
}
