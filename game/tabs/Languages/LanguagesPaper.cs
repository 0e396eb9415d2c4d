/*
 * Lays out a title, a scrolling list of language rows and a cross, for both the interface and the
 * story language popups. InitLanguages makes a row per language with CreateRow, joins the rows in
 * one ToggleGroup and forwards their choices through SelectLanguageEvent. CreateRow must be set
 * before that call, in the object initializer.
 */
namespace Kestrune.Views;

/// <summary>A popup's paper with languages to choose from. A long list scrolls.</summary>
internal sealed class LanguagesPaper : PopupPaper
{
    /// <summary>
    /// Limits the height of the scroll view. Five rows of 60 with four gaps of 8 take 332, not
    /// counting the view's own padding.
    /// </summary>
    private const float LongestList = 340;

    private readonly Label _title;
    private readonly Column _content;
    private readonly Column _column;
    private readonly RoundButton _closeButton;

    public event Action<LanguageData>? SelectLanguageEvent;

    public LanguagesPaper()
    {
        Anchor = Anchor.Center;
        Children =
        [
            _column = new Column
            {
                Width = Length.Fill, Spacing = 16, Padding = new(Sizes.PopupMargin),
                Children =
                [
                    _title = new Label { Style = TextStyle.Title, Width = Length.Fill, Margin = new(0, 0, 36, 0) },
                    new ScrollView
                    {
                        // Wider than the list, so that the tiles' shadows are not cut off.
                        Width = Length.Fill, Margin = new(-12, -8, -12, 0), Padding = new(12, 8), MaxSize = new(maxHeight: LongestList),
                        Children = [_content = new Column { Width = Length.Fill, Spacing = 8 }],
                    },
                ],
            },
            _closeButton = RoundButton.Cross(),
        ];
        _closeButton.Margin = new(0, 22, 17, 0);
    }

    /// <summary>
    /// Handlers attach straight to the cross; the paper closes nothing itself and leaves that to
    /// its owner.
    /// </summary>
    public event Action? CloseEvent
    {
        add => _closeButton.ClickEvent += value;
        remove => _closeButton.ClickEvent -= value;
    }

    public string Title
    {
        set => _title.Text = value;
    }

    /// <summary>
    /// Must return a new row at each call, since each one receives its own language and handler.
    /// </summary>
    public Func<LanguageToggleView> CreateRow { get; init; } = static () => new();

    /// <summary>Below the list.</summary>
    public Node Action
    {
        // Runs after the constructor, so the column exists and the node lands under the scroll
        // view.
        init => _column.Add(value);
    }

    /// <param name="languages">In the order shown.</param>
    /// <param name="isSelected">True for at most one language.</param>
    public void InitLanguages(IEnumerable<LanguageData> languages, Func<LanguageData, bool> isSelected)
    {
        // Rows are appended to whatever the list holds, so call this once per paper.
        var group = new ToggleGroup();
        foreach (var language in languages)
        {
            var toggle = CreateRow();
            toggle.Init(language, group, isSelected(language));
            toggle.SelectToggleEvent += selected => SelectLanguageEvent?.Invoke(selected);
            _content.Add(toggle);
        }
    }
}
