namespace Kestrune.Engine;

/// <summary>What a bone's keys change: degrees clockwise, an offset, or the share by which the bone grows in height.</summary>
public enum BoneChannel
{
    Rotate,
    X,
    Y,
    Stretch,
}

/// <summary>One number of one bone over time. It eases in and out between keys and holds before the first and after the last.</summary>
public sealed record BoneKeys(int Bone, BoneChannel Channel, (float Second, float Value)[] Keys)
{
    public float At(float second)
    {
        var next = 0;
        while (next < Keys.Length && Keys[next].Second <= second)
            next++;

        if (next == 0 || next == Keys.Length)
            return Keys[Math.Max(0, next - 1)].Value;

        var (from, to) = (Keys[next - 1], Keys[next]);
        return float.Lerp(from.Value, to.Value, Easing.InOutSine.At((second - from.Second) / (to.Second - from.Second)));
    }
}

/// <summary>The attachments of one slot over time.</summary>
public sealed record SlotKeys(int Slot, (float Second, string Attachment)[] Keys)
{
    /// <summary>Null before the first key.</summary>
    public string? At(float second)
    {
        for (var i = Keys.Length - 1; i >= 0; i--)
        {
            if (Keys[i].Second <= second)
                return Keys[i].Attachment;
        }

        return null;
    }
}

/// <summary>A keyed animation. It replaces the one on its track; the bone movements of all tracks add up, and for a slot the highest track wins.</summary>
public sealed record SkeletonAnimation(string Name, int Track, float Seconds, bool Loops, BoneKeys[] Bones, SlotKeys[] Slots);
