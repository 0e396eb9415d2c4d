/*
 * Mixes the running animations into one pose per call to Advance: each adds weighted offsets to
 * bone channels, and those not leaving may also choose attachments. Play only changes the list of
 * running animations, so its effect shows at the next Advance, which rewrites the Bones and
 * Attachments arrays in place. The list stays sorted by track, so later tracks have the last word
 * on attachments, while bone offsets add up.
 */
namespace Kestrune.Engine;

/// <summary>Plays a figure's animations and works out where its bones are and which attachment each slot names.</summary>
internal sealed class SkeletonPose
{
    private const float BlendSeconds = 0.25f;

    private readonly SkeletonData _data;
    private readonly List<Playing> _playing = [];
    /// <summary>
    /// One vector per bone, indexed by BoneChannel; all zeros leave the bone in its rest pose.
    /// </summary>
    private readonly Vector4[] _channels;

    public SkeletonPose(SkeletonData data)
    {
        _data = data;
        _channels = new Vector4[data.Bones.Count];
        Bones = new Matrix3x2[data.Bones.Count];
        Attachments = new string[data.Slots.Count];
        _playing.AddRange(data.StartAnimations.OrderBy(static animation => animation.Track).Select(static animation => new Playing(animation) { Weight = 1 }));
        Advance(0);
    }

    /// <summary>For each bone, the transform from the rest pose to the current one.</summary>
    public Matrix3x2[] Bones { get; }

    public string[] Attachments { get; }

    /// <summary>Blends from the track's running animation into this one.</summary>
    public void Play(SkeletonAnimation animation)
    {
        var replaces = false;
        foreach (var playing in _playing.Where(playing => playing.Animation.Track == animation.Track))
            replaces = playing.IsLeaving = true;

        // A looping animation may begin away from the rest pose, so it always blends in.
        _playing.Insert(
            _playing.FindLastIndex(playing => playing.Animation.Track <= animation.Track) + 1,
            new(animation) { Weight = replaces || animation.Loops ? 0 : 1 });
    }

    public void Advance(float seconds)
    {
        Array.Clear(_channels);
        for (var i = 0; i < Attachments.Length; i++)
            Attachments[i] = _data.Slots[i].Attachment;

        foreach (var playing in _playing)
            playing.Advance(seconds);
        // Runs before Apply, so an animation that has just passed its end adds nothing to this
        // pose.
        _playing.RemoveAll(static playing => playing.IsOver);
        foreach (var playing in _playing)
            Apply(playing);

        for (var i = 0; i < Bones.Length; i++)
        {
            var (bone, values) = (_data.Bones[i], _channels[i]);
            var local = Matrix3x2.CreateScale(1, 1 + values[(int)BoneChannel.Stretch], bone.Pivot)
                * Matrix3x2.CreateRotation(float.DegreesToRadians(values[(int)BoneChannel.Rotate]), bone.Pivot)
                * Matrix3x2.CreateTranslation(values[(int)BoneChannel.X], values[(int)BoneChannel.Y]);
            // Reads the parent's matrix from this same pass, so a parent must come before its
            // children in the list.
            Bones[i] = bone.Parent < 0 ? local : local * Bones[bone.Parent];
        }
    }

    private void Apply(Playing playing)
    {
        var weight = Easing.InOutSine.At(playing.Weight);
        foreach (var keys in playing.Animation.Bones)
            _channels[keys.Bone][(int)keys.Channel] += keys.At(playing.Second) * weight;

        // An animation that is fading out still moves bones but names no attachments, so those
        // switch at once.
        if (playing.IsLeaving)
            return;

        foreach (var keys in playing.Animation.Slots)
            Attachments[keys.Slot] = keys.At(playing.Second) ?? Attachments[keys.Slot];
    }

    private sealed class Playing(SkeletonAnimation animation)
    {
        public SkeletonAnimation Animation => animation;

        public float Second { get; private set; }

        public float Weight { get; set; }

        public bool IsLeaving { get; set; }

        /// <summary>
        /// Clamping brings the weight to exactly 0, and a looping animation's time wraps, so only
        /// leaving ends it.
        /// </summary>
        public bool IsOver => (IsLeaving && Weight == 0) || Second > animation.Seconds;

        public void Advance(float seconds)
        {
            Second = animation.Loops ? (Second + seconds) % animation.Seconds : Second + seconds;
            // A step of 0.05 seconds shifts the weight by 0.2; an interrupted blend turns back
            // from where it stands.
            Weight = Math.Clamp(Weight + ((IsLeaving ? -seconds : seconds) / BlendSeconds), 0, 1);
        }
    }
}
