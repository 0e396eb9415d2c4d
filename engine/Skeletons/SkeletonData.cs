namespace Kestrune.Engine;

/// <summary>A joint of a figure. All positions of a figure share one space: that of its rest pose, with y down.</summary>
/// <param name="Parent">The index of an earlier bone, or -1 for the root.</param>
public sealed record Bone(string Name, int Parent, Vector2 Pivot);

/// <summary>A place in the drawing order that follows a bone and shows one attachment at a time.</summary>
/// <param name="Attachment">The attachment shown while no animation names another.</param>
public sealed record SkeletonSlot(string Name, int Bone, string Attachment);

/// <summary>What a slot can hold.</summary>
public abstract record Attachment;

/// <param name="Area">On the sheet, in pixels.</param>
/// <param name="Place">In the rest pose.</param>
public sealed record PictureAttachment(SKRect Area, SKRect Place) : Attachment;

/// <summary>An invisible point for effects to follow.</summary>
public sealed record PointAttachment(Vector2 Position) : Attachment;

/// <summary>The description of a figure, shared by every <see cref="Skeleton"/> that shows it.</summary>
public sealed class SkeletonData
{
    /// <summary>The skin that supplies the attachments which the chosen skin lacks.</summary>
    public const string DefaultSkin = "default";

    public required SkeletonSheet Sheet { get; init; }

    /// <summary>The box around the rest pose, with the feet in the middle of its lower edge.</summary>
    public required SKRect Frame { get; init; }

    public required IReadOnlyList<Bone> Bones { get; init; }

    /// <summary>From back to front.</summary>
    public required IReadOnlyList<SkeletonSlot> Slots { get; init; }

    public required IReadOnlyDictionary<string, Dictionary<(string Slot, string Name), Attachment>> Skins { get; init; }

    public required string FirstSkin { get; init; }

    /// <summary>The animations that run from the start.</summary>
    public required IReadOnlyList<SkeletonAnimation> StartAnimations { get; init; }

    /// <summary>The animations that each trigger starts.</summary>
    public required IReadOnlyDictionary<string, SkeletonAnimation[]> Triggers { get; init; }

    public Vector2 Size => new(Frame.Width, Frame.Height);

    public bool HasSkin(string name) => Skins.ContainsKey(name);

    public Attachment? FindAttachment(string skin, string slot, string name) =>
        Skins[skin].GetValueOrDefault((slot, name)) ?? Skins.GetValueOrDefault(DefaultSkin)?.GetValueOrDefault((slot, name));
}
