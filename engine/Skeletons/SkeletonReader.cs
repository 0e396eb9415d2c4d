/*
 * Turns a figure's JSON into a SkeletonData in one pass, replacing names with list positions or
 * objects as it goes. The order matters: slots need the bone positions, skins need the pictures,
 * animations need the positions of bones and slots, and the start list and triggers need the
 * animations. A name that resolves to nothing throws, and the public Read turns that into an
 * InvalidDataException.
 */
using System.Text.Json;

namespace Kestrune.Engine;

/// <summary>Reads the JSON that <c>art/figures.mjs</c> exports.</summary>
public static class SkeletonReader
{
    /// <exception cref="InvalidDataException">The text is not a complete figure.</exception>
    public static SkeletonData Read(string json, SKImage sheet)
    {
        try
        {
            // Elements are views into this document and cannot be read once it is disposed, so the
            // private Read must copy everything into lists, arrays and dictionaries before it
            // returns.
            using var document = JsonDocument.Parse(json);
            return Read(document.RootElement, sheet);
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or ArgumentException or IndexOutOfRangeException)
        {
            throw new InvalidDataException($"This is not a skeleton: {error.Message}", error);
        }
    }

    private static SkeletonData Read(JsonElement root, SKImage sheet)
    {
        var boneIndex = new Dictionary<string, int>();
        var bones = new List<Bone>();
        foreach (var bone in root.GetProperty("bones").EnumerateArray())
        {
            var parent = bone.GetProperty("parent").GetString();
            // Looking up the parent among the bones read so far rejects a child listed before its
            // parent, an order that SkeletonPose.Advance depends on. A root has a null parent and
            // gets -1.
            bones.Add(new(Text(bone, "name"), parent is null ? -1 : boneIndex[parent], Point(bone.GetProperty("pivot"))));
            // Add throws on a repeated name, where the indexer would silently redirect later
            // lookups.
            boneIndex.Add(bones[^1].Name, bones.Count - 1);
        }

        var slots = List(root.GetProperty("slots"), slot => new SkeletonSlot(Text(slot, "name"), boneIndex[Text(slot, "bone")], Text(slot, "attachment")));
        var slotIndex = slots.Index().ToDictionary(static slot => slot.Item.Name, static slot => slot.Index);
        var pictures = List(root.GetProperty("pictures"), static picture => new PictureAttachment(Rect(picture.GetProperty("area")), Rect(picture.GetProperty("place"))));
        var skins = Members(root, "skins").ToDictionary(static skin => skin.Name, skin => Skin(skin.Value, pictures));
        var animations = Members(root, "animations").ToDictionary(static animation => animation.Name, animation => Animation(animation, boneIndex, slotIndex));
        var firstSkin = Text(root, "skin");

        return new()
        {
            Sheet = new(sheet),
            Frame = Rect(root.GetProperty("frame")),
            Bones = bones,
            Slots = slots,
            Skins = skins,
            FirstSkin = skins.ContainsKey(firstSkin) ? firstSkin : throw new KeyNotFoundException($"There is no skin \"{firstSkin}\"."),
            StartAnimations = Named(root.GetProperty("start")),
            Triggers = Members(root, "triggers").ToDictionary(static trigger => trigger.Name, trigger => Named(trigger.Value)),
        };

        // The start list and the triggers share the same animation objects; an unknown name
        // throws.
        SkeletonAnimation[] Named(JsonElement names) => List(names, name => animations[name.GetString()!]);
    }

    private static Dictionary<(string Slot, string Name), Attachment> Skin(JsonElement skin, PictureAttachment[] pictures)
    {
        var attachments = new Dictionary<(string, string), Attachment>();
        foreach (var slot in skin.EnumerateObject())
        {
            foreach (var attachment in slot.Value.EnumerateObject())
            {
                // An attachment with a point is read as one even if it also has a picture.
                // Otherwise its number is a position in the pictures list, so several skins can
                // share one PictureAttachment.
                attachments[(slot.Name, attachment.Name)] = attachment.Value.TryGetProperty("point", out var point)
                    ? new PointAttachment(Point(point))
                    : pictures[attachment.Value.GetProperty("picture").GetInt32()];
            }
        }

        return attachments;
    }

    private static SkeletonAnimation Animation(JsonProperty named, Dictionary<string, int> bones, Dictionary<string, int> slots)
    {
        var animation = named.Value;
        // Channel names match BoneChannel in any case, and an unknown one throws. A key is a pair,
        // so [0.5, 30] becomes (0.5, 30).
        var boneKeys = Members(animation, "bones").SelectMany(bone => bone.Value.EnumerateObject().Select(channel => new BoneKeys(
            bones[bone.Name], Enum.Parse<BoneChannel>(channel.Name, ignoreCase: true), List(channel.Value, static key => (key[0].GetSingle(), key[1].GetSingle())))));
        // A JSON null as the second value passes through as null, since the exclamation mark
        // checks nothing at run time.
        var slotKeys = Members(animation, "slots").Select(slot => new SlotKeys(
            slots[slot.Name], List(slot.Value, static key => (key[0].GetSingle(), key[1].GetString()!))));
        var loops = animation.TryGetProperty("loop", out var loop) && loop.GetBoolean();
        return new(named.Name, animation.GetProperty("track").GetInt32(), animation.GetProperty("seconds").GetSingle(), loops, [.. boneKeys], [.. slotKeys]);
    }

    /// <summary>
    /// A missing property counts as empty, which makes skins, animations, triggers and an
    /// animation's bones and slots optional; one that is present but no object throws.
    /// </summary>
    private static JsonProperty[] Members(JsonElement owner, string name) => owner.TryGetProperty(name, out var members) ? [.. members.EnumerateObject()] : [];

    private static T[] List<T>(JsonElement array, Func<JsonElement, T> read) => [.. array.EnumerateArray().Select(read)];

    private static string Text(JsonElement owner, string name) => owner.GetProperty(name).GetString()!;

    private static Vector2 Point(JsonElement pair) => new(pair[0].GetSingle(), pair[1].GetSingle());

    /// <summary>
    /// The last two numbers are width and height, so [10, 20, 30, 40] ends at 40, 60.
    /// </summary>
    private static SKRect Rect(JsonElement box) => SKRect.Create(box[0].GetSingle(), box[1].GetSingle(), box[2].GetSingle(), box[3].GetSingle());
}
