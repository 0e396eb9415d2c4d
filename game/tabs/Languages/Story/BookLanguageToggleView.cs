namespace Kestrune.Views;

/// <summary>A row of the story's language list, which also shows the short code, such as "EN".</summary>
public sealed class BookLanguageToggleView : LanguageToggleView
{
    private readonly Label _code = new() { Style = TextStyle.Small.In(Colors.InkSoft), MaxLines = 1 };

    public BookLanguageToggleView() => AddDetail(_code);

    public override void Init(LanguageData language, ToggleGroup group, bool on)
    {
        base.Init(language, group, on);
        _code.Text = language.LanguageDisplayCode;
    }
}
