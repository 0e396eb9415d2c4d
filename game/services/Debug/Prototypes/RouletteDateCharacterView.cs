/*
 * Shows a character as a body image with a head image over it, both inside an inner container that
 * is the only thing the slides move. Init or SetCharacter stores the loader that Load needs, and
 * SetCharacter applies the character's action once the sprites are in. The slide width must be
 * given before a sliding action, because at zero the figure has no distance to travel.
 */
namespace Kestrune.DebugTools;

/// <summary>A flat figure of the three-dimensional prototype: body and head from a character's date atlas.</summary>
internal sealed class RouletteDateCharacterView : Container
{
    private const double SlideSeconds = 1;

    private readonly Image _body = Layer();
    private readonly Image _head = Layer();

    /// <summary>Slides within this node, whose own position belongs to the perspective.</summary>
    private readonly Container _figure;
    private AssetBundleManager? _assetBundleManager;
    private float _slideWidth;
    private Tween? _movement;

    public RouletteDateCharacterView()
    {
        Children = [_figure = new Container { Width = Length.Fill, Height = Length.Fill, Children = [_body, _head] }];
    }

    public int CharId { get; set; }

    public void Init(float width) => _slideWidth = width;

    public Task Init(AssetBundleManager assetBundleManager, string atlas)
    {
        _assetBundleManager = assetBundleManager;
        return ShowRenderer(atlas);
    }

    public Task ShowRenderer(string atlas) => Load(atlas, DateCharacter.NeutralEmotion);

    public async Task SetCharacter(AssetBundleManager assetBundleManager, DateCharacter character)
    {
        _movement?.Finish();
        _assetBundleManager = assetBundleManager;
        // Without an image, the sprites, the id and the action are left as they were; only the
        // loader has been replaced.
        if (character.ImageId.Length == 0)
            return;

        if (!string.IsNullOrWhiteSpace(character.PersonId))
            CharId = character.PersonNumber;
        await Load(character.ImageId, character.EmojiId);
        if (!Disposed)
            ApplyCharacterAction(character.CharacterAction);
    }

    public void ApplyCharacterAction(string action)
    {
        _movement?.Stop();
        // With a width of 300, "show_left" starts at -300 and slides to 0, and "hide_right" slides
        // to 300 and then deactivates the figure. Plain "show" ignores the side.
        var side = action.EndsWith("_left", StringComparison.Ordinal) ? -_slideWidth : _slideWidth;
        switch (action)
        {
            case "show":
                Show();
                break;
            case "show_left" or "show_right":
                ShowCharacterAppearAnimation();
                _figure.Position = new(side, 0);
                _movement = _figure.MoveTo(Vector2.Zero, SlideSeconds);
                break;
            case "hide_left" or "hide_right":
                _movement = _figure.MoveXTo(side, SlideSeconds).Then(() => Active = false);
                break;
        }
    }

    public void Show()
    {
        Active = true;
        _figure.Position = Vector2.Zero;
    }

    public void ShowCharacterAppearAnimation() => Active = true;

    private static Image Layer() => new() { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Contain };

    private async Task Load(string atlas, string emotion)
    {
        var loader = _assetBundleManager ?? throw new InvalidOperationException("The figure has no loader yet: call Init first.");
        var body = await loader.GetSprite($"{atlas}_atlas[{atlas}_body]");
        // An empty emotion gives a null head, so the body stands alone. Both sprites are assigned
        // together after both loads, so a new body is not shown with the previous head while
        // loading.
        var head = emotion.Length > 0 ? await loader.GetSprite($"{atlas}_atlas[{atlas}_{emotion}]") : null;
        if (!Disposed)
            (_body.Sprite, _head.Sprite) = (body, head);
    }
}
