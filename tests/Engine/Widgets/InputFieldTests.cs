/*
 * Types into an input field on a headless stage and checks its text, focus and events. The
 * constructor logs the field's events in one list, to which tests add button clicks, so the order
 * between controls can be checked. Input is fed to the stage first and takes effect in the frame
 * that Type, Keys or a tap runs afterwards. xUnit creates a new instance for each test case, so
 * each starts with an empty field and log.
 */
namespace Kestrune.Tests;

public sealed class InputFieldTests : IDisposable
{
    private readonly TestStage _stage = new();
    private readonly List<string> _events = [];
    private readonly InputField _field = new() { Width = 200, Height = 40 };

    public InputFieldTests()
    {
        // The font has to be registered before the field is added, because adding it runs a frame.
        TestFonts.Load();
        _field.ChangeEvent += text => _events.Add("change " + text);
        _field.EndEditEvent += text => _events.Add("end " + text);
        _field.SubmitEvent += () => _events.Add("submit");
        _stage.Add(_field);
    }

    private Input Input => _stage.Stage.Input;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void The_edit_ends_before_the_tap_that_took_the_focus()
    {
        var button = new Button { Width = 50, Height = 50, Position = new(0, 100) };
        button.ClickEvent += () => _events.Add("click");
        _stage.Add(button);

        _stage.Tap(20, 20);
        Assert.True(_field.Focused);
        Type("Alex");
        _stage.Tap(20, 120);

        Assert.False(_field.Focused);
        // A click handler that reads the field must find the edit already ended, so "end" has to
        // come before "click".
        Assert.Equal(["change Alex", "end Alex", "click"], _events);
    }

    /// <summary>
    /// Letters typed after leaving the field resume it only if it was left by tapping beside it or
    /// by going back. After Enter, or when something covers the field, its text stays and the
    /// letters set off the default button instead.
    /// </summary>
    [Theory]
    [InlineData("tap beside", "Mary Ann", "")]
    [InlineData("escape", "Mary Ann", "")]
    [InlineData("covered", "Mary", "default")]
    [InlineData("enter", "Mary", "default")]
    [InlineData("tap beside, return, enter", "Mary", "default")]
    public void Typing_goes_on_in_a_field_that_was_left_by_mistake(string how, string text, string clicks)
    {
        var button = new Button { Width = 50, Height = 50, Position = new(300, 100), IsDefault = true };
        button.ClickEvent += () => _events.Add("default");
        _stage.Add(button);
        _field.Focus();
        Type("Mary");

        if (how == "escape")
            Input.FeedBack();
        else if (how != "enter")
            _stage.Tap(150, 300);
        // The names are matched in parts, so "tap beside, return, enter" goes through the tap, the
        // new focus and the Enter key in turn.
        if (how.Contains("return"))
            _field.Focus();
        if (how.EndsWith("enter"))
            Keys(Key.Enter);
        _stage.Window.RunFrame();
        Assert.False(_field.Focused);
        // Added after the field and larger than it, so the solid container lies over the field.
        if (how == "covered")
            _stage.Add(new Container { Width = 250, Height = 100, Solid = true });

        // Forgets the click that Enter itself caused; what is counted below comes from the letters
        // alone.
        _events.Clear();
        foreach (var letter in " Ann")
            Input.FeedLetter($"{letter}");
        _stage.Window.RunFrame();
        Assert.Equal(text, _field.Text);
        Assert.Equal(clicks, string.Join(' ', _events.Where(static happened => happened == "default")));
    }

    [Fact]
    public void Letters_go_where_the_caret_is_and_no_further_than_allowed()
    {
        _field.MaxLength = 8;
        _field.Focus();
        Type("Alx");
        Keys(Key.Left);
        // The caret stands before the x, so the e lands between l and x. The line break is
        // dropped.
        Type("e\n");
        Assert.Equal("Alex", _field.Text);

        Keys(Key.End, Key.Backspace);
        // This emoji is five chars long: two for the woman, one joiner and two for the rocket.
        // With "Ale" that makes exactly the 8 allowed, so the "!" no longer fits.
        Type("👩‍🚀");
        Assert.Equal("Ale👩‍🚀", _field.Text);
        Type("!");
        Assert.Equal("Ale👩‍🚀", _field.Text);
        // One Backspace removes the whole emoji; taking away a single char would leave a broken
        // one.
        Keys(Key.Backspace);
        Assert.Equal("Ale", _field.Text);

        // Control+A selects everything, so the typing replaces it, cut after 8 characters.
        Input.FeedKey(Key.A, KeyModifiers.Control);
        Type("Robin and Sam");
        Assert.Equal("Robin an", _field.Text);
        Keys(Key.Enter);
        Assert.Equal(["end Robin an", "submit"], _events[^2..]);
    }

    [Fact]
    public void Silent_changes_and_changes_of_a_hidden_field_raise_no_event()
    {
        _field.SetSilently("Alex");
        _stage.Window.Run(() => _field.Active = false);
        // A hidden field takes the new text without raising ChangeEvent.
        _field.Text = "";
        Assert.Empty(_events);

        // Hiding it in the middle of an edit ends the edit.
        _stage.Window.Run(() => _field.Active = true);
        _field.Focus();
        Type("A");
        _stage.Window.Run(() => _field.Active = false);
        Assert.Equal(["change A", "end A"], _events);
        Assert.Null(Input.Focus);
    }

    private void Type(string text)
    {
        Input.FeedText(text);
        _stage.Window.RunFrame();
    }

    private void Keys(params Key[] keys)
    {
        // The keys are all fed before one frame, so they must be handled in order within it.
        foreach (var key in keys)
            Input.FeedKey(key);
        _stage.Window.RunFrame();
    }
}
