/*
 * Edits a line of text through keys, committed text, input-method compositions, taps and drags.
 * The caret and the anchor are character indices into _text, and the selection lies between them.
 * Typed edits go through Replace and caret moves through MoveCaret; both call Blink, which drops
 * the layout by way of Forget. LayOut rebuilds it on the next Draw or CaretAt, and has to run
 * before anything reads _block or _layout.
 */
using System.Globalization;
using Topten.RichTextKit;

namespace Kestrune.Engine;

/// <summary>A single-line text field. System text input is on only while it has the focus. It draws no background: put it on a box.</summary>
public class InputField : Node, IPressable, IDraggable, ITextTarget
{
    private const double BlinkSeconds = 0.5;
    private const float CaretWidth = 1.5f;

    private string _text = "";
    /// <summary>
    /// Input that is not committed yet. It is shown at the caret but is not part of Text; OnText,
    /// SetSilently and loss of focus discard it.
    /// </summary>
    private string _composition = "";
    private string _placeholder = "";
    private TextStyle _style = new();
    private Input? _input;
    private Lifetime? _blink;
    private bool _caretShown;
    private int _caret;
    /// <summary>
    /// The end of the selection that stays put while the caret moves. It equals _caret when nothing
    /// is selected; anchor 5 and caret 2 select the characters 2 to 4.
    /// </summary>
    private int _anchor;
    private float _scroll;
    private TextBlock? _block;
    private TextLayout? _layout;

    /// <summary>Setting it raises <see cref="ChangeEvent"/>, unless the field is not live.</summary>
    public string Text
    {
        get => _text;
        set
        {
            // Cutting comes before the comparison, so an overlong value that shortens to the
            // current text raises no event.
            var text = Cut(value ?? "", MaxLength);
            if (_text == text)
                return;

            SetSilently(text);
            if (Live)
                ChangeEvent?.Invoke(text);
        }
    }

    /// <summary>Shown while there is no text.</summary>
    public string Placeholder
    {
        get => _placeholder;
        set
        {
            _placeholder = value;
            Forget();
        }
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            _style = value;
            InvalidateLayout();
            Forget();
        }
    }

    public SKColor PlaceholderColor { get; set; } = SKColors.Gray;

    public SKColor SelectionColor { get; set; } = new(0x33, 0x99, 0xFF, 0x55);

    /// <summary>Defaults to the text colour.</summary>
    public SKColor? CaretColor { get; set; }

    public int MaxLength { get; set; } = int.MaxValue;

    /// <summary>Password mode: shows dots and disables copying.</summary>
    public bool Secret { get; set; }

    /// <summary>The field that the Tab key moves to.</summary>
    public InputField? Next { get; set; }

    public bool Focused => _input is not null;

    bool IPressable.CanPress => true;

    Cursor IPressable.Cursor => Cursor.Text;

    private int SelectionStart => Math.Min(_caret, _anchor);

    private int SelectionEnd => Math.Max(_caret, _anchor);

    private string Shown => _composition.Length == 0 ? _text : _text.Insert(_caret, _composition);

    public event Action<string>? ChangeEvent;

    public event Action<bool>? FocusEvent;

    /// <summary>Raised on Enter or loss of focus, before the tap that took the focus is handled.</summary>
    public event Action<string>? EndEditEvent;

    /// <summary>Enter was pressed, and the edit has ended.</summary>
    public event Action? SubmitEvent;

    public void SetSilently(string text)
    {
        _text = Cut(text, MaxLength);
        _composition = "";
        _caret = _anchor = _text.Length;
        Forget();
    }

    public void Focus()
    {
        // Only asks the stage's input for the focus. Focused turns true in OnFocus, which stores
        // _input.
        if (Live)
            Stage!.Input.Focus = this;
    }

    public void Unfocus()
    {
        // The check keeps this field from taking the focus away from another one that already has
        // it.
        if (_input is { } input && input.Focus == this)
            input.Focus = null;
    }

    void ITextTarget.OnFocus(bool focused)
    {
        if (focused)
        {
            // Must be set before Blink, which starts no blinking while Focused is false.
            _input = Stage!.Input;
            _anchor = _caret = _text.Length;
            Blink();
            FocusEvent?.Invoke(true);
            return;
        }

        // The state is reset before the events are raised, so their handlers already see an
        // unfocused field.
        _input = null;
        _composition = "";
        _anchor = _caret;
        _blink?.Dispose();
        _caretShown = false;
        Forget();
        FocusEvent?.Invoke(false);
        EndEditEvent?.Invoke(_text);
    }

    void ITextTarget.OnText(string text)
    {
        _composition = "";
        // Dropping control characters keeps the text on one line: a pasted "a", line break, "b"
        // becomes "ab".
        Replace(new string([.. text.Where(static letter => !char.IsControl(letter))]));
    }

    void ITextTarget.OnComposition(string text)
    {
        _composition = text;
        Forget();
    }

    void ITextTarget.OnKey(Key key, KeyModifiers modifiers)
    {
        var selecting = modifiers.HasFlag(KeyModifiers.Shift);
        switch (key)
        {
            case Key.Left:
                // Without Shift, an arrow key collapses a selection to its edge instead of
                // stepping: with 2 to 5 selected, Left goes to 2 and Right to 5.
                MoveCaret(_caret != _anchor && !selecting ? SelectionStart : Step(_caret, -1), selecting);
                break;
            case Key.Right:
                MoveCaret(_caret != _anchor && !selecting ? SelectionEnd : Step(_caret, 1), selecting);
                break;
            case Key.Home:
                MoveCaret(0, selecting);
                break;
            case Key.End:
                MoveCaret(_text.Length, selecting);
                break;
            case Key.Backspace or Key.Delete:
                // With nothing selected, the neighbouring grapheme is selected first, so that
                // Replace removes it. At either end of the text Step stays put, and nothing
                // changes.
                if (_caret == _anchor)
                    _anchor = Step(_caret, key == Key.Backspace ? -1 : 1);
                Replace("");
                break;
            case Key.Enter:
                // Leaving the field comes first, so that the edit is over when SubmitEvent is
                // raised.
                Unfocus();
                SubmitEvent?.Invoke();
                break;
            case Key.Tab:
                Next?.Focus();
                break;
            case Key.A when modifiers.HasFlag(KeyModifiers.Control):
                (_anchor, _caret) = (0, _text.Length);
                Forget();
                break;
            case Key.C or Key.X when modifiers.HasFlag(KeyModifiers.Control) && _caret != _anchor && !Secret:
                _input!.Clipboard = _text[SelectionStart..SelectionEnd];
                if (key == Key.X)
                    Replace("");
                break;
            // Pasting takes the same path as typing, so the control character filter and MaxLength
            // apply to it.
            case Key.V when modifiers.HasFlag(KeyModifiers.Control):
                ((ITextTarget)this).OnText(_input!.Clipboard);
                break;
        }
    }

    void IPressable.OnPress(Vector2 at)
    {
    }

    void IPressable.OnRelease(Vector2 at, bool tapped)
    {
        if (!tapped)
            return;

        // Has to precede MoveCaret, because gaining the focus puts the caret at the end of the
        // text.
        Focus();
        if (Focused && _text.Length > 0)
            MoveCaret(CaretAt(at), selecting: false);
    }

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    bool IDraggable.StartDrag(Drag drag)
    {
        // Refuses mostly vertical drags: a delta of (3, 5) is turned down, (5, 5) is accepted.
        if (!Focused || Math.Abs(drag.Delta.X) < Math.Abs(drag.Delta.Y))
            return false;

        // Places the anchor where the drag began; OnDrag then moves only the caret.
        MoveCaret(CaretAt(drag.Start), selecting: false);
        return true;
    }

    void IDraggable.OnDrag(Drag drag) => MoveCaret(CaretAt(drag.Position), selecting: true);

    void IDraggable.OnDragEnd(Drag drag)
    {
    }

    /// <summary>
    /// Takes all the width on offer, or 200 units if the width is unbounded.
    /// </summary>
    protected override Vector2 Measure(Vector2 room) => new(float.IsFinite(room.X) ? room.X : 200, _style.LineHeight);

    protected override void OnActiveChanged(bool active)
    {
        if (!active)
            Unfocus();
    }

    protected override void Draw(SKCanvas canvas)
    {
        LayOut();
        var empty = Shown.Length == 0;
        var top = (Size.Y - _style.LineHeight) / 2;
        var left = LeftOfText();

        canvas.Save();
        // Widened on the left because a caret at 0 is drawn from -0.75 to 0.75 and would lose half
        // its width.
        canvas.ClipRect(new(-CaretWidth, 0, Size.X + CaretWidth, Size.Y));
        using var paint = new SKPaint { IsAntialias = true };
        if (Focused && _caret != _anchor)
        {
            // In right-to-left text the later index can lie further left, hence Min and Abs below.
            var (start, end) = (CaretPlace(SelectionStart), CaretPlace(SelectionEnd));
            paint.Color = SelectionColor;
            canvas.DrawRect(left + Math.Min(start, end), top, Math.Abs(end - start), _style.LineHeight, paint);
        }

        canvas.Translate(left, top);
        _layout!.Draw(canvas, _layout.Size.X, TextAlign.Left, empty ? PlaceholderColor : _style.Color);
        if (_caretShown && Focused)
        {
            paint.Color = CaretColor ?? _style.Color;
            canvas.DrawRect((empty ? 0 : CaretPlace(_caret + _composition.Length)) - (CaretWidth / 2), _style.LineHeight * 0.1f, CaretWidth, _style.LineHeight * 0.8f, paint);
        }

        canvas.Restore();
    }

    /// <summary>Truncates the text without splitting a grapheme cluster.</summary>
    private static string Cut(string text, int length)
    {
        if (text.Length <= length)
            return text;

        // Moves the end forward by whole graphemes while they fit. With "a" followed by an "e" and
        // a combining accent, a length of 2 yields just "a".
        var end = 0;
        var letters = StringInfo.GetTextElementEnumerator(text);
        while (letters.MoveNext() && letters.ElementIndex + letters.GetTextElement().Length <= length)
            end = letters.ElementIndex + letters.GetTextElement().Length;
        return text[..end];
    }

    /// <summary>
    /// Finds the next or previous grapheme boundary, so that the caret never stops inside an emoji
    /// or an accented letter. At the ends of the text it returns the end itself.
    /// </summary>
    private int Step(int from, int direction)
    {
        if (direction > 0)
            return from >= _text.Length ? from : from + StringInfo.GetNextTextElementLength(_text, from);

        var letters = StringInfo.ParseCombiningCharacters(_text);
        return letters.LastOrDefault(start => start < from);
    }

    private void Replace(string letters)
    {
        // The selection is about to go, so its length counts as free: a maximum of 10 with 9
        // characters, 3 of them selected, leaves 4. The result is negative if MaxLength was
        // lowered below the current length.
        var room = MaxLength - (_text.Length - (SelectionEnd - SelectionStart));
        letters = Cut(letters, Math.Max(0, room));
        // Built before the caret moves, because SelectionStart and SelectionEnd are computed from
        // _caret and _anchor.
        var text = _text[..SelectionStart] + letters + _text[SelectionEnd..];
        _caret = _anchor = SelectionStart + letters.Length;
        var changed = text != _text;
        _text = text;
        Blink();
        if (changed)
            ChangeEvent?.Invoke(text);
    }

    private void MoveCaret(int to, bool selecting)
    {
        _caret = Math.Clamp(to, 0, _text.Length);
        if (!selecting)
            _anchor = _caret;
        Blink();
    }

    /// <summary>Shows the caret and restarts its blinking. Uses delays, so that the main loop can sleep in between.</summary>
    private void Blink()
    {
        _blink?.Dispose();
        // Stands before the early return because Replace and MoveCaret rely on Blink to drop the
        // layout, even in an unfocused field.
        Forget();
        if (Stage is null || !Focused)
            return;

        // The loop keeps its own Lifetime in a local, since _blink may hold a newer one by the
        // time the delay ends.
        var blink = _blink = new Lifetime();
        var frames = Stage.Frames;
        _caretShown = true;
        frames.Run(async () =>
        {
            while (await frames.RealDelay(BlinkSeconds, blink.Token))
            {
                _caretShown = !_caretShown;
                Redraw();
            }
        });
    }

    /// <summary>
    /// Leaves _block outdated until LayOut runs again.
    /// </summary>
    private void Forget()
    {
        _layout = null;
        Redraw();
    }

    private void LayOut()
    {
        if (_layout is not null)
            return;

        // Splits the text at the caret to underline the composition between the halves. Empty
        // spans are dropped.
        TextSpan[] spans = Shown.Length == 0 ? [new(_placeholder, SpanLook.Plain)]
            : [new(Veil(_text[.._caret]), SpanLook.Plain), new(Veil(_composition), new SpanLook { Underline = true }), new(Veil(_text[_caret..]), SpanLook.Plain)];
        (_block, _layout) = Typesetter.LayLine([.. spans.Where(static span => span.Text.Length > 0)], _style);

        // Scroll long text so that the caret stays visible.
        var caret = Shown.Length == 0 ? 0 : CaretPlace(_caret + _composition.Length);
        // The first clamp brings the caret into view, the second stops at the ends of the text. In
        // a field 100 wide, with the caret at 250 of 300, a scroll of 0 becomes 150. An unfocused
        // field shows its beginning.
        _scroll = Math.Clamp(_scroll, caret - Size.X, caret);
        _scroll = Focused ? Math.Clamp(_scroll, 0, Math.Max(0, _layout.Size.X - Size.X)) : 0;
    }

    /// <summary>
    /// One dot per character keeps the caret indices valid in the veiled text.
    /// </summary>
    private string Veil(string text) => Secret ? new('•', text.Length) : text;

    private float LeftOfText() => _layout!.Size.X >= Size.X ? -_scroll : 0;

    /// <summary>
    /// The text block counts code points, not characters; an emoji stored as a surrogate pair is
    /// one code point but two characters.
    /// </summary>
    private float CaretPlace(int letter) =>
        _block!.GetCaretInfo(new CaretPosition(_block.CharacterToCodePointIndex(Math.Min(letter, Shown.Length)))).CaretXCoord;

    private int CaretAt(Vector2 canvasPoint)
    {
        LayOut();
        if (Shown.Length == 0)
            return 0;

        var hit = _block!.HitTest(FromCanvas(canvasPoint).X - LeftOfText(), 1);
        // The limit is needed because the shown text may include a composition and be longer than
        // _text.
        return Math.Min(_block.CodePointToCharacterIndex(Math.Max(0, hit.ClosestCodePointIndex)), _text.Length);
    }
}
