/*
 * Draws one selectable row from a LanguageData and turns the tile's plain ChangeEvent into
 * SelectToggleEvent, which carries the language itself. The constructor builds the nodes; Init
 * must then supply the language, since a row without one reports no choice.
 */
namespace Kestrune.Views;

/// <summary>One row of a language list: the flag and the language's own name.</summary>
public class LanguageToggleView : SelectTile
{
    private readonly Row _row;
    private readonly Image _flag;
    private readonly Label _text;
    private readonly CheckMark _check;
    private LanguageData? _languageData;

    public event Action<LanguageData>? SelectToggleEvent;

    public LanguageToggleView()
    {
        Width = Length.Fill;
        Height = 60;
        Add(_row = new Row
        {
            Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(16, 0),
            Children =
            [
                _flag = new Image { Width = 32, Height = 32 },
                _text = new Label { Style = TextStyle.Number, Width = Length.Fill, MaxLines = 1 },
                _check = new CheckMark(Colors.Rose) { Alpha = 0 },
            ],
        });
        ChangeEvent += ValueChanged;
    }

    /// <summary>Raises no event.</summary>
    public virtual void Init(LanguageData language, ToggleGroup group, bool on)
    {
        _languageData = language;
        Name = _text.Text = language.LanguageDisplayName;
        _flag.Sprite = InlineSprites.Find("lang_" + language.LanguageCode);
        // Silent, because the language is already set above and a raised ChangeEvent would be
        // reported as the player's choice.
        SetSilently(on);
        Group = group;
    }

    /// <summary>Adds a node between the name and the check mark.</summary>
    protected void AddDetail(Node detail) => _row.Add(detail, at: _row.Children.Count - 1);

    protected override void OnChanged(bool on, bool animated)
    {
        base.OnChanged(on, animated);
        // The mark stays in the row at alpha 0 instead of being removed; AddDetail relies on it
        // being the last child.
        _check.Alpha = on ? 1 : 0;
    }

    private void ValueChanged(bool on)
    {
        // Only a switch to on is reported, so moving from one language to another gives one event,
        // not two.
        if (on && _languageData is not null)
            OnSelectToggleEvent(_languageData);
    }

    private void OnSelectToggleEvent(LanguageData language) => SelectToggleEvent?.Invoke(language);
}
