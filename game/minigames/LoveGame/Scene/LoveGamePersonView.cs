namespace Kestrune.Views;

/// <summary>The person of the love game: a skeleton with an outfit for each stage, which answers hits and misses and can be tapped.</summary>
public sealed class LoveGamePersonView : Button
{
    private const string SkinName = "Skin_";
    private const string HitTrigger = "Hit";
    private const string MissTrigger = "Miss";
    private const string PointName = "_point";
    private const double FlashSeconds = 0.5;

    private static readonly SKColor Flash = new(0xFF, 0xF3, 0xD1);
    private static readonly ParticleStyle Sparkles = ParticleStyle.Sparkles with { Burst = 10, Rate = 30, Size = new(12, 34), Speed = new(10, 70) };

    private readonly IReadOnlyList<PersonEffect> _settingsEffects;
    private readonly PointFollower _hearts;
    private readonly List<PointFollower> _pointFollowers = [];
    private Tween? _fade;

    public event Action? OnTabPerson
    {
        add => ClickEvent += value;
        remove => ClickEvent -= value;
    }

    public LoveGamePersonView(SkeletonData figure, IReadOnlyList<PersonEffect> settingsEffects)
    {
        _settingsEffects = settingsEffects;
        Name = "Person";
        (Width, Height) = (220, 556);
        PressedScale = 1;
        Active = false;

        // The figure is taller than this node: its shins are below the screen's edge.
        Children = [Skeleton = new Skeleton(figure) { Height = 840, Anchor = Anchor.Top, TakesTaps = false }];
        _hearts = SetPointFollow("chest", ParticleStyle.Hearts with { Angle = new(-70, 70), Speed = new(90, 210) });
    }

    public Skeleton Skeleton { get; }

    /// <summary>On the canvas.</summary>
    public Vector2 HeartPosition => _hearts.ToCanvas(_hearts.Size / 2);

    /// <param name="state">0 for the first outfit. One that the figure lacks changes nothing.</param>
    public void SetSkin(int state) => Skeleton.SetSkin($"{SkinName}{state + 1}");

    public void PlayHit()
    {
        Skeleton.SetTrigger(HitTrigger);
        _ = this.Sequence().Wait(0.2).Do(_hearts.Play).Play();
    }

    public void PlayMiss() => Skeleton.SetTrigger(MissTrigger);

    public Tween SetActiveFade(bool isActive, double time)
    {
        _fade?.Stop();
        Skeleton.Alpha = isActive ? 0 : 1;
        Active = true;
        return _fade = Skeleton.FadeTo(isActive ? 1 : 0, time).Then(() => Active = isActive);
    }

    /// <summary>The clothes flash and sparkle, then change.</summary>
    /// <param name="stage">The number of the stage that is left, plus one.</param>
    public async Task PlayEffect(int stage)
    {
        var (frames, stop) = (Stage!.Frames, Lifetime.Token);
        _pointFollowers.AddRange(GetActivePoints(GetSlotName(stage)).Select(slot => SetPointFollow(slot)));
        if (!await frames.Next(stop) || !await frames.Next(stop))
            return;

        if (_settingsEffects.FirstOrDefault(effect => effect.Stage + 1 == stage) is { } effect)
        {
            if (effect.SlotsEffect.Count > 0 && !await PlayFlash(effect.SlotsEffect))
                return;

            if (effect.IsParticleEffect)
                _pointFollowers.ForEach(static follower => follower.Play());
            if (!await frames.Delay(1, stop))
                return;

            // The new outfit comes out of a last flash instead of popping in.
            _ = Fill(effect.SlotsEffect, 1, 0);
        }

        SetSkin(stage);

        // The last sparkles linger over the new outfit.
        if (!await frames.Until(() => !_pointFollowers.Exists(static follower => follower.Playing), stop))
            return;

        _pointFollowers.ForEach(static follower => follower.Dispose());
        _pointFollowers.Clear();
    }

    public static string GetSlotName(int stage) => $"{SkinName}{stage}{PointName}".ToLowerInvariant();

    public List<string> GetActivePoints(string slotName) =>
        [.. Skeleton.Data.Slots.Select(static slot => slot.Name).Where(name => name.Contains(slotName, StringComparison.Ordinal))];

    public PointFollower SetPointFollow(string slotName, ParticleStyle? style = null)
    {
        var follower = new PointFollower(Skeleton, slotName, style ?? Sparkles);
        Add(follower);
        return follower;
    }

    private Tween PlayFlash(IReadOnlyList<string> slots) =>
        this.Sequence().Then(Fill(slots, 0, 1)).Then(Fill(slots, 1, 0.5f)).Then(Fill(slots, 0.5f, 1)).Play().Then(() => Fill(slots, 1, 0));

    private Tween Fill(IReadOnlyList<string> slots, float from, float to) =>
        this.ValueTo(() => from, to, phase => Skeleton.SetFill(slots, Flash.Fade(phase)), FlashSeconds);
}
