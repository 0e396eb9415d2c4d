/*
 * Maps icon names to vector outlines. Load, called by GameLook.Load, reads a JSON file of names
 * and SVG path data and stores an unparsed entry for each. Find parses an entry when it is first
 * requested and hands out the same path from then on. Icon and GameIcon get their shapes this way,
 * so loading must come before the first icon is given a name.
 */
using System.Collections.Concurrent;
using System.Text.Json;

namespace Kestrune;

/// <summary>The names of the single-colour interface icons. Their paths are loaded once per process.</summary>
public static class Icons
{
    /// <summary>
    /// These values are keys in the JSON file, including the "-bold" ending where there is one. A
    /// key that does not match compiles, but gives a warning and no picture at run time.
    /// </summary>
    public const string Back = "arrow-left-bold";
    public const string Close = "x-bold";
    public const string Plus = "plus-bold";
    public const string Minus = "minus-bold";
    public const string Check = "check-bold";
    public const string Forward = "caret-right-bold";
    public const string CaretLeft = "caret-left-bold";
    public const string Settings = "gear-six";
    public const string Shop = "storefront";
    public const string Gallery = "images";
    public const string Lock = "lock-key";
    public const string Unlocked = "lock-key-open";
    public const string Play = "play";
    public const string Pause = "pause";
    public const string Camera = "camera";
    public const string Home = "house";
    public const string Sun = "sun";
    public const string Heart = "heart";
    public const string Chat = "chat-circle-dots";
    public const string Profile = "user-circle";
    public const string Trophy = "trophy";
    public const string Bell = "bell";
    public const string Sound = "speaker-high";
    public const string Music = "music-notes";
    public const string Vibration = "vibrate";
    public const string Send = "paper-plane-tilt";
    public const string Info = "info";
    public const string Clock = "clock";
    public const string Star = "star";
    public const string Language = "translate";
    public const string SignOut = "sign-out-bold";
    public const string Delete = "trash";
    public const string Eye = "eye";
    public const string Download = "download-simple-bold";
    public const string Search = "magnifying-glass-bold";
    public const string Edit = "pencil-simple";
    public const string People = "users-three";
    public const string Saved = "cloud-check";
    public const string NoSignal = "wifi-slash";
    public const string Question = "question";
    public const string Female = "gender-female";
    public const string Male = "gender-male";
    public const string Warning = "warning-circle";
    public const string Film = "film-slate";
    public const string Swap = "arrows-clockwise-bold";
    public const string Tap = "hand-tap";
    public const string Point = "hand-pointing";

    /// <summary>
    /// Find may run on one thread while Load adds entries on another. Lazy makes sure that each
    /// stored outline is parsed only once, even if two threads ask for it together.
    /// </summary>
    private static readonly ConcurrentDictionary<string, Lazy<SKPath?>> Paths = new();

    /// <summary>
    /// The path is shared by everyone who asks for the name, so callers must neither change nor
    /// dispose it. Null means that the name is unknown, which is logged on each call, or that its
    /// outline could not be parsed, which is not logged.
    /// </summary>
    public static SKPath? Find(string name)
    {
        if (Paths.TryGetValue(name, out var path))
            return path.Value;

        Log.Warning($"No interface icon is named '{name}'");
        return null;
    }

    /// <summary>
    /// A missing file is logged and leaves the icons empty, but malformed JSON throws through to
    /// the caller of GameLook.Load.
    /// </summary>
    internal static void Load(string file)
    {
        if (!File.Exists(file))
        {
            Log.Error($"The interface icons are missing: {file}");
            return;
        }

        // A file containing just "null" counts as empty. TryAdd keeps the first outline of a name,
        // so loading a second folder adds new names but does not replace known ones.
        foreach (var (name, outline) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file)) ?? [])
            Paths.TryAdd(name, new Lazy<SKPath?>(() => SKPath.ParseSvgPathData(outline)));
    }
}
