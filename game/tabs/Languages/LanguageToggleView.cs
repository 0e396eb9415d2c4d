namespace Kestrune.Views;

/// <summary>One language of a list, as its speakers call it.</summary>
public sealed class LanguageToggleView : SelectTile
{
    private readonly CheckMark _check;

    public event Action<LanguageData>? SelectToggleEvent;

    public LanguageToggleView(LanguageData language, ToggleGroup group, bool on, bool showsCode)
    {
        Name = language.LanguageDisplayName;
        Width = Length.Fill;
        Height = 60;
        Add(new Row
        {
            Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(16, 0),
            Children =
            [
                new Image { Sprite = InlineSprites.Find("lang_" + language.LanguageCode), Width = 32, Height = 32 },
                new Label { Text = language.LanguageDisplayName, Style = TextStyle.Number, Width = Length.Fill, MaxLines = 1 },
                new Label { Text = language.LanguageDisplayCode, Style = TextStyle.Small.In(Colors.InkSoft), MaxLines = 1, Active = showsCode },
                _check = new CheckMark(Colors.Rose) { Alpha = 0 },
            ],
        });

        SetSilently(on);
        Group = group;
        ChangeEvent += state =>
        {
            if (state)
                SelectToggleEvent?.Invoke(language);
        };
    }

    protected override void OnChanged(bool on, bool animated)
    {
        base.OnChanged(on, animated);
        _check.Alpha = on ? 1 : 0;
    }
}
