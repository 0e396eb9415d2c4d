namespace Kestrune.Engine;

/// <summary>
/// An animated figure made of pictures on bones. Its rest pose fills the node's height, with the feet at the bottom centre; set one of width and
/// height and the other follows. <see cref="Node.Alpha"/> fades it as one picture.
/// </summary>
public class Skeleton : Node
{
    private readonly SkeletonPose _pose;
    private readonly Dictionary<string, SKColor> _fills = [];
    private readonly List<PlacedPart> _parts = [];
    private readonly SkeletonPainter _painter;

    public Skeleton(SkeletonData data)
    {
        Data = data;
        Skin = data.FirstSkin;
        Aspect = data.Size.X / data.Size.Y;
        _pose = new(data);
        _painter = new(data.Sheet);
    }

    public SkeletonData Data { get; }

    public string Skin { get; private set; }

    /// <summary>Where a slot has an attachment of this name, it is shown whatever the animations say: a raised arm, a hat over flattened hair.</summary>
    public string Look
    {
        get;
        set
        {
            Redraw();
            field = value;
        }
    } = "";

    protected override bool PaintsAlpha => true;

    /// <summary>Limbs may leave the frame of the rest pose.</summary>
    protected override Edges Bleed
    {
        get
        {
            var drawn = SKRect.Create(Size.X, Size.Y);
            for (var slot = 0; slot < Data.Slots.Count; slot++)
            {
                if (AttachmentOf(slot) is PictureAttachment part)
                    drawn.Union(TransformOf(slot).Map(part.Place));
            }

            return new(-drawn.Left, -drawn.Top, drawn.Right - Size.X, drawn.Bottom - Size.Y);
        }
    }

    /// <summary>Returns false and changes nothing if the figure has no such skin.</summary>
    public bool SetSkin(string name)
    {
        if (!Data.HasSkin(name))
            return false;

        Redraw();
        Skin = name;
        return true;
    }

    /// <summary>Starts the trigger's animations. Returns false if the figure has no such trigger.</summary>
    public bool SetTrigger(string name)
    {
        if (!Data.Triggers.TryGetValue(name, out var animations))
            return false;

        foreach (var animation in animations)
            _pose.Play(animation);
        return true;
    }

    /// <summary>Paints the slots' pictures over with a colour, as strongly as its alpha says. Unknown names are skipped.</summary>
    public void SetFill(IEnumerable<string> slots, SKColor color)
    {
        Redraw();
        foreach (var slot in slots)
            _fills[slot] = color;
    }

    /// <summary>Where a slot's point attachment is now, in the node's units. Null if the current skin has no such point.</summary>
    public Vector2? PointPosition(string slotName) =>
        IndexOf(slotName) is var slot and >= 0 && AttachmentOf(slot) is PointAttachment point ? Vector2.Transform(point.Position, TransformOf(slot)) : null;

    protected override Vector2 Measure(Vector2 room) => Data.Size;

    protected override void OnUpdate(float seconds)
    {
        Redraw();
        _pose.Advance(seconds);
    }

    protected override void Draw(SKCanvas canvas)
    {
        _parts.Clear();
        for (var slot = 0; slot < Data.Slots.Count; slot++)
        {
            if (AttachmentOf(slot) is PictureAttachment part)
                _parts.Add(new(part, TransformOf(slot), _fills.GetValueOrDefault(Data.Slots[slot].Name)));
        }

        using var paint = new SKPaint { Color = SKColors.White.Fade(PaintAlpha) };
        _painter.Draw(canvas, [.. _parts], Bounds, paint);
    }

    protected override void OnDispose()
    {
        _painter.Dispose();
        base.OnDispose();
    }

    private int IndexOf(string slotName)
    {
        for (var slot = 0; slot < Data.Slots.Count; slot++)
        {
            if (Data.Slots[slot].Name == slotName)
                return slot;
        }

        return -1;
    }

    private Attachment? AttachmentOf(int slot) =>
        Data.FindAttachment(Skin, Data.Slots[slot].Name, Look) ?? Data.FindAttachment(Skin, Data.Slots[slot].Name, _pose.Attachments[slot]);

    /// <summary>From the rest pose to the node's units.</summary>
    private Matrix3x2 TransformOf(int slot) => _pose.Bones[Data.Slots[slot].Bone]
        * Matrix3x2.CreateTranslation(-Data.Frame.MidX, -Data.Frame.Top)
        * Matrix3x2.CreateScale(Size.Y / Data.Frame.Height)
        * Matrix3x2.CreateTranslation(Size.X / 2, 0);
}
