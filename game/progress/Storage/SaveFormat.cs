using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Manager;

/// <summary>
/// The format of a save: a digest against damage, and the object's fields by name.
/// Only the kinds listed here are ever read or written.
/// </summary>
public static class SaveFormat
{
    private static readonly JsonSerializerOptions Options = new(SavedTypes.Default.Options)
    {
        TypeInfoResolver = SavedTypes.Default.WithAddedModifier(LeaveOutComputed),
        Converters = { new SavedTimeConverter(), new SavedEnumConverter(), new SavedNumberConverter<float>(), new SavedNumberConverter<double>() },
    };

    /// <summary>Hashed into the digest, so that a save of the wrong kind counts as damaged.</summary>
    private static readonly Dictionary<Type, string> Kinds = new()
    {
        [typeof(PlayerProgressData)] = "player",
        [typeof(BookProgressData)] = "book",
        [typeof(List<PlayerLeague>)] = "league",
    };

    public static byte[] Write(object value) =>
        Seal(value.GetType(), JsonSerializer.SerializeToUtf8Bytes(value, Options.GetTypeInfo(value.GetType())));

    public static T Read<T>(ReadOnlySpan<byte> bytes) where T : class
    {
        if (!IsIntact(bytes, typeof(T)))
            throw new InvalidDataException("The save is damaged, or one of another kind.");

        var body = bytes[SHA256.HashSizeInBytes..];
        return (T?)JsonSerializer.Deserialize(body, Options.GetTypeInfo(typeof(T))) ?? throw new InvalidDataException("The save is empty.");
    }

    /// <summary>Whether the digest fits, for any kind of save.</summary>
    public static bool IsIntact(byte[] bytes) => Kinds.Keys.Any(type => IsIntact(bytes, type));

    public static bool IsIntact(ReadOnlySpan<byte> bytes, Type type) =>
        bytes.Length >= SHA256.HashSizeInBytes && bytes.StartsWith(Digest(type, bytes[SHA256.HashSizeInBytes..]));

    /// <summary>Which members of a type are saved.</summary>
    public static JsonTypeInfo ContractOf(Type type) => Options.GetTypeInfo(type);

    /// <summary>The same format with further changes to the contracts.</summary>
    public static JsonSerializerOptions OptionsWith(Action<JsonTypeInfo> change) =>
        new(Options) { TypeInfoResolver = Options.TypeInfoResolver!.WithAddedModifier(change) };

    /// <summary>Warms up the serializer: the first save of a run takes a hundred times as long as the others. Call it on a background thread.</summary>
    public static void WarmUp()
    {
        // One of each kind that a record can hold.
        var player = new PlayerProgressData
        {
            Tickets = [new()], PhotoGifts = [new()], TrophiesProgressList = [new()], PendingWheelRewards = [new()], LootBoxes = [new()],
            PaidLootBoxes = [new()], TripleDateSaves = [new() { DatesData = [new()] }],
        };
        Photo[] photos = [new(), new ChatPhoto(), new ExtraPhoto(), new ChatExtraPhoto(), new ChapterPhoto()];
        var book = new BookProgressData
        {
            UnlockedPhotos = photos.ToDictionary(static photo => photo.GetType().Name), GiftsPhotos = { [""] = new() { Message = new() } }, SelectedVariants = [new()],
        };
        Read<PlayerProgressData>(Write(player));
        Read<BookProgressData>(Write(book));
        new ChangeDetector().HasChanged(player);
        new ChangeDetector().HasChanged(book);
    }

    internal static byte[] Seal(Type type, ReadOnlySpan<byte> body) => [.. Digest(type, body), .. body];

    private static byte[] Digest(Type type, ReadOnlySpan<byte> body)
    {
        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        digest.AppendData(Encoding.ASCII.GetBytes(Kinds[type]));
        digest.AppendData(body);
        return digest.GetHashAndReset();
    }

    /// <summary>Read-only properties are computed, and so not saved.</summary>
    private static void LeaveOutComputed(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;

        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            if (type.Properties[i] is { Set: null, AssociatedParameter: null })
                type.Properties.RemoveAt(i);
        }
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PlayerProgressData))]
[JsonSerializable(typeof(BookProgressData))]
[JsonSerializable(typeof(List<PlayerLeague>))]
internal sealed partial class SavedTypes : JsonSerializerContext;
