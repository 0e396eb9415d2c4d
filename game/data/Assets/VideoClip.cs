namespace Kestrune.Data;

/// <summary>A video, stored as an animated image and decoded while it plays.</summary>
public sealed class VideoClip : IDisposable
{
    private readonly SKCodec _codec;
    private readonly SKBitmap _canvas;
    private readonly TimeSpan[] _ends;
    private int _frame = -1;
    private Sprite? _sprite;
    private Sprite? _previousSprite;

    private VideoClip(SKCodec codec)
    {
        _codec = codec;
        _canvas = new SKBitmap(codec.Info.WithColorType(SKColorType.Bgra8888));
        _ends = new TimeSpan[codec.FrameCount];
        foreach (var (frame, info) in codec.FrameInfo.Index())
            _ends[frame] = Length += TimeSpan.FromMilliseconds(info.Duration);
    }

    public TimeSpan Length { get; }

    /// <summary>Null if the file is not an animated image.</summary>
    public static VideoClip? Open(string file)
    {
        if (SKCodec.Create(file) is not { } codec)
            return null;

        if (codec.FrameCount > 1)
            return new VideoClip(codec);

        codec.Dispose();
        return null;
    }

    /// <summary>The frame at this time; the last frame after the end.</summary>
    public Sprite FrameAt(TimeSpan time)
    {
        var frame = Array.FindIndex(_ends, end => time < end);
        if (frame < 0)
            frame = _ends.Length - 1;
        if (frame == _frame && _sprite is not null)
            return _sprite;

        // Frames may be deltas of the previous one, so they are decoded in order.
        for (_frame = frame < _frame ? -1 : _frame; _frame < frame;)
        {
            _frame++;
            _codec.GetPixels(_canvas.Info, _canvas.GetPixels(), new SKCodecOptions(_frame, _frame - 1));
        }

        // The view may still hold the previous frame, so only the one before that is freed.
        _previousSprite?.Picture.Dispose();
        _previousSprite = _sprite;
        return _sprite = new Sprite(SKImage.FromBitmap(_canvas));
    }

    public void Dispose()
    {
        _codec.Dispose();
        _canvas.Dispose();
    }
}
